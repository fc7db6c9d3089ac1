#include "GameLogic/battle/hud/GateSign.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

#include "Engine/Math/Blend.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {
namespace {

constexpr float kRefreshSeconds = 0.1f;
constexpr float kWordSeconds = 3;
// The camera is tilted: ahead it sees further, up to where the HUD begins.
constexpr float kFurtherAhead = 4;
// From the point of the gate's badge, which hangs below it, down to the words.
constexpr float kBadgeRoom = 90;
// So far down they would cover a hero who is at the gate already.
constexpr float kFadeFrom = 90, kGoneFrom = 130;

}  // namespace

void GateSign::Follow(bool isGateOpen, bool hadFoes) {
  GameTimerMgr::Instance().DestroyTimer(m_timer);
  Show(isGateOpen);
  if (!isGateOpen) return;
  ShowWords(isGateOpen, hadFoes);
  // Out of a room without foes he may have no wish to go: there the words stay.
  m_wordsEnd = hadFoes ? GameTime::time + kWordSeconds : std::numeric_limits<float>::infinity();
  m_timer = Scope().Every(kRefreshSeconds, Bind<&GateSign::Refresh>(this), TimeBase::Game);
  Refresh();
}

void GateSign::PointAhead() {
  GameTimerMgr::Instance().DestroyTimer(m_timer);
  ShowWords(/*isGateOpen=*/false, /*hadFoes=*/false);
  m_tfArrow.show(true);
  m_tfArrow.rect()->SetLocalRotation(Quaternion());
  Show(true);
}

void GateSign::ShowWords(bool isGateOpen, bool hadFoes) const {
  m_goClear.show(isGateOpen && hadFoes);
  m_goLeave.show(isGateOpen);
  m_goAdvance.show(!isGateOpen);
}

// The words keep below the badge that says where the gate leads.
void GateSign::OnUpdate() {
  const Vector3 badge = UISys::ConvertToUISpace(LevelMgr::Instance().Map().GetMapIconPos(Gate::Centre));
  const float room = transform()->PointToLocal(badge).y - kBadgeRoom - transform()->Area().y;
  const float down = std::max(m_goWords.rect()->Height() - room, 0.0f);
  m_goWords.rect()->SetAnchoredPosition({0, -down});
  m_goWords.alpha(Clamp01((kGoneFrom - down) / (kGoneFrom - kFadeFrom)));
}

void GateSign::Refresh() {
  const GameActor* hero = ActorManager::Instance().CtrlActor();
  if (hero == nullptr) return;
  const Vector3 way = LevelMgr::Instance().Map().GetMapIconPos(Gate::Centre) - hero->Position();
  const bool isOutOfSight = way.z >= LevelMgr::GetCameraHalfHeightLimit() + kFurtherAhead;
  m_tfArrow.show(isOutOfSight);
  if (isOutOfSight) {
    const float degreesFromUp = std::atan2(-way.x, way.z) * 180 / std::numbers::pi_v<float>;
    m_tfArrow.rect()->SetLocalRotation(Quaternion::AngleAxis(degreesFromUp, Vector3::Forward()));
  }
  Show(isOutOfSight || GameTime::time < m_wordsEnd);
}

}  // namespace TzGame
