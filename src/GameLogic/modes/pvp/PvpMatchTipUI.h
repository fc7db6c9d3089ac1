// Tells, above all windows, that opponents are sought. It slides in from the screen's edge when it is asked.
#pragma once

#include "UI/modes/pvp/PvpMain.ui.h"

namespace TzGame {

class PvpMatchTipUI : public PvpMatchTipUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }
  bool IsFixedUI() const override { return true; }
  bool IsCanClear() const override { return false; }

  void Init() { Place(/*isOut=*/false, /*seconds=*/0); }

 private:
  void OnCreate() override;
  void Place(bool isOut, float seconds);
  void ShowTime();

  bool m_isShow = false;
};

}  // namespace TzGame
