// The gifts of the XianYuan: one is free, the other has its price.
#pragma once

#include "UI/modes/xianyuan/XianYuanDialogs.ui.h"

namespace TzGame {

class XianYuanBuyGiftUI : public XianYuanBuyGiftUI_tpl {
  void OnCreate() override;
  void Refresh();
  void RefreshBtn();
  void TakeGifts(bool isFree);
};

}  // namespace TzGame
