// The welfare centre's page of the word exchange.
// Not built yet: it shows nothing.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class CollectWordsUI : public ChildPageBase {
 public:
  static constexpr std::string_view kClassName = "CollectWordsUI";
};

}  // namespace TzGame
