/*
 * Decides where a hero walks in a tick: as the pilot wants, out of danger, or not at all. The
 * pilot's heading is only a proposal, which the lookout's view of the hero's own blow, his place
 * and his next step can overrule. Headings are hundredths of a degree, from 0 to below 36000.
 */
#include "battlerunner/Dodger.h"

#include <cmath>
#include <numbers>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "QorFixLib/Physics2D/PhyWorld.h"

namespace BattleRunner {

using namespace BattleCore;

namespace {

constexpr FP kStride = FP::One / 2;
constexpr FP kLongestDodge = 4;
// A turn of 22.5 degrees, so 36000 / 2250 = 16 directions are tried at each distance.
constexpr int kDodgeTurn = 2'250;
constexpr int kFullTurn = 36'000;

// Heading 0 points along x and 9000 along z, each with length 1.
TSVector WayOf(int heading) {
  const double radians = heading / 18'000.0 * std::numbers::pi;
  return {FP::FromFloat(static_cast<float>(std::cos(radians))), 0,
          FP::FromFloat(static_cast<float>(std::sin(radians)))};
}

bool IsBarred(ActorEntity& hero, const TSVector& way, FP distance) {
  FP free;
  const int32_t bars = BattleLayer::MaskOf(BattleLayer::BounderLayer()) |
                       BattleLayer::MaskOf(BattleLayer::ColliderSceneBoxLayer()) |
                       BattleLayer::MaskOf(BattleLayer::ColliderSceneWater());
  return hero.Context().world->CircleCastQuick(hero.Position(), FP::One / 4, way, free, distance, bars);
}

}  // namespace

std::optional<uint16_t> Dodger::Steer(ActorEntity& hero) {
  const std::optional<uint16_t> heading = m_pilot.Steer(hero);
  // Must come before the questions below, which are answered from what it records. It also runs in
  // ticks that end without a step.
  m_lookout.Watch(hero);
  if (m_lookout.IsStriking(hero)) return std::nullopt;
  if (m_lookout.IsDangerous(hero, hero.Position())) return HeadingToSafety(hero);
  if (heading && m_lookout.IsDangerous(hero, hero.Position() + WayOf(*heading) * kStride)) return std::nullopt;
  return heading;
}

// The nearest safe place that nothing bars; of several, that which leaves him the most room.
std::optional<uint16_t> Dodger::HeadingToSafety(ActorEntity& hero) const {
  std::optional<uint16_t> best;
  FP mostRoom = 0;
  // Widens in rings of half a unit up to 4 and ends with the first ring that offers a place, so a
  // short step wins over a roomier one farther off.
  for (FP distance = kStride; distance <= kLongestDodge && !best; distance += kStride) {
    for (int heading = 0; heading < kFullTurn; heading += kDodgeTurn) {
      const TSVector way = WayOf(heading);
      const TSVector place = hero.Position() + way * distance;
      if (m_lookout.IsDangerous(hero, place) || IsBarred(hero, way, distance)) continue;
      const FP room = m_lookout.RoomAt(hero, place);
      // Of equal rooms the first heading stays, and a place without any room is not taken.
      if (room > mostRoom) {
        mostRoom = room;
        best = static_cast<uint16_t>(heading);
      }
    }
  }
  return best;
}

}  // namespace BattleRunner
