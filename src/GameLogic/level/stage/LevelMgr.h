// The state of stages.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace TzGame {

enum class LevelStatus {
  StatusInit,
  StatusLoading,
  StatusLoadingErr,
  StatusLoaded,
  StatusWaitFinStage,
  StatusFinStage,
  StatusWaitGoNext,
  StatusWaitExitHome,
};

class LevelMgr : public Singleton<LevelMgr> {
 public:
  LevelStatus Status() const { return LevelStatus::StatusInit; }
  uint32_t GetCurMapId() const { return 0; }
  void OpenGate(bool /*open*/) {}
};

}  // namespace TzGame
