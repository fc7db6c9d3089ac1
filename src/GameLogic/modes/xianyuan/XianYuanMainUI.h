// The five grounds of the XianYuan, the role's own seat and the box that it fills.
#pragma once

#include "UI/modes/xianyuan/XianYuanMainUI.ui.h"

namespace TzGame {

class XianYuanMainUIItem : public XianYuanMainUIItem_tpl {
 public:
  void Init(uint32_t xianYuanId);
};

// The way to the gifts. It is there for as long as they are on offer.
class XianYuanLimitBuyGiftUI : public XianYuanLimitBuyGiftUI_tpl {
 public:
  void Refresh();

 private:
  void OnCreate() override;
};

class XianYuanMainUI : public XianYuanMainUI_tpl {
  void OnCreate() override;
  void Refresh();
  void RefreshBox();
};

}  // namespace TzGame
