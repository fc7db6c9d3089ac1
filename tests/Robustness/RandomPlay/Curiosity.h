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
    bool isStrip = false;  // moves sideways only
  };

  explicit Curiosity(StandIn::Dice& dice) : m_dice(dice) {}

  // A control that a tap reaches; none when there is nothing to tap. Those for developers are left alone.
  std::optional<Target> ChooseControl();
  // One that looks as if it led out of the front window.
  std::optional<Target> ChooseExit();
  // The middle of a list or strip.
  std::optional<Target> ChooseList();
  Engine::Vector2 AnyPoint();

 private:
  using Interest = std::function<int64_t(const std::string& name)>;

  std::optional<Target> Choose(const Interest& interest);
  // Its middle, or a place beside whatever covers that, as on a backdrop.
  std::optional<Engine::Vector2> PointOn(Engine::SceneObject& node);

  StandIn::Dice& m_dice;
  std::map<std::string, int> m_touches;
};

}  // namespace TzGame
