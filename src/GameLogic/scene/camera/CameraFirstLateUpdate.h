// Moves the battle's camera before all other late updates, which place bars and labels through it.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class CameraFirstLateUpdate : public BaseLogicSys<CameraFirstLateUpdate> {
 public:
  void OnLateUpdate() override;
};

}  // namespace TzGame
