/*
 * Turns the state of a battle into a stick heading for one hero. Steer looks up the nearest foe
 * and the nearest pick-up afresh in each call and then goes through its choices in a fixed order:
 * the gate when there is neither, the pick-up, a chosen quarry in some battles, a step back, and
 * at last WalkUp. An empty result means that he stands still. The counters that last from call to
 * call count calls, not time, so each hero needs a Pilot of his own.
 */
#include "battlerunner/Pilot.h"

#include <cmath>
#include <numbers>

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "BattleCore/levels/modes/ModeLevelLogic.h"
#include "QorFixLib/Physics2D/PhyWorld.h"

namespace BattleRunner {

using namespace BattleCore;

namespace {

// Serves three ends: nearer than this a foe makes him step back, as far as this he looks for a
// wall behind him, and up to this he minds no rock between them.
constexpr FP kTooClose = 2;
constexpr FP kTooFar = 11;
// For a pick-up, when he could strike instead. Now and then he goes for a while wherever the next one lies.
constexpr FP kLongestDetour = 3;
constexpr FP kHuntersDetour = 5;  // who knows that levels decide goes further
// He is on an errand for 45 ticks out of 180. Steer shifts that span by 45 for each number, so
// that heroes 0 to 3 take turns and hero 4 goes along with hero 0.
constexpr uint32_t kTicksBetweenErrands = 180;
constexpr uint32_t kErrandTicks = 45;
constexpr FP kArmsLength = FP::One / 4;
// Must stay below the pause that follows, or a new retreat could begin before the last is over.
constexpr int kRetreatTicks = 14;
constexpr int kTicksBetweenRetreats = 45;

uint16_t HeadingOf(const TSVector& way) {
  // The angle runs from the x axis towards z and lies between -180 and 180. Adding 360 keeps it
  // positive for the rounding, and the remainder folds it back to 0 to 35999, which fits 16 bits:
  // straight down z is -90, then 270, then 27000; along x it is 36000, then 0.
  const double degrees = std::atan2(way.z.AsFloat(), way.x.AsFloat()) * 180 / std::numbers::pi;
  return static_cast<uint16_t>(std::lround((degrees + 360) * 100) % 36'000);
}

uint16_t HeadingAlongWay(ActorEntity& hero, const TSVector& goal) {
  std::vector<TSVector> way;
  hero.Context().logic->FindPath(hero.Position(), goal, way);
  const LevelLogicInfo& grid = *hero.Context().logic->GetLogicInfo();
  const TSVector2 ownCell = grid.ConvMapPosToGridPos(hero.Position());
  // A point in the cell where he already stands could turn him back or hold him on the spot. If no
  // other point is left, he heads straight for the goal.
  std::erase_if(way, [&](const TSVector& point) { return grid.ConvMapPosToGridPos(point) == ownCell; });
  return HeadingOf((way.empty() ? goal : way.front()) - hero.Position());
}

uint16_t HeadingToGate(ActorEntity& hero) {
  const LevelLogicInfo& grid = *hero.Context().logic->GetLogicInfo();
  const TSVector2 size = grid.GetMapSize();
  const TSVector doorstep = grid.ConvGridPosToMapPos({FP::Ceiling(size.x / 2), size.y - 1});
  // From here he walks straight ahead along z. Were he still led to the doorstep, he would turn
  // round as soon as he had passed it.
  const bool isBeforeGate = FP::Abs(hero.Position().x - doorstep.x) < 1 && hero.Position().z > doorstep.z - 1;
  return isBeforeGate ? HeadingOf(TSVector::forward) : HeadingAlongWay(hero, doorstep);
}

template <class Measure>
const ActorEntity* FoeOfLeast(ActorEntity& hero, Measure measure) {
  // Returns null when no foe is alive. The comparison is strict, so of equal foes the first in the
  // manager's list wins.
  const auto foes = ActorEntitySideFilter::EnemiesOf(hero.Side);
  const ActorEntity* least = nullptr;
  for (const ActorEntity* actor : hero.Context().actorMgr->GetAllActors()) {
    if (!foes.IsMatch(actor->Side) || actor->IsDied()) continue;
    if (!least || measure(*actor) < measure(*least)) least = actor;
  }
  return least;
}

const ActorEntity* NearestFoe(ActorEntity& hero) {
  return FoeOfLeast(hero, [&](const ActorEntity& foe) { return (foe.Position() - hero.Position()).magnitude(); });
}

// When foes march on a line, the first of them has the least z.
const ActorEntity* ForemostFoe(ActorEntity& hero) {
  return FoeOfLeast(hero, [](const ActorEntity& foe) { return foe.Position().z; });
}

// Whose death would count for him.
const ActorEntity* WeakestFoe(ActorEntity& hero) {
  return FoeOfLeast(hero, [](const ActorEntity& foe) { return foe.Data->HP(); });
}

// At the last level of a match its beads are worth nothing.
bool IsWorthless(ActorEntity& hero, const CollectItemEntity& item) {
  const BattlePvpPlayerInfo* info = hero.Context().logic->GetBattleLogicData().FindPvpInfo(hero.CreateData.RoleId());
  // A level without an entry for levelling up counts as the last one. Without a player's record no
  // item is worthless.
  return info && item.FuncType() == PvpItemFuncType::AddExp && !PvpConfigMgr::Instance().GetPvpLevelUpCfg(info->Level);
}

// His hands may be full of moves, or another be picking it up.
bool CanPickUp(ActorEntity& hero, CollectItemEntity& item) {
  BattleLevelLogic& logic = *hero.Context().logic;
  if (item.ItemState() == CollectItemState::Collected || !logic.CheckActorCanCollect(&hero, &item)) return false;
  if (IsWorthless(hero, item)) return false;
  // An item that he himself is touching still counts, or he would walk off in the middle of
  // picking it up.
  if (item.CurTouchActor() != nullptr && item.CurTouchActor() != &hero) return false;
  PlayerPickups* pickups = logic.GetBattleLogicData().FindPickups(hero.CreateData.RoleId());
  // Only moves need an empty slot. Without a record of his pick-ups he leaves moves alone but may
  // still take the rest.
  return item.FuncType() != PvpItemFuncType::AddZhaoShi || (pickups && pickups->EmptyZhaoShiSlot());
}

const CollectItemEntity* NearestPickUp(ActorEntity& hero) {
  // Other kinds of level yield no pick-up here, and Steer then looks at foes alone.
  const auto* mode = dynamic_cast<const ModeLevelLogic*>(hero.Context().logic);
  if (!mode) return nullptr;
  const auto distanceTo = [&](const CollectItemEntity& item) {
    return (item.transform.Position() - hero.Position()).magnitude();
  };
  const CollectItemEntity* nearest = nullptr;
  for (const auto& item : mode->CollectItemMgr().Items()) {
    if (CanPickUp(hero, *item) && (!nearest || distanceTo(*item) < distanceTo(*nearest))) nearest = item.get();
  }
  return nearest;
}

bool IsRockBetween(ActorEntity& hero, const TSVector& way) {
  FP distance;
  return hero.Context().world->CircleCastQuick(hero.Position(), FP::One / 4, way.normalized(), distance,
                                               way.magnitude(),
                                               BattleLayer::MaskOf(BattleLayer::ColliderSceneBoxLayer()));
}

// Away from it; with his back to a wall, past it on the side that has more room.
uint16_t HeadingOfRetreat(ActorEntity& hero, const TSVector& wayToFoe) {
  const TSVector away = (TSVector::zero - wayToFoe).normalized();
  FP distance;
  const bool isCornered = hero.Context().world->CircleCastQuick(hero.Position(), FP::One / 4, away, distance, kTooClose,
                                                                BattleLayer::MaskOf(BattleLayer::BounderLayer()));
  if (!isCornered) return HeadingOf(away);
  // Away, turned by a quarter. The product tells on which side of the origin he stands along that
  // line, and he takes the way back towards it: with away at (0, 0, -1) aside is (-1, 0, 0), and
  // from x = 3 the product is -3, so he goes down x.
  const TSVector aside(away.z, 0, -away.x);
  return HeadingOf(TSVector::Dot(aside, hero.Position()) > 0 ? TSVector::zero - aside : aside);
}

}  // namespace

std::optional<uint16_t> Pilot::Steer(ActorEntity& hero) {
  ++m_ticks;
  ++m_ticksSinceRetreat;
  const ActorEntity* foe = NearestFoe(hero);
  const CollectItemEntity* pickUp = NearestPickUp(hero);
  if (!foe && !pickUp) return HeadingToGate(hero);

  // With no foe this block returns in any case, so below it foe is not null.
  if (pickUp) {
    const TSVector place = pickUp->transform.Position();
    const FP distance = (place - hero.Position()).magnitude();
    // By his number, so that they don't all run off at once.
    const bool isOnErrand = (m_ticks + hero.ActorID * kErrandTicks) % kTicksBetweenErrands < kErrandTicks;
    // Close enough: he stands still for the item, even with a foe beside him.
    if (distance < kArmsLength) return std::nullopt;
    if (!foe || isOnErrand || distance < (m_isHunter ? kHuntersDetour : kLongestDetour))
      return HeadingAlongWay(hero, place);
  }

  // He strikes whoever is nearest.
  if (hero.Context().IsGuardBlitzBattle || (m_isHunter && hero.Context().IsPvpBattle)) {
    // Not null, since a living foe has been found already. If the quarry is also the nearest, he
    // goes on below to fight it; if not, he walks towards it and never steps back on the way.
    const ActorEntity* quarry = hero.Context().IsGuardBlitzBattle ? ForemostFoe(hero) : WeakestFoe(hero);
    if (quarry != foe) return HeadingAlongWay(hero, quarry->Position());
  }

  const TSVector way = foe->Position() - hero.Position();
  // Another player strikes as well from afar.
  const bool isTooClose = way.magnitude() < kTooClose && !hero.Context().IsPvpBattle;
  // From 0 the counter keeps him going back for 14 ticks, 0 to 13, even when the foe is no longer
  // close. The next retreat can begin 46 ticks after this one at the earliest.
  if (isTooClose && m_ticksSinceRetreat > kTicksBetweenRetreats) m_ticksSinceRetreat = 0;
  if (m_ticksSinceRetreat < kRetreatTicks) return HeadingOfRetreat(hero, way);
  return WalkUp(hero);
}

std::optional<uint16_t> Pilot::WalkUp(ActorEntity& hero) {
  // Looked up again because this may be called without Steer and has no state to draw on.
  const ActorEntity* foe = NearestFoe(hero);
  if (!foe) return HeadingToGate(hero);
  const TSVector way = foe->Position() - hero.Position();
  const FP distance = way.magnitude();
  // He can strike past the corner of a rock that a near foe leans on.
  const bool isOutOfReach = distance > kTooFar || (distance > kTooClose && IsRockBetween(hero, way));
  return isOutOfReach ? std::optional(HeadingAlongWay(hero, foe->Position())) : std::nullopt;
}

}  // namespace BattleRunner
