// The role's own card and the game's switches, with the ways to sign, heads, feedback, gift code and logout.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/mainui/settings/PersonSettingChooseItem.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

class PersonSettingUI : public PersonSettingUI_tpl {
 private:
  void OnCreate() override;
  void BindButtons();
  void CreateRows();
  void UpdateHeadInfo();
  void ShowHeadInfo();
  void ShowOtherInfo();
  void OnClickLogoutBtn();

  Cells<PersonSettingChooseItem> m_volumes;
  Cells<PersonSettingChooseItem> m_switches;
};

}  // namespace TzGame
