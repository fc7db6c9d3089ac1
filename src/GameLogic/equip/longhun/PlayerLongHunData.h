// The state of dragon-soul gear.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/equip/longhun/LongHunInfo.h"

namespace net {
struct CSNotifyLongHunBagData;
struct CSNotifyLongHunData;
struct CSNotifyLongHunEquipData;
struct CSNotifyLongHunEquipSkillData;
struct CSNotifyLongHunSkillData;
struct CSNotifyLongHunTaskData;
}  // namespace net

namespace TzGame {

class PlayerLongHunData {
 public:
  void UpdateEquipData(const net::CSNotifyLongHunEquipData&) {}
  void UpdateBagItemData(const net::CSNotifyLongHunBagData&) {}
  void UpdateLongHunData(const net::CSNotifyLongHunData&) {}
  void UpdateSkillData(const net::CSNotifyLongHunSkillData&) {}
  void UpdateEquipSkillData(const net::CSNotifyLongHunEquipSkillData&) {}
  void UpdateTaskData(const net::CSNotifyLongHunTaskData&) {}
  uint32_t EquipMaxUpStarNum(const LongHunInfo*) const { return 0; }
  bool CheckCanOperare() const { return false; }
  bool CheckCanUpSkillLv() const { return false; }
  bool CheckTaskCanTake() const { return false; }
};

}  // namespace TzGame
