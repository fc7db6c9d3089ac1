// The picture that covers all normal windows while the game loads.
#pragma once

#include "GameLogic/ui/UISys.h"
#include "UI/common/Loading.ui.h"

namespace TzGame {

class LoadingUI : public UIWindowTpl<LoadingUI, LoadingUI_tpl> {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  bool IsFixedUI() const override { return true; }
  // It covers the change of scene in which all others go.
  bool IsCanClear() const override { return false; }

  // The loading work, if any, starts a moment later, when the picture has been drawn.
  void Init(const Delegate<void()>& load);
  // Closes a moment later.
  void FinishLoad();

 private:
  void StartDoLoad();

  Delegate<void()> m_loadAction;
  GameTimer m_loadTimer;
};

}  // namespace TzGame
