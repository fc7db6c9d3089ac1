// The numbers that the player has drawn in one round of the treasure snatch.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/CsDuoBaoPlayerRecordEntry.h"
#include "UI/lottery/SnatchTreasure.ui.h"

namespace TzGame {

class TreasureNumItem : public TreasureNumItem_tpl {
 public:
  void Init(int number, bool isPrizeNum) {
    m_textNum.number(number);
    m_imgPrizeNum.show(isPrizeNum);
  }
};

class MyTreasureNumUI : public MyTreasureNumUI_tpl {
 public:
  void Init(const net::CsDuoBaoPlayerRecordEntry& entry);

 private:
  void OnCreate() override;

  RecycledCells<TreasureNumItem> m_treasureNumItems;
};

}  // namespace TzGame
