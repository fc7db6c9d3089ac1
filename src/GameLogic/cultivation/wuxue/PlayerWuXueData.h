// The state of martial arts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameProto/ResDef/WuXueConfigType.h"
#include "GameProto/net/WuXueInstallPos.h"

namespace net {
struct CSNotifyWuXueData;
}  // namespace net

namespace TzGame {

class WuXueInfo;

class PlayerWuXueData {
 public:
  void UpdateWuXueData(const net::CSNotifyWuXueData&) {}
  const WuXueInfo* GetCurEquipZhaoShiWuXueInfo(net::WuXueInstallPos) const { return nullptr; }
  bool CheckIsActive(int32_t /*wuXueId*/) const { return false; }
  bool CheckAllCanOperate() const { return false; }
  void SetCheckLevelUpRed(ResDef::WuXueConfigType, bool /*isChecked*/) {}
};

}  // namespace TzGame
