// The user agreement and privacy terms, to be agreed to or closed.
#pragma once

#include <string>

#include "UI/login/Notices.ui.h"

namespace TzGame {

class UserPrivacyUI : public UserPrivacyUI_tpl {
 public:
  // `content` is a text that is only read, or else the address of the page to agree to.
  void Init(const std::string& title, const std::string& content, bool isTextTip);
  // For a questionnaire or the VIP page, where there is nothing to agree to and no announcement follows.
  void ShowOtherPage(const std::string& title, const std::string& url);

 private:
  void OnCreate() override;
  void OnDestroy() override;

  void OnClickAgreeBtn();
  void OnClickCloseBtn();
};

}  // namespace TzGame
