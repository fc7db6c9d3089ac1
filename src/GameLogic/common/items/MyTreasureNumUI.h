// The numbers that the player has drawn in one round of the treasure snatch.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/CsDuoBaoPlayerRecordEntry.h"
#include "UI/common/TreasureNumbers.ui.h"

namespace TzGame {

class TreasureNumItem : public TreasureNumItem_tpl {
 public:
  void Init(int number, bool isPrizeNum) {
    m_textNum.number(number);
    m_imgPrizeNum.show(isPrizeNum);
  }
};

// A panel of numbers is as high as they need; beyond four rows the list is scrolled.
void FitPanelToNumbers(const Engine::ObjectHandle& panel, const Engine::ScrollHandle& list, size_t numbers);

class MyTreasureNumUI : public MyTreasureNumUI_tpl {
 public:
  void Init(const net::CsDuoBaoPlayerRecordEntry& entry);

 private:
  void OnCreate() override;

  RecycledCells<TreasureNumItem> m_treasureNumItems;
};

}  // namespace TzGame
