// The welfare centre's page of successive charges, with a tab for each tier.
// Not built yet: it shows nothing.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class LianXuChargeUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "LianXuChargeUI";
};

}  // namespace TzGame
