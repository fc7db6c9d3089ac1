// The welfare centre's page of successive charges, with a tab for each tier.
// Not built yet: it is an empty frame.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class LianXuChargeUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "ActivityPage";
};

}  // namespace TzGame
