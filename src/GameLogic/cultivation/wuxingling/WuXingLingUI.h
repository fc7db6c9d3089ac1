// The five tokens around the seated figure, with a page for the chosen one and one for their materials.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "UI/cultivation/WuXingLingUI.ui.h"

namespace TzGame {

class WuXingLingElemItem : public WuXingLingElemItem_tpl {
 public:
  void Fill(int element, bool isSelected);
};

class WuXingLingUI : public WuXingLingUI_tpl {
  void OnCreate() override;
  void SelectToken(int element);
  void Fill();

  std::vector<Ref<WuXingLingElemItem>> m_tokens;
  int m_selectType = 1;
};

}  // namespace TzGame
