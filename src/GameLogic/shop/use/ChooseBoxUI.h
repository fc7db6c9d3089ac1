// Opens boxes from which the player takes the one reward that he ticks.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "UI/shop/UseGoods.ui.h"

namespace TzGame {

class ChooseBoxItem : public ChooseBoxItem_tpl {
 public:
  void Init(const ResDef::BootyConfig& booty, bool isChosen);
};

class ChooseBoxUI : public ChooseBoxUI_tpl {
 public:
  void Init(uint32_t itemGid, int bootyId);

 private:
  void Fill();
  void OnClickOKBtn(uint32_t itemGid, uint32_t itemId);

  std::vector<const ResDef::BootyConfig*> m_bootyConfigs;
  const ResDef::BootyConfig* m_chosen = nullptr;
  Cells<ChooseBoxItem> m_boxItems;
};

}  // namespace TzGame
