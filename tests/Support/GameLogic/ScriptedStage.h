// The client in a battle, with the test as the server: for what a sound server never sends.
#pragma once

#include <functional>

#include "GameProto/net/CSLevelNotifyEnterStage.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {

class ScriptedStage : public HeadlessGame {
 protected:
  static constexpr uint64_t kOwnRole = 1;

  void SetUp() override;

  // A stage of the first chapter, for one very strong hero. Stage 0 has no monsters.
  static net::CSLevelNotifyEnterStage Stage(int stage, int difficult = 1);
  static net::CSActorBattleData Hero(uint64_t roleId);

  // Fails the test when the condition has not come about by then.
  void RunUntil(const std::function<bool()>& condition, double maxSeconds = 10);
  void EnterStage(const net::CSLevelNotifyEnterStage& stage);
  // Until the client has reported the stage, or opened its gate by itself.
  void WinStage();
  // What the client has asked since the last call, without heartbeats and reports of health.
  std::vector<int> TakeSentCmds();

  // Runs before every frame of RunUntil.
  std::function<void()> eachFrame;
};

}  // namespace TzGame
