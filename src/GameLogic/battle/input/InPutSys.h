// Polls the player's controls in every frame. So far it knows one: F1, which opens the GM console on the desktop.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class InPutSys : public BaseLogicSys<InPutSys> {
 public:
  void OnUpdate() override { ProccessSysInput(); }

 private:
  static void ProccessSysInput();
};

}  // namespace TzGame
