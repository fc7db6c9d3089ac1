/*
 * Points the hero to the gates of a hell stage that are out of view. Init sets the icons by the
 * gates' types. RefreshIconShow then runs on a timer while the page is visible, and turns each
 * gate's offset from the hero into a mark that is shown or hidden and an arrow's angle.
 */
#include "GameLogic/level/hell/BattleHellLevelPage.h"

#include <cmath>
#include <numbers>

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/hell/HellLevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/ui/UISpriteHelper.h"

namespace TzGame {
namespace {

constexpr float kGateRefreshSeconds = 0.1f;
// The front gate is tall, and so in view from further away.
constexpr float kFrontGateHeight = 3;

// The centre gate is judged along z alone: with a half height of 8, its mark appears from 8 + 3 =
// 11 on. The side gates go by x, and have no mark while CheckGateTypeIsSame holds.
bool IsGateMarked(Gate gate, Vector3 way) {
  if (gate == Gate::Centre) return std::abs(way.z) >= LevelMgr::GetCameraHalfHeightLimit() + kFrontGateHeight;
  return std::abs(way.x) >= LevelMgr::GetCameraHalfWidthLimit() && !LevelMgr::Instance().CheckGateTypeIsSame();
}

// Anticlockwise from straight up the screen. It holds wherever a map has its gates.
float ArrowDegrees(Vector3 way) { return std::atan2(-way.x, way.z) * 180 / std::numbers::pi_v<float>; }

}  // namespace

void BattleHellLevelPage::OnVisible() {
  if (!BattleSys::Instance().IsHellLevel()) return;
  // Becoming visible again must not leave two timers running.
  GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
  m_gameTimer = Scope().Every(kGateRefreshSeconds, Bind<&BattleHellLevelPage::RefreshIconShow>(this), TimeBase::Game);
}

void BattleHellLevelPage::Init() {
  if (!BattleSys::Instance().IsHellLevel()) return;
  for (const Gate gate : kGates) {
    const net::HellLevelType type = LevelMgr::Instance().GateType(gate);
    UISpriteHelper::SetSprite(MarkOf(gate).m_imgIcon, HellLevelCfgMgr::Instance().GetHellLevelTypeIcon(type));
  }
  RefreshIconShow();
}

void BattleHellLevelPage::RefreshIconShow() {
  const GameActor* hero = ActorManager::Instance().CtrlActor();
  for (const Gate gate : kGates) {
    // Without a hero the offset is taken from the origin.
    const Vector3 way = LevelMgr::Instance().Map().GetMapIconPos(gate) - (hero ? hero->Position() : Vector3());
    MarkOf(gate).show(IsGateMarked(gate, way));
    if (UiRect* arrow = MarkOf(gate).m_tfArrow.rect()) {
      // A gate straight to the right, at (5, 0, 0) from the hero, gives atan2(-5, 0), which is -90
      // degrees.
      arrow->SetLocalRotation(Quaternion::AngleAxis(ArrowDegrees(way), Vector3::Forward()));
    }
  }
}

}  // namespace TzGame
