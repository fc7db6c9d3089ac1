// The window of hero cards: the book of their bonds, the tavern that draws them, the album, and their shop.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/companion/cards/QunYingLuType.h"
#include "UI/companion/QunYingLuUI.ui.h"

namespace TzGame {

class QunYingLuUI : public QunYingLuUI_tpl {
 public:
  // Without the page's function, the page that is open stays.
  void Init(QunYingLuType page);

 private:
  void OnCreate() override;
  void ShowHeadOf(QunYingLuType page);
  void ShowRedPoints();
};

}  // namespace TzGame
