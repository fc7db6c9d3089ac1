// Opens the mailbox.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class MailUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
