// The welfare centre's page of the daily value gift.
// Not built yet: it shows nothing.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class DailySuperValueGiftUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "DailySuperValueGiftUI";
};

}  // namespace TzGame
