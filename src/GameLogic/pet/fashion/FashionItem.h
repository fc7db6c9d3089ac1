// The cell of one costume or skin.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

class FashionInfo;

class FashionItem : public UIWindowWidget {
 public:
  void RefreshData(const FashionInfo&) {}
  void RefreshChooseState(uint32_t /*chosenFashionId*/) {}
};

}  // namespace TzGame
