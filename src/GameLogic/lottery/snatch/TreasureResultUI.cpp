#include "GameLogic/lottery/snatch/TreasureResultUI.h"

#include "GameLogic/app/Tr.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {

void TreasureResultUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

void TreasureResultUI::Init(const net::CSDuoBaoActInputRes& result) {
  m_textGetScore.text(Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_GET_SCORE, result.DuoBaoPoint));
  m_treasureNumItems.fill(*this, m_scrollNumbers, result.RandNumList,
                          [](TreasureNumItem& cell, int number) { cell.Init(number, /*isPrizeNum=*/false); });
  m_treasureNumItems.refresh();  // at once, since the panel is as high as its rows
}

}  // namespace TzGame
