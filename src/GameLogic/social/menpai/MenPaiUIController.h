// Opens the windows of what a member does in his sect. Those of its people: social/npc/NpcUIController.h
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class MenPaiUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
