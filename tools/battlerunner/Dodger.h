// The pilot when he is awake: he steps out of what his lookout sees coming, and waits for a blow to fall before he
// walks into its place.
#pragma once

#include "battlerunner/Lookout.h"
#include "battlerunner/Pilot.h"

namespace BattleRunner {

class Dodger {
 public:
  // Who plays for the first time sees marks alone, and late.
  static constexpr Eyes kBeginner = {
      .reactionSeconds = BattleCore::FP::One / 2, .isTrained = false, .knowsWhoStands = false};
  // One of the computer's players is no better, but who never moves is an easy foe to him.
  static constexpr Eyes kRival = {.reactionSeconds = BattleCore::FP::One / 2, .isTrained = false};

  explicit Dodger(Eyes eyes = {}) : m_lookout(eyes), m_pilot(eyes.isTrained) {}

  // As Steering.
  std::optional<uint16_t> Steer(BattleCore::ActorEntity& hero);

 private:
  std::optional<uint16_t> HeadingToSafety(BattleCore::ActorEntity& hero) const;

  Lookout m_lookout;
  Pilot m_pilot;
};

}  // namespace BattleRunner
