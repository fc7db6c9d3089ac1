// The base of the windows that ask for a choice in a stage: they pause, and let go of the stick.
#pragma once

#include <cstdint>
#include <span>

#include "GameLogic/battle/windows/PausingWindow.h"

namespace TzGame {

class EventWindow : public PausingWindow {
 protected:
  // The first `count`, or as many as there are.
  static std::span<const int32_t> OfferedSkills(int count, std::span<const int32_t> skillList);
  void ScaleIn(SceneObject* body);

 private:
  void RegisterEvent() final;
};

}  // namespace TzGame
