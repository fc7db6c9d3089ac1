// The item shop of the JiangHu page: items by the piece, and a mystical stock that can be renewed for a price.
#pragma once

#include <optional>

#include "GameLogic/ui/SwitchPageMgr.h"
#include "UI/shop/ShopUI.ui.h"

namespace TzGame {

class ShopUI : public ShopUI_tpl {
 public:
  bool IsFullScreen() const override { return true; }

 private:
  void OnCreate() override;
  void FillRestockButton();
  void Restock();

  std::optional<SwitchPageMgr> m_pages;
};

}  // namespace TzGame
