// The welfare centre's page of packs for money.
// Not built yet: it is an empty frame.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class SuperCashGiftUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "ActivityPage";
};

}  // namespace TzGame
