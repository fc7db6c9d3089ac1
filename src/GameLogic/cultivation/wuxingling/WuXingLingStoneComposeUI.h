// Joins the chips of a token's material into as many whole ones as the player chooses.
#pragma once

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/shop/use/CountChooser.h"
#include "UI/cultivation/WuXingLingUI.ui.h"

namespace TzGame {

class WuXingLingStoneComposeUI : public WuXingLingStoneComposeUI_tpl {
 public:
  void InitGoods(uint32_t chipId);

 private:
  void OnCreate() override;
  void ShowCounts();
  void Compose();

  uint32_t m_chipID = 0;
  uint32_t m_chipsForOne = 0;
};

}  // namespace TzGame
