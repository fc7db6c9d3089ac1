#include "GameLogic/lottery/snatch/MyTreasureNumUI.h"

namespace TzGame {

void MyTreasureNumUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

void MyTreasureNumUI::Init(const net::CsDuoBaoPlayerRecordEntry& entry) {
  m_treasureNumItems.fill(
      *this, m_scrollNumbers, entry.RandNumList,
      [prize = int64_t{entry.AwardNum}](TreasureNumItem& cell, int number) { cell.Init(number, number == prize); });
  m_treasureNumItems.refresh();  // at once, since the panel is as high as its rows
}

}  // namespace TzGame
