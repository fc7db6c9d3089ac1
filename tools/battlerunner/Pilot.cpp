#include "battlerunner/Pilot.h"

#include <cmath>
#include <numbers>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "QorFixLib/Physics2D/PhyWorld.h"

namespace BattleRunner {

using namespace BattleCore;

namespace {

constexpr FP kTooClose = 2;
constexpr FP kTooFar = 11;
constexpr int kRetreatTicks = 14;
constexpr int kTicksBetweenRetreats = 45;

uint16_t HeadingOf(const TSVector& way) {
  const double degrees = std::atan2(way.z.AsFloat(), way.x.AsFloat()) * 180 / std::numbers::pi;
  return static_cast<uint16_t>(std::lround((degrees + 360) * 100) % 36'000);
}

uint16_t HeadingAlongWay(ActorEntity& hero, const TSVector& goal) {
  std::vector<TSVector> way;
  hero.Context().logic->FindPath(hero.Position(), goal, way);
  const LevelLogicInfo& grid = *hero.Context().logic->GetLogicInfo();
  const TSVector2 ownCell = grid.ConvMapPosToGridPos(hero.Position());
  std::erase_if(way, [&](const TSVector& point) { return grid.ConvMapPosToGridPos(point) == ownCell; });
  return HeadingOf((way.empty() ? goal : way.front()) - hero.Position());
}

uint16_t HeadingToGate(ActorEntity& hero) {
  const LevelLogicInfo& grid = *hero.Context().logic->GetLogicInfo();
  const TSVector2 size = grid.GetMapSize();
  const TSVector doorstep = grid.ConvGridPosToMapPos({FP::Ceiling(size.x / 2), size.y - 1});
  const bool isBeforeGate = FP::Abs(hero.Position().x - doorstep.x) < 1 && hero.Position().z > doorstep.z - 1;
  return isBeforeGate ? HeadingOf(TSVector::forward) : HeadingAlongWay(hero, doorstep);
}

const ActorEntity* NearestFoe(ActorEntity& hero) {
  const auto distanceTo = [&](const ActorEntity* actor) { return (actor->Position() - hero.Position()).magnitude(); };
  const auto foes = ActorEntitySideFilter::EnemiesOf(hero.Side);
  const ActorEntity* nearest = nullptr;
  for (const ActorEntity* actor : hero.Context().actorMgr->GetAllActors()) {
    if (!foes.IsMatch(actor->Side) || actor->IsDied()) continue;
    if (!nearest || distanceTo(actor) < distanceTo(nearest)) nearest = actor;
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
  const TSVector aside(away.z, 0, -away.x);
  return HeadingOf(TSVector::Dot(aside, hero.Position()) > 0 ? TSVector::zero - aside : aside);
}

}  // namespace

std::optional<uint16_t> Pilot::Steer(ActorEntity& hero) {
  ++m_ticksSinceRetreat;
  const ActorEntity* foe = NearestFoe(hero);
  if (!foe) return HeadingToGate(hero);

  const TSVector way = foe->Position() - hero.Position();
  if (way.magnitude() < kTooClose && m_ticksSinceRetreat > kTicksBetweenRetreats) m_ticksSinceRetreat = 0;
  if (m_ticksSinceRetreat < kRetreatTicks) return HeadingOfRetreat(hero, way);
  if (way.magnitude() > kTooFar || IsRockBetween(hero, way)) return HeadingAlongWay(hero, foe->Position());
  return std::nullopt;
}

}  // namespace BattleRunner
