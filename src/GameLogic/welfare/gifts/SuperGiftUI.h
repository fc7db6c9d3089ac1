// The welfare centre's page of limited packs.
// Not built yet: it is an empty frame.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class SuperGiftUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "ActivityPage";
};

}  // namespace TzGame
