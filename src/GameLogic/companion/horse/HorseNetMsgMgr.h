// The requests of the mount.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>
#include <span>

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class HorseNetMsgMgr : public Singleton<HorseNetMsgMgr> {
 public:
  void HorseSkillComposeReq(std::span<const uint32_t> /*bookGids*/) {}
};

}  // namespace TzGame
