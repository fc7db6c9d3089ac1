#include "GameLogic/login/UserPrivacyUI.h"

#include "GameBase/services/DWebView.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/NoticeBody.h"

namespace TzGame {

void UserPrivacyUI::OnCreate() {
  m_btnAgree.click(Bind<&UserPrivacyUI::OnClickAgreeBtn>(this));
  m_btnClose.click(Bind<&UserPrivacyUI::OnClickCloseBtn>(this));
}

// Here and not in the buttons, because the back key closes the window too.
void UserPrivacyUI::OnDestroy() { DWebView::CloseWebView(); }

void UserPrivacyUI::Init(const std::string& title, const std::string& content, bool isTextTip) {
  m_textTitle.text(title);
  m_btnAgree.show(!isTextTip);
  NoticeBody{m_goScrollView, m_textTip, m_textContent}.Show(content, isTextTip);
}

void UserPrivacyUI::ShowOtherPage(const std::string& title, const std::string& url) {
  m_textTitle.text(title);
  m_btnAgree.show(false);
  NoticeBody{m_goScrollView, m_textTip, m_tfOtherPage}.Show(url, /*isTextTip=*/false);
  m_btnClose.click([this] { Close(); });
}

void UserPrivacyUI::OnClickAgreeBtn() {
  LoginSys::Instance().SetAgreeUserPrivacy(true);
  ILoginUI::SetAgreeUserPrivacy(true);
  OnClickCloseBtn();
}

// At the first login this window has come in the announcement's place.
void UserPrivacyUI::OnClickCloseBtn() {
  LoginSys& login = LoginSys::Instance();
  if (login.IsFirstOpenUserPrivacy()) login.LoadNotify();
  login.SetFirstOpenUserPrivacy(false);
  Close();
}

}  // namespace TzGame
