// The tables of the mount.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class HorseCfgMgr : public Singleton<HorseCfgMgr> {
 public:
  bool IsHorseSkillItem(uint32_t /*itemId*/) { return false; }
  bool IsCanCompoundSkillItem(uint32_t /*itemId*/) { return false; }
  uint32_t GetHorseGroupID(uint32_t /*itemId*/) { return 0; }
};

}  // namespace TzGame
