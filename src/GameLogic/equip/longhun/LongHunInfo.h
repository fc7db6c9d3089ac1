// A piece of dragon-soul gear.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>
#include <string>

namespace ResDef {
struct LongHunEquipConfig;
}  // namespace ResDef

namespace TzGame {

class LongHunInfo {
 public:
  static std::string GetLongHunEquipIcon(const ResDef::LongHunEquipConfig*) { return {}; }
  uint32_t EquipStarLv() const { return 0; }
  uint32_t EquipWakeUpMinStarLv() const { return 0; }
  int EquipWakeUpLv() const { return 0; }
  static bool IsWearing(const LongHunInfo*) { return false; }
  const ResDef::LongHunEquipConfig* EquipCfg() const { return nullptr; }
  uint32_t Level() const { return 0; }
  uint32_t EquipQuality() const { return 0; }
  bool EquipLockState() const { return false; }
};

}  // namespace TzGame
