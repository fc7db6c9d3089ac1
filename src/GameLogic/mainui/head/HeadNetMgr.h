// The requests of heads, photos and frames. None changes anything here: the server follows each with a head info.
#pragma once

#include <string>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

struct PlayerHeadItemParam;

class HeadNetMgr : public DataCenterModule<HeadNetMgr> {
 public:
  void Init() override;

  void SendHeadInfoReq();
  // Each sends the request of the entry's kind.
  void SendUseReq(const PlayerHeadItemParam& entry);
  void SendUnlockReq(const PlayerHeadItemParam& entry);
  // The upload service must have stored the picture.
  void SendUploadPhotoReq(const std::string& url);
  void SendDeletePhotoReq(uint64_t gid);
};

}  // namespace TzGame
