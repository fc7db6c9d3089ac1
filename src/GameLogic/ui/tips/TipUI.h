// The tip strip: short messages, one at a time. UIManager::ShowTipMsg opens it, and it closes when none is left.
#pragma once

#include <deque>

#include "UI/common/Tips.ui.h"

namespace TzGame {

class TipUI : public TipUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }

  // A tip that is already waiting is dropped; the one on the screen does not count as waiting.
  void ShowNewTip(const std::string& tip);

 private:
  enum class Status { Init, Show, Cool };

  void OnUpdate() override { RefreshTip(); }
  void RefreshTip();
  void ShowText(const std::string& tip);
  void SetStatus(Status status);

  Status m_status = Status::Init;
  float m_statusTime = 0;
  std::deque<std::string> m_waitTip;
};

}  // namespace TzGame
