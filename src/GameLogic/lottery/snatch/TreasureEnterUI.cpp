/*
 * Lets the player choose how many tickets to put into a round and sends the entry. RefreshInfo
 * derives the limits m_least and m_most from the configuration, the round and the role's tickets,
 * SetCount keeps the chosen number within them, and Enter checks again before the request. When
 * the lottery's data changes, FollowCell decides whether to close, start over or just redraw.
 */
#include "GameLogic/lottery/snatch/TreasureEnterUI.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/lottery/snatch/SnatchTreasureNetMgr.h"
#include "GameLogic/lottery/snatch/SnatchWords.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

constexpr auto kTicket = ResDef::CurrencyType::CURRENCY_DUOBAO_TICKET;

// Stops at 0 instead of wrapping round: of 10 with 12 taken, 0 are left.
uint32_t LeftOf(uint32_t total, uint32_t taken) { return total - std::min(total, taken); }

}  // namespace

void TreasureEnterUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnAdd.click([this] { SetCount(m_buyNum + 1); });
  // Can't wrap below zero, because SetCount never leaves m_buyNum under m_least, which is at least
  // 1.
  m_btnSubtract.click([this] { SetCount(m_buyNum - 1); });
  m_btnMax.click([this] { SetCount(m_most); });
  m_btnEnter.click([this] { Enter(); });
  AddUIEvent(ISnatchTreasureUI::OnSnatchTreasureDataChange, [this] { FollowCell(); });
}

void TreasureEnterUI::Init(const net::CSDuoBaoActCellDataEntry& cell) {
  m_cell = cell;
  RefreshInfo();
  // Comes after RefreshInfo, which works out m_least for this treasure.
  SetCount(m_least);
}

// A treasure that has left the hall takes its window along. The count stays as the player has chosen it, until he has
// tickets in the round or a new round begins.
void TreasureEnterUI::FollowCell() {
  const net::CSDuoBaoActCellDataEntry* now = Snatch().GetCurCellDataEntry(m_cell.CellID);
  if (now == nullptr) return Close();
  // Must be compared before m_cell is overwritten.
  const bool beginsAnew = now->CurrRound != m_cell.CurrRound || now->PlayerTicketNum != m_cell.PlayerTicketNum;
  if (beginsAnew) return Init(*now);
  m_cell = *now;
  RefreshInfo();
}

void TreasureEnterUI::RefreshInfo() {
  if (const net::CSDuoBaoActCfgEntry* config = Snatch().GetActCfgEntry(m_cell.CellID)) {
    // The minimum counts for the player's total in the round. With a minimum of 5, a player with 3
    // tickets must add at least 5, one with 5 may add a single one.
    m_least = m_cell.PlayerTicketNum >= config->MinTicketNum ? 1 : std::max(1u, config->MinTicketNum);
    // The smaller of two rests: with 10 of 50 allowed and 85 of 100 sold, min(40, 15) gives 15.
    m_most = std::min(LeftOf(config->MaxTicketNum, m_cell.PlayerTicketNum),
                      LeftOf(config->TotalTicketNum, m_cell.TicketNum));
    const auto owned = static_cast<uint32_t>(CurrentRole() ? CurrentRole()->GetMoney(kTicket) : 0);
    // Owning 8 lowers that 15 to 8. Owning none gives m_least and not 0, since 0 means that no
    // more tickets fit and makes Enter show its tip.
    if (owned < m_most) m_most = owned == 0 ? m_least : owned;
  }

  const net::CSBootyAwardItem* prize = Snatch().PrizeOf(m_cell.CellID);
  m_textTitle.text(prize != nullptr ? BootyHelper::GetBaseShowData(*prize).ItemName : std::string());
  if (prize != nullptr) m_itemReward.as<RewardCell>().Fill(*prize);
  m_textRemainRound.text(
      Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_REMAIN_ROUND, Snatch().RoundOf(m_cell.CellID, m_cell.CurrRound).left));
  ShowSnatchProgress(m_textSlider, m_imgSlider, m_cell);
  m_textHasBuyNum.number(m_cell.PlayerTicketNum);
}

void TreasureEnterUI::SetCount(uint32_t count) {
  // The lower limit wins if the two cross, so the count can exceed m_most, which Enter then
  // refuses.
  m_buyNum = std::max(m_least, std::min(count, m_most));
  m_textBuyNum.number(m_buyNum);
  m_textCost.number(m_buyNum);
}

void TreasureEnterUI::Enter() {
  if (m_most == 0) return Tip(TextDefine::ID_LABEL_SNATCH_TREASURE_MAX_BUY_NUM);
  // The second test is also needed because FollowCell can lower m_most without touching the chosen
  // count.
  if (!Cost::Money(kTicket, m_buyNum).Check() || m_buyNum > m_most) return;
  SnatchTreasureNetMgr::DuoBaoActInputReq(m_cell.CellID, m_buyNum);
}

}  // namespace TzGame
