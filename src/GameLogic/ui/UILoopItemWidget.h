// A row of a long list. It stays with its list item, whatever index that comes to show.
#pragma once

#include "Engine/Ui/RecyclingList.h"
#include "GameLogic/ui/UIEventItem.h"

namespace TzGame {

class UILoopItemWidget : public UIEventItem<UILoopItemWidget> {
 public:
  // Row classes extend it to fill themselves.
  virtual void UpdateItem(int index) { Index = index; }

  Ref<ListItem> LoopItem;
  int Index = 0;
};

}  // namespace TzGame
