/*
 * Shows one treasure of the lottery as a cell that is in one of two states: a running round with
 * its progress, or a wait with the last winner's name and a countdown. Init stores a copy of the
 * server's entry, and the refresh methods and the click read that copy, while prize, round and
 * limits are looked up in Snatch() by CellID. The end of the countdown calls RefreshRoundInfo
 * again, which moves the cell to the other state.
 */
#include "GameLogic/lottery/snatch/SnatchTreasureItem.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/lottery/snatch/SnatchWords.h"
#include "GameLogic/lottery/snatch/TreasureEnterUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

std::string TimeUntilNextRound(int secondsLeft) {
  return Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_NEXT_ROUND_TIME,
            TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::MinSecType, " : "));
}

}  // namespace

void SnatchTreasureItem::Init(const net::CSDuoBaoActCellDataEntry& cell) {
  m_cell = cell;
  m_btnEnterSnatch.click([this] { OnClickEnterSnatchBtn(); });
  RefreshInfo();
  RefreshRoundInfo();
}

void SnatchTreasureItem::RefreshInfo() {
  // The prize can be null. The title is then empty and the reward cell isn't filled.
  const net::CSBootyAwardItem* prize = Snatch().PrizeOf(m_cell.CellID);
  m_textTitle.text(prize != nullptr ? BootyHelper::GetBaseShowData(*prize).ItemName : std::string());
  auto& reward = m_itemReward.as<RewardCell>();
  if (prize != nullptr) reward.Fill(*prize);
  m_textRemainRound.text(
      Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_REMAIN_ROUND, Snatch().RoundOf(m_cell.CellID, m_cell.CurrRound).left));
  // A non-zero AwardTime marks the round as drawn, whatever NextRoundTime says.
  m_imgOpenAward.show(m_cell.AwardTime != 0);
  reward.SetIconGray(m_cell.AwardTime != 0);
}

void SnatchTreasureItem::RefreshRoundInfo() {
  // cmp_greater compares by value even if the two types differ in sign. With NextRoundTime 1000
  // the cell waits at 999 and runs at 1000.
  const bool isWaiting = std::cmp_greater(m_cell.NextRoundTime, TimeUtil::GetServerSeconds());
  m_tfCurRoundInfo.show(!isWaiting);
  m_tfNextRoundInfo.show(isWaiting);
  if (isWaiting) {
    m_textCurGetReward.text(
        Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_NAME_MAIN, SnatchWorldName(m_cell.WorldID), m_cell.RoleName));
    return ShowCountdown(*this, m_textNextRoundTime, m_cell.NextRoundTime,
                         {.format = TimeUntilNextRound, .onEnd = {this, [this] { RefreshRoundInfo(); }}});
  }
  ShowSnatchProgress(m_textSlider, m_imgSlider, m_cell);
}

void SnatchTreasureItem::OnClickEnterSnatchBtn() {
  const net::CSDuoBaoActCfgEntry* config = Snatch().GetActCfgEntry(m_cell.CellID);
  if (config == nullptr) return;
  // A player who holds the maximum gets a tip in place of the window: with a maximum of 10, 9
  // tickets still open it.
  if (m_cell.PlayerTicketNum >= config->MaxTicketNum) {
    return Tip(TextDefine::ID_LABEL_SNATCH_TREASURE_MAX_BUY_NUM);
  }
  ShowWith(&TreasureEnterUI::Init, m_cell);
}

}  // namespace TzGame
