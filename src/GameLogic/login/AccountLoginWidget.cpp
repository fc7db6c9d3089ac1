#include "GameLogic/login/AccountLoginWidget.h"

#include "Engine/Frame/Input.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/role/DataCenterSys.h"

namespace TzGame {

void AccountLoginWidget::OnCreate() {
  m_btnLogin.click(Bind<&AccountLoginWidget::OnClickLogin>(this));
  m_btnClose.click(Bind<&AccountLoginWidget::Hide>(this));
  // A key that ends the editing has gone down in the frame that now begins.
  const auto logInOnEnter = [this](const std::string&) {
    Scope().After(0, [this] {
      if (Input::WentDown(Key::Enter)) OnClickLogin();
    });
  };
  m_user.ended(logInOnEnter);
  m_pwd.ended(logInOnEnter);
  AddUIEvent(ILoginUI::OnAuthSuccess, Bind<&AccountLoginWidget::Hide>(this));

  const auto& stored = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
  m_user.text(stored.User());
  m_pwd.text(stored.Password());
}

void AccountLoginWidget::OnClickLogin() {
  ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>().Store(m_user.text(), m_pwd.text());
  DataCenterSys::Instance().AuthMgr().RequestAuth(m_user.text(), m_pwd.text());
}

}  // namespace TzGame
