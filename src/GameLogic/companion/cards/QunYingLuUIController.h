// Opens the windows of hero cards.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class QunYingLuUIController : public IUIController {
 public:
  void RegUIMessage() override;

 private:
  bool m_skipsDrawResult = false;
};

}  // namespace TzGame
