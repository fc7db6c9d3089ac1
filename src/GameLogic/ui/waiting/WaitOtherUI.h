// Says that a relay battle waits for the other players.
#pragma once

#include "UI/common/Waiting.ui.h"

namespace TzGame {

class WaitOtherUI : public WaitOtherUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::TransparentType; }

 private:
  void OnCreate() override;
  void ShowNextDots();

  size_t m_dotCount = 0;
};

}  // namespace TzGame
