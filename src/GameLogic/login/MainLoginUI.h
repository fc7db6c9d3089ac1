// The login screen, from start-up until a role enters and again after every logout. It signs in by itself.
#pragma once

#include <string>

#include "UI/login/MainLoginUI.ui.h"

namespace TzGame {

class AccountLoginWidget;
class NotifyWidget;

class MainLoginUI : public MainLoginUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }
  bool IsFixedUI() const override { return true; }

  void ShowAuthUI();

 private:
  void BindMemberProperty() override;
  void RegisterEvent() override;
  void OnCreate() override;
  void OnVisible() override;
  void OnDestroy() override;

  void BindAgreement();
  void LoadPictures();
  void RefreshSrvInfo();

  void OnDirLoadSuccess();
  void OnAuthFailed();
  void OnAuthLogout();
  void ShowNotifyUI(const std::string& title, const std::string& content, bool isTextTip);
  void ShowUserPrivacyUI(const std::string& title, const std::string& content, bool isTextTip);

  void OnClickLogin();
  void OnClickNotify();
  void OnAutoLogin();
  void StartAuth();

  Ref<AccountLoginWidget> m_accountLogin;
  Ref<NotifyWidget> m_notifyWidget;
  GameTimer m_autoLoginTimer;
};

}  // namespace TzGame
