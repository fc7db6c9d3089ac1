// The requests of costumes. What they change comes with the role's data, before the answer.
#pragma once

#include <cstdint>

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class FashionNetMgr : public Singleton<FashionNetMgr> {
 public:
  void ActiveFashionReq(uint32_t fashionId);
  void WearFashionReq(uint32_t fashionId);
  void UnWearFashionReq(uint32_t fashionId);
  void UpQualityFashionReq(uint32_t fashionId);
  void ReqFashionYuanFenUpLv(uint32_t yuanFenId);
};

}  // namespace TzGame
