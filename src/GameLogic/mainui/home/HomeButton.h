// One of the six buttons at the foot of the home screen. That of the current page is larger and lifted, and the only
// open one that shows its name.
#pragma once

#include "UI/mainui/HomePieces.ui.h"

namespace TzGame {

class HomeButton : public HomeButton_tpl {
 public:
  static constexpr float kGrowSeconds = 0.2f;

  void SetOpen(bool isOpen);
  void SetCurrent(bool isCurrent);

 private:
  void OnCreate() override;
  void ShowName();

  SpritePtr m_openSprite;
  Vector3 m_restingPlace;
  bool m_isOpen = false;
  bool m_isCurrent = false;
};

}  // namespace TzGame
