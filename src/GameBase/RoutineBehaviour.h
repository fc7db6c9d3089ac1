// Components without work of their own, on which routines can run.
#pragma once

#include "GameBase/BBehaviourSingleton.h"

namespace TzGame {

class RoutineBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "RoutineBehaviour";
};

class GlobalRoutine : public BBehaviourSingleton<GlobalRoutine> {
 public:
  static constexpr std::string_view kTypeName = "GlobalRoutine";
};

}  // namespace TzGame
