// Blocks all input while something is outstanding, and shows a spinner once that takes longer than a second.
#pragma once

#include "GameLogic/ui/waiting/WaitIds.h"
#include "UI/common/Waiting.ui.h"

namespace TzGame {

// Game code reaches it through ICommUI::ShowWaitUI, ShowWaitUITip and FinWaitUI only.
class WaitingUI : public WaitingUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  bool IsSpecUI() const override { return true; }
  bool IsFixedUI() const override { return true; }

  // The newest wait owns the window, but the time-out counts from the first. An empty tip shows the template's.
  void ShowWaitUI(uint32_t waitId, const std::string& tip);
  // Whether that id ends the wait; the caller then closes the window.
  bool FinWaitUI(uint32_t waitId);

 private:
  void BindMemberProperty() override;
  void OnVisible() override;
  void OnUpdate() override;

  uint32_t m_waitId = WaitIds::kAny;
  std::string m_defaultTip;
  float m_shownTime = 0;
};

}  // namespace TzGame
