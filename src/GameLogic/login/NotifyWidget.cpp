/*
 * Fills the notice panel through NoticeBody; closing it also closes the web view, which would
 * otherwise stay on the screen after the panel is hidden.
 */
#include "GameLogic/login/NotifyWidget.h"

#include "GameBase/services/DWebView.h"
#include "GameLogic/login/NoticeBody.h"

namespace TzGame {

void NotifyWidget::Init(const std::string& title, const std::string& content, bool isTextTip) {
  m_textTitle.text(title);
  NoticeBody{m_goScrollView, m_textTip, m_textContent}.Show(content, isTextTip);
}

void NotifyWidget::OnClickKnow() {
  DWebView::CloseWebView();
  Show(false);
}

}  // namespace TzGame
