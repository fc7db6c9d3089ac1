// Opens the immortal's treasury.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class XianJunBaoKuUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
