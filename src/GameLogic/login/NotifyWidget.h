// The login screen's notice panel.
#pragma once

#include <string>

#include "UI/login/Notices.ui.h"

namespace TzGame {

class NotifyWidget : public NotifyWidget_tpl {
 public:
  // `content` is the notice's text, or else the address of its page.
  void Init(const std::string& title, const std::string& content, bool isTextTip);

 private:
  void OnCreate() override { m_btnKnow.click(Bind<&NotifyWidget::OnClickKnow>(this)); }

  void OnClickKnow();
};

}  // namespace TzGame
