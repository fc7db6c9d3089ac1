// Opens the choice of a chapter.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class SelectChapterUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

}  // namespace TzGame
