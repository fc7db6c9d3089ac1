// The requests of the martial arts. What they change arrives by a push, which the data centre hands to the role.
#pragma once

#include <cstdint>

#include "GameProto/net/WuXueInstallPos.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class WuXueNetMgr : public Singleton<WuXueNetMgr> {
 public:
  void StudyWuXueReq(uint32_t wuXueId);
  void UpWuXueLvReq(uint32_t wuXueId);
  // `exchangeId` is the art that has the slot now, or 0.
  void InstallWuXueReq(uint32_t wuXueId, net::WuXueInstallPos pos, uint32_t exchangeId);
  void UnInstallWuXueReq(net::WuXueInstallPos pos);
};

}  // namespace TzGame
