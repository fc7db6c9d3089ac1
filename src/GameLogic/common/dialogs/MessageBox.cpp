/*
 * Opens the message window and passes the texts and both actions to it. A press of either button
 * ends in Answer, which closes the window and runs the matching action.
 */
#include "GameLogic/common/dialogs/MessageBox.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void MessageBoxUI::Init(const std::string& title, const std::string& content, const std::string& textOk,
                        const std::string& textCancel, const Delegate<void()>& onOk, const Delegate<void()>& onCancel) {
  m_textTitle.text(title);
  m_textContent.text(content);
  m_btnOk.text(textOk);
  m_btnCancel.text(textCancel);
  m_onOk = onOk;
  m_onCancel = onCancel;
}

void MessageBoxUI::OnCreate() {
  // The handlers read the stored action at the press, so binding them once is enough for every
  // later Init.
  m_btnOk.click([this] { Answer(m_onOk); });
  m_btnCancel.click([this] { Answer(m_onCancel); });
}

// It closes first, so that a message which the action shows stays open.
void MessageBoxUI::Answer(Delegate<void()> action) {
  // The action came by value, so a new Init may replace the stored ones while it runs.
  Close();
  action();
}

void MessageBox::Show(const std::string& title, const std::string& content, const std::string& textOk,
                      const std::string& textCancel, const Delegate<void()>& onOk, const Delegate<void()>& onCancel) {
  // If no window comes back, neither action is called.
  if (MessageBoxUI* box = UISys::Mgr().ShowWindow<MessageBoxUI>()) {
    box->Init(title, content, textOk, textCancel, onOk, onCancel);
    Engine::TapGuard::LetBeSeen(Engine::TapGuard::Place::WholeScreen);
  }
}

}  // namespace TzGame
