#include "GameLogic/login/AccountLoginWidget.h"

#include "Engine/Ui/InputField.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginDialog.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {

void AccountLoginWidget::OnCreate() {
  m_btnLogin.click(Bind<&AccountLoginWidget::OnClickLogin>(this));
  m_btnClose.click(Bind<&AccountLoginWidget::Hide>(this));
  // A dialog stops the next tap, which would register the account without a password.
  m_pwd->onDropped += [] { ShowLoginDialog({.content = Tr(TextDefine::ID_LABEL_LOGIN_PASSWORD_DROPPED)}); };
  AddUIEvent(ILoginUI::OnAuthSuccess, Bind<&AccountLoginWidget::Hide>(this));

  const auto& stored = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
  m_user.text(stored.User());
  m_pwd.text(stored.Password());
  m_lastName = m_user.text();
  m_user.changed(Bind<&AccountLoginWidget::OnNameChanged>(this));
}

// The remembered password goes and comes back with its name, so that another account's is typed into an empty field.
void AccountLoginWidget::OnNameChanged(const std::string& name) {
  const auto& stored = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
  const bool wasStored = std::exchange(m_lastName, name) == stored.User();
  const bool isStored = name == stored.User();
  if (wasStored && !isStored && m_pwd.text() == stored.Password()) m_pwd.text("");
  if (!wasStored && isStored && m_pwd.text().empty()) m_pwd.text(stored.Password());
}

void AccountLoginWidget::OnClickLogin() {
  const std::string user = m_user.text();
  const std::string password = m_pwd.text();
  DataCenterSys::Instance().AuthMgr().RequestAuth(user, password, [user, password] {
    ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>().Store(user, password);
  });
}

}  // namespace TzGame
