// The login screen's panel for account name and password, in builds without a channel SDK.
#pragma once

#include "UI/login/AccountLoginWidget.ui.h"

namespace TzGame {

class AccountLoginWidget : public AccountLoginWidget_tpl {
 private:
  void OnCreate() override;

  void OnNameChanged(const std::string& name);
  void OnClickLogin();
  void Hide() { Show(false); }

  std::string m_lastName;
};

}  // namespace TzGame
