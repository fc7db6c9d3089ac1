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
constexpr int kDodgeTurn = 2'250;
constexpr int kFullTurn = 36'000;

TSVector WayOf(int heading) {
  const double radians = heading / 18'000.0 * std::numbers::pi;
  return {FP::FromFloat(static_cast<float>(std::cos(radians))), 0,
          FP::FromFloat(static_cast<float>(std::sin(radians)))};
}

bool IsBarred(ActorEntity& hero, const TSVector& way, FP distance) {
  FP free;
  const int32_t bars =
      BattleLayer::MaskOf(BattleLayer::BounderLayer()) | BattleLayer::MaskOf(BattleLayer::ColliderSceneBoxLayer());
  return hero.Context().world->CircleCastQuick(hero.Position(), FP::One / 4, way, free, distance, bars);
}

}  // namespace

std::optional<uint16_t> Dodger::Steer(ActorEntity& hero) {
  const std::optional<uint16_t> heading = m_pilot.Steer(hero);
  m_lookout.Watch(hero);
  if (m_lookout.IsDangerous(hero, hero.Position())) return HeadingToSafety(hero);
  if (heading && m_lookout.IsDangerous(hero, hero.Position() + WayOf(*heading) * kStride)) return std::nullopt;
  return heading;
}

// The nearest safe place that nothing bars.
std::optional<uint16_t> Dodger::HeadingToSafety(ActorEntity& hero) const {
  for (FP distance = kStride; distance <= kLongestDodge; distance += kStride) {
    for (int heading = 0; heading < kFullTurn; heading += kDodgeTurn) {
      const TSVector way = WayOf(heading);
      if (m_lookout.IsDangerous(hero, hero.Position() + way * distance) || IsBarred(hero, way, distance)) continue;
      return static_cast<uint16_t>(heading);
    }
  }
  return std::nullopt;
}

}  // namespace BattleRunner
