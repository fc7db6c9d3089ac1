// The first minute of a new player, who has only his thumb.
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using GuidesFirstStage = PlayedFrom<Begin::FirstLogin>;

TEST_F(GuidesFirstStage, WaitsUntilHeSteersAndIsWonByStandingAsItsAdviceSays) {
  const LevelMgr& level = LevelMgr::Instance();
  const auto pushTheStickUp = [this] {
    // The thumb goes down on the stick and moves 100 up, as y grows downwards; he walks until
    // Release.
    Hold({165, 1120});
    MoveTo({165, 1020});
  };
  Await("the guide", [&] { return level.IsLoadedStatus(); });
  const uint32_t firstMapId = level.GetCurMapId();
  Wait(20);
  // Only he himself is there: 20 seconds without steering bring no foes.
  EXPECT_EQ(ActorManager::Instance().ActorCount(), 1u);

  pushTheStickUp();
  Await("his foes", [] { return ActorManager::Instance().ActorCount() > 1; });
  // From here on he just stands, and has 30 seconds to win that way.
  Release();
  const auto isGateOpen = [&] { return level.IsGateOpen(); };
  Await("the open gate", isGateOpen, 30);

  pushTheStickUp();
  Await("the next stage", [&] { return level.GetCurMapId() != firstMapId; });
}

}  // namespace
}  // namespace TzGame
