// The welfare centre's page of the rounds of recharging days.
// Not built yet: it is an empty frame.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class SuccessiveDayChargeUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "ActivityPage";
};

}  // namespace TzGame
