// What a spirit takes into battle: of its level, of its master through its star, and of formations.
#pragma once

#include "GameLogic/common/growth/AttrDetailUI.h"
#include "UI/companion/SpiritDialogs.ui.h"

namespace TzGame {

class SpiritAttrDetailUI : public SpiritAttrDetailUI_tpl {
 public:
  void RefreshCurSpiritInfo(uint32_t spiritId);

 private:
  void OnCreate() override;
};

}  // namespace TzGame
