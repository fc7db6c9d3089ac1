// Announces the newest unlocked chapter; of several at once, that of the lowest difficulty.
#pragma once

#include <map>
#include <optional>

#include "GameLogic/mainui/unlock/UnlockProgress.h"
#include "GameProto/ResDef/LevelDifficultType.h"

namespace TzGame {

class UnlockChapterProgress : public UnlockProgress {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }
  void StartProgress() override;

 private:
  struct State {
    std::optional<ResDef::LevelDifficultType> pending;
    std::map<ResDef::LevelDifficultType, int> lastMaxUnlockChapterId;
  };

  void OnLevelDataChange();
  void Observe(ResDef::LevelDifficultType difficult);

  State m_state;
};

}  // namespace TzGame
