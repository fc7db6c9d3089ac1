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

// Painting and baking take a second or two, in the first frame that shows a stage.
TEST_F(StageLoading, TheBackdropIsFirstDrawnAndTheFoesAreBakedBehindTheLoadingScreen) {
  std::optional<bool> wasCovered;
  const RefTarget& test = SceneObject::Create("test");
  Frame::Add(Frame::Phase::Draw,
             {&test, [&] {
                if (wasCovered || !Camera::Main() || !BattleSys::Instance().BattleRoot()->GetBelow<Backdrop>()) return;
                wasCovered = IsShown("LevelTransitionUI");
              }});
  StagePlay::StartChapter(*this, 1);
  EXPECT_EQ(wasCovered, true);

  Model::TakeBakedAhead();
  StagePlay::JumpToStage(*this, 3);
  EXPECT_GT(Model::TakeBakedAhead().size(), 1u);
}

}  // namespace
}  // namespace TzGame
