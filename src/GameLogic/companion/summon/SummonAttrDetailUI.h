// What a summoned beast takes into battle: of its level, of its forms, and of the stove.
#pragma once

#include "GameLogic/common/growth/AttrDetailUI.h"
#include "UI/companion/SummonDialogs.ui.h"

namespace TzGame {

class SummonAttrDetailUI : public SummonAttrDetailUI_tpl {
 public:
  void RefreshCurSummonInfo(uint32_t summonId);
};

// As the server rates it, or will once it is activated.
int64_t SummonPowerOf(uint32_t summonId);

}  // namespace TzGame
