// The welfare centre's page of the island gift.
// Not built yet: it shows nothing.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class IslandGiftUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "IslandGiftUI";
};

}  // namespace TzGame
