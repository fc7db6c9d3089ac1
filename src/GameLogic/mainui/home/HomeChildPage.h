// The base of the six pages of the home screen: `page ShopPage fill base=HomeChildPage`. A page fills the screen below
// the notch, and keeps clear of the currency bar (90 at the top) and the buttons (140 at the bottom). It stays visible
// while it lies beside the screen.
#pragma once

#include "GameLogic/mainui/home/GameMainButton.h"
#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

class HomeChildPage : public UIWindowWidget {
 public:
  virtual bool CheckRedNote() { return false; }
  // Every page is told when another is chosen, and again when that one's button has grown.
  virtual void OnCenterOn(bool /*isSelf*/) {}
  virtual void OnCenterOnEnd(bool /*isSelf*/) {}

  // Both are set after its creation: its kind, and its place among the pages that exist.
  GameMainButton m_type = GameMainButton::BtnMax;
  int m_idx = 0;
};

}  // namespace TzGame
