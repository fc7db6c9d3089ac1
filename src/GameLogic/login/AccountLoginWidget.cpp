#include "GameLogic/login/AccountLoginWidget.h"

#include "GameLogic/common/OnEnter.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/role/DataCenterSys.h"

namespace TzGame {

void AccountLoginWidget::OnCreate() {
  m_btnLogin.click(Bind<&AccountLoginWidget::OnClickLogin>(this));
  m_btnClose.click(Bind<&AccountLoginWidget::Hide>(this));
  for (const InputHandle& field : {m_user, m_pwd}) OnEnter(*this, field, Bind<&AccountLoginWidget::OnClickLogin>(this));
  AddUIEvent(ILoginUI::OnAuthSuccess, Bind<&AccountLoginWidget::Hide>(this));

  const auto& stored = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
  m_user.text(stored.User());
  m_pwd.text(stored.Password());
}

void AccountLoginWidget::OnClickLogin() {
  const std::string user = m_user.text();
  const std::string password = m_pwd.text();
  DataCenterSys::Instance().AuthMgr().RequestAuth(user, password, [user, password] {
    ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>().Store(user, password);
  });
}

}  // namespace TzGame
