// The two cards that explain a martial art: what it does or where it comes from, and the item that it needs next.
#pragma once

#include "GameLogic/cultivation/wuxue/WuXueEquipItem.h"
#include "UI/cultivation/WuXueWindows.ui.h"

namespace TzGame {

class PlayerWuXueData;

class WuXueDetailUI : public WuXueDetailUI_tpl {
 public:
  // At its level and at the next; the data is the role's or another player's.
  void Init(const PlayerWuXueData* data, uint32_t wuXueId);
  void ShowFrom(uint32_t wuXueId);

 private:
  void OnCreate() override;
};

class WuXueItemDetailUI : public WuXueItemDetailUI_tpl {
 public:
  // Closes when the art needs no item.
  void Init(uint32_t wuXueId);
};

}  // namespace TzGame
