// The window of the diamond return.
#pragma once

#include "UI/festival/XianYuHuiKuiUI.ui.h"

namespace TzGame {

class XianYuHuiKuiUI : public XianYuHuiKuiUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
  void FillRatio();
};

}  // namespace TzGame
