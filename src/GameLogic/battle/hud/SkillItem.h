// The cell of a skill from a random-skill library.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

class SkillItem : public UIWindowWidget {
 public:
  struct Parts {
    bool name = false;
    bool quality = false;
    bool tip = false;
  };

  void RefreshData(int /*librarySkillId*/, const Parts& /*shown*/) {}
};

}  // namespace TzGame
