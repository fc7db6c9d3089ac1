/*
 * Steers the hero by reporting a pad stick, the way a player would. Fight takes its heading from
 * the pilot, while WalkToGate and WalkTo derive theirs from places on the map. None of them waits:
 * each call sets the stick for the moment, so the caller repeats it as the frames go by.
 */
#include "Support/GameLogic/StageBot.h"

#include <cmath>
#include <numbers>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "Engine/Frame/Input.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "Support/ClientClock.h"

namespace TzGame {
namespace {

constexpr float kNearEnough = 0.45f;
// From the gate's trigger back to the last row of the map.
constexpr float kGateApproach = 1.6f;

Vector2 OnGround(Vector3 place) { return {place.x, place.z}; }

Vector3 HeroPlace(const BattleCore::ActorEntity& hero) { return BattleCoreUtil::TsToVec(hero.Position()); }

}  // namespace

void StageBot::Fight() {
  const ClientClock::Pause pause;
  BattleCoreSys& core = BattleCoreSys::Instance();
  BattleCore::ActorEntity* hero = core.GetCurrCtrlEntity();
  // Steers once per battle tick: when the tick is the same as at the last call, the stick stays as
  // it was. Without a hero the tick is not noted.
  if (hero == nullptr || std::exchange(m_lastTick, core.GetFrameID()) == core.GetFrameID()) return;
  const std::optional<uint16_t> heading = core.IsCurrBattleFinish() ? std::nullopt : m_pilot.Steer(*hero);
  if (!heading) return Stand();
  // Headings count hundredths of a degree, so 18000 is half a turn; 9000 gives the direction (0,
  // 1).
  const float radians = static_cast<float>(*heading) / 18000 * std::numbers::pi_v<float>;
  Steer({std::cos(radians), std::sin(radians)});
}

void StageBot::WalkToGate(Gate gate) {
  const BattleCore::ActorEntity* hero = BattleCoreSys::Instance().GetCurrCtrlEntity();
  const SceneObject* trigger = LevelMgr::Instance().Map().GateTrigger(gate);
  if (hero == nullptr || trigger == nullptr) return;
  const Vector3 inside = trigger->Get<Collider>()->WorldCenter();
  const Vector2 way = OnGround(inside - HeroPlace(*hero));
  // Within 2.5 of the trigger he heads straight for it. WalkTo would stop him up to 0.45 from the
  // approach point, at most 2.05 from the trigger, so this line takes over before he stands still.
  if (way.Length() < kGateApproach + 2 * kNearEnough) return Steer(way);
  WalkTo(inside - Vector3(0, 0, kGateApproach));
}

void StageBot::WalkTo(Vector3 place) {
  const ClientClock::Pause pause;
  const BattleCore::ActorEntity* hero = BattleCoreSys::Instance().GetCurrCtrlEntity();
  if (hero == nullptr) return;
  std::vector<BattleCore::TSVector> path;
  hero->Context().logic->FindPath(hero->Position(), BattleCoreUtil::VecToTs(place), path);
  // With the goal itself at the end, the path is never empty, and he heads straight there if no
  // cells were found.
  path.push_back(BattleCoreUtil::VecToTs(place));
  // The path begins with the middle of his own cell.
  for (size_t i = path.size() > 2 ? 1 : 0; i < path.size(); ++i) {
    const Vector2 way = OnGround(BattleCoreUtil::TsToVec(path[i]) - HeroPlace(*hero));
    // Points already reached are passed over, and the first one further off than 0.45 sets the
    // direction.
    if (way.Length() > kNearEnough) return Steer(way);
  }
  Stand();
}

void StageBot::Steer(Vector2 way) {
  static bool isListening = false;
  // Added once per process, at the first steering. The listener captures nothing, so it does not
  // depend on any bot still being alive.
  if (!std::exchange(isListening, true)) GameEvent::AddListener(IBattleLogic::OnStartLevel, [] { Stand(); });
  Engine::Input::ReportPadStick(way.Normalized());
}

}  // namespace TzGame
