// The welcome that is shown for a moment to whoever has joined a sect.
#pragma once

#include "UI/social/MenPaiPage.ui.h"

namespace TzGame {

class MenPaiEnterTipsUI : public MenPaiEnterTipsUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }

  // Another welcome starts its time anew.
  void Init();

 private:
  void OnCreate() override;

  GameTimer m_closing;
};

}  // namespace TzGame
