// The mystery shop's window, which first offers the draw and then the goods, and the announcement of what was drawn.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSMysteryShopActItemData.h"
#include "UI/shop/MysteryShop.ui.h"

namespace TzGame {

class MysteryShopUIItem : public MysteryShopUIItem_tpl {
 public:
  void Refresh(const net::CSMysteryShopActItemData& item);
};

class MysteryShopUI : public MysteryShopUI_tpl {
  void OnCreate() override;
  void Fill();

  Cells<MysteryShopUIItem> m_special;
  Cells<MysteryShopUIItem> m_exclusive;
};

class MysteryShopTipUI : public MysteryShopTipUI_tpl {
 public:
  void Init(float discount, const Delegate<void()>& onClose);

 private:
  // Here and not in the buttons, because the back key closes the window too.
  void OnDestroy() override { m_onClose(); }

  Delegate<void()> m_onClose;
};

}  // namespace TzGame
