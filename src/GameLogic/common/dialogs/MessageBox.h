// A plain message box with an OK and a cancel button, one of which must be pressed. A second message replaces one that
// is still unanswered.
#pragma once

#include "UI/common/Dialogs.ui.h"

namespace TzGame {

class MessageBoxUI : public MessageBoxUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  bool IsFixedUI() const override { return true; }

  void Init(const std::string& title, const std::string& content, const std::string& textOk,
            const std::string& textCancel, const Delegate<void()>& onOk, const Delegate<void()>& onCancel);

 private:
  void OnCreate() override;
  void Answer(Delegate<void()> action);

  Delegate<void()> m_onOk;
  Delegate<void()> m_onCancel;
};

namespace MessageBox {

void Show(const std::string& title, const std::string& content, const std::string& textOk,
          const std::string& textCancel, const Delegate<void()>& onOk, const Delegate<void()>& onCancel);

}

}  // namespace TzGame
