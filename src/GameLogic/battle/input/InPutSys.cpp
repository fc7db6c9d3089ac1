/*
 * Polls the player's input each frame and passes it to the battle. A drag on the move control is
 * turned by the camera's yaw into a direction on the ground and goes to BattleCoreSys, followed by
 * an event for the start or stop of movement. Outside the skill editor, movement waits until the
 * level is loaded. Keys are read afterwards, and only on a PC or in the editor.
 */
#include "GameLogic/battle/input/InPutSys.h"

#include <cmath>
#include <numbers>

#include "Engine/Frame/Input.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/battle/editor/SkillEditorCameraMgr.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/stage/LevelMgr.h"

namespace TzGame {
namespace {

// What the keys F6 and F7 offer: a row of the merchant's table, and one of the skill library.
constexpr uint32_t kDebugEventGid = 1;
// F6 passes its address as a span of one element, so it has to be an object that outlives the
// call.
constexpr int kDebugOffer = 32;

}  // namespace

void InPutSys::OnUpdate() {
  if (GameRuntime::IsSkillEditor() || LevelMgr::Instance().IsLoadedStatus()) UpdateManualMove();
  ProccessSysInput();
}

void InPutSys::UpdateManualMove() const {
  const std::optional<Engine::Vector2> drag = m_moveCtrlUI ? m_moveCtrlUI->TryGetMoveDir() : std::nullopt;
  // One of the two runs each frame, so listeners hear of a start or stop again and again, not just
  // when it changes. A missing move control counts as released.
  drag ? StartMoveToScreenDir(*drag) : HeroStopManualMove();
}

void InPutSys::HeroStopManualMove() {
  BattleCoreSys::Instance().SetRuntimeInput(/*touch=*/false);
  IBattleLogic::StopMove();
}

void InPutSys::StartMoveToScreenDir(Engine::Vector2 drag) {
  const Engine::Camera* camera = GameRuntime::IsSkillEditor() ? SkillEditorCameraMgr::Instance().CurrCamera()
                                                              : BattleSys::Instance().BattleCamera();
  // Without a camera a drag has no direction, so it is passed on as no touch.
  if (camera == nullptr) return BattleCoreSys::Instance().SetRuntimeInput(/*touch=*/false);

  // The angle comes in degrees, and the functions below take radians. At a yaw of 90 degrees,
  // right is (0, -1) and forward is (1, 0), so a drag straight up, (0, 1), becomes (1, 0).
  const float yaw = camera->Object().GetTransform().Rotation().EulerAngles().y * std::numbers::pi_v<float> / 180;
  const Engine::Vector2 right{std::cos(yaw), -std::sin(yaw)};
  const Engine::Vector2 forward{std::sin(yaw), std::cos(yaw)};
  // Normalising drops the length of the drag: only its direction reaches the battle.
  BattleCoreSys::Instance().SetRuntimeInput(/*touch=*/true, (right * drag.x + forward * drag.y).Normalized());
  IBattleLogic::StartMove();
}

void InPutSys::ProccessSysInput() {
  using Engine::Key;
  using Engine::Input::WentDown;
  if (!QorPlatform::IsPcOrEditorPlatform()) return;
  if (WentDown(Key::F1)) ICommUI::ShowGmPannel();
  if (WentDown(Key::F8)) BattleCoreSys::Instance().UseLongHunSkill();
  // The keys above also work outside a battle; the two offers below need one.
  if (!BattleSys::Instance().IsInBattle()) return;
  if (WentDown(Key::F6)) IBattleUI::ShowMysteriousLadyBossUI(kDebugEventGid, 1, std::span(&kDebugOffer, 1));
  if (WentDown(Key::F7)) IBattleUI::ShowEvilRandomSkillUI(kDebugEventGid, kDebugOffer);
}

}  // namespace TzGame
