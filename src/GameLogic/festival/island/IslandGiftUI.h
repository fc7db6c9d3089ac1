// The welfare centre's page of the island gift.
// Not built yet: it is an empty frame.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class IslandGiftUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "ActivityPage";
};

}  // namespace TzGame
