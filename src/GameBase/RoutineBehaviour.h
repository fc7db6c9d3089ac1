// A component without work of its own, added to an object so that routines can run on it.
#pragma once

#include "Engine/Scene/Component.h"

namespace TzGame {

class RoutineBehaviour : public Engine::Component {
 public:
  static constexpr std::string_view kTypeName = "RoutineBehaviour";
};

}  // namespace TzGame
