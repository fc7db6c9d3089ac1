// The page of worn talents, with the bag.
#pragma once

#include "GameLogic/treasure/tianfu/TianFuBagItem.h"
#include "GameLogic/ui/RecycledCells.h"

namespace TzGame {

class TianFuItem : public TianFuItem_tpl {
 public:
  void Refresh(uint32_t pos);

 private:
  void OnClickItem(uint32_t pos) const;
};

class TianFuPageUI : public TianFuPageUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
  void AskToLevelUpAll();
  void ChooseWhatToRefine();

  std::vector<TianFuItem*> m_positions;
  RecycledCells<TianFuBagItem> m_bag;
};

}  // namespace TzGame
