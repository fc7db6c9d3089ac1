// The challenge page of the home screen: the chosen chapter, the start button, and the entries of the activities.
// Not built yet: it shows the role's card and a picture.
#pragma once

#include "GameLogic/mainui/challenge/LevelPageRoleInfoUI.h"
#include "UI/mainui/MainLevelPage.ui.h"

namespace TzGame {

class MainLevelPage : public MainLevelPage_tpl {
 private:
  void OnCreate() override { m_itemRoleNode.as<LevelPageRoleInfoUI>(); }
};

}  // namespace TzGame
