// The role as the server has sent it, and a button to log out. It holds the place of the home screen.
#pragma once

#include "UI/mainui/RoleSummaryUI.ui.h"

namespace TzGame {

class PlayerData;

class RoleSummaryUI : public RoleSummaryUI_tpl {
 public:
  bool IsFullScreen() const override { return true; }
  bool IsFixedUI() const override { return true; }

 private:
  void OnCreate() override;

  void Fill();
  void FillIdentity(const PlayerData& role);
  void FillNumbers(const PlayerData& role);
};

}  // namespace TzGame
