// The player's friends among the people of the sects, and dual cultivation with those who have become his partners.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/social/menpai/XiaLvMainTabType.h"
#include "UI/social/XiaLvMainUI.ui.h"

namespace TzGame {

class XiaLvMainUI : public XiaLvMainUI_tpl {
 public:
  void Init(XiaLvMainTabType tab);

 private:
  void OnCreate() override;
  void Refresh();
};

}  // namespace TzGame
