// What a curious player tries next among all that is in sight: whatever he has seldom touched.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "Engine/Scene/SceneObject.h"
#include "standin/play/Dice.h"

namespace TzGame {

class Curiosity {
 public:
  struct Target {
    Engine::Vector2 point;  // as in a picture, from the upper left corner
    std::string name;
    bool isTextField = false;
  };

  explicit Curiosity(StandIn::Dice& dice) : m_dice(dice) {}

  // A control that a tap reaches; none when there is nothing to tap.
  std::optional<Target> ChooseControl();
  // The middle of a list or strip.
  std::optional<Target> ChooseList();
  Engine::Vector2 AnyPoint();

 private:
  int64_t Interest(const std::string& name) const;

  StandIn::Dice& m_dice;
  std::map<std::string, int> m_touches;
};

}  // namespace TzGame
