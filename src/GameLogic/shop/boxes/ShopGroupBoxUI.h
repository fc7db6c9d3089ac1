// The boxes on the shop page: two for the role's gear and, behind a tab, two for the dragon soul.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "GameProto/ResDef/BuyBoxConfig.h"
#include "UI/shop/ShopBoxes.ui.h"

namespace TzGame {

enum class ShopGroupBoxTabType { Role, LongHun };

class ShopBoxUIItem : public ShopBoxUIItem_tpl {
 public:
  void UpdateUI(const ResDef::BuyBoxConfig* box);

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void OnClickBuyBtn();

  const ResDef::BuyBoxConfig* m_box = nullptr;
};

class ShopGroupBoxUI : public ShopGroupBoxUI_tpl {
  void OnCreate() override;
  void Fill();
  void FillTab(SwitchTabItem& tab, ShopGroupBoxTabType type);

  ShopGroupBoxTabType m_curTabType = ShopGroupBoxTabType::Role;
  Cells<SwitchTabItem> m_tabs;
  Cells<ShopBoxUIItem> m_boxItemList;
};

}  // namespace TzGame
