// The role's card on the challenge page: head, name, fight value and the way to the achievements. It keeps itself
// current.
#pragma once

#include "UI/mainui/LevelPageRoleInfoUI.ui.h"

namespace TzGame {

class LevelPageRoleInfoUI : public LevelPageRoleInfoUI_tpl {
 private:
  void OnCreate() override;
  void FillName();
  void FillHead();
};

}  // namespace TzGame
