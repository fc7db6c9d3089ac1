/*
 * Checks what happens behind the loading screen when a chapter starts and when a stage is jumped
 * to, once from a callback in the draw phase and once by polling.
 */
#include <chrono>
#include <thread>

#include "Engine/Frame/Frame.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"

namespace TzGame {
namespace {

using namespace Engine;
using StageLoading = PlayedVeteran;

// Painting and baking take a second or two, from the first frame on that shows a stage.
TEST_F(StageLoading, TheBackdropIsFirstDrawnAndTheFoesAreBakedBehindTheLoadingScreen) {
  // Stays empty until the first frame with a main camera and a backdrop. The first answer is kept,
  // so later frames cannot overwrite it.
  std::optional<bool> wasCovered;
  const RefTarget& test = SceneObject::Create("test");
  Frame::Add(Frame::Phase::Draw,
             {&test, [&] {
                if (wasCovered || !Camera::Main() || !BattleSys::Instance().BattleRoot()->GetBelow<Backdrop>()) return;
                wasCovered = IsShown("LoadingUI");
              }});
  StagePlay::StartChapter(*this, 1);
  EXPECT_EQ(wasCovered, true);

  StagePlay::JumpToStage(*this, 3);
  size_t baked = 0;
  // Waits at most 3000 times 10 ms, about 30 seconds, and adds up what each call hands over.
  for (int patience = 0; patience < 3000 && baked < 2; ++patience) {
    baked += Model::TakeBakedAhead().size();
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  EXPECT_GT(baked, 1u);
}

}  // namespace
}  // namespace TzGame
