/*
 * Shows the whole board: a column for each day, the boxes that close the rows, and the great
 * prize. Opening the window marks the activity as seen. New configuration and new progress both
 * lead to Fill, which redraws everything from the shared FullRiceActData. Cells and boxes ask for
 * their own rewards, while the window asks for the great prize and shows the preview for boxes.
 */
#include "GameLogic/welfare/fullrice/FullRiceActUI.h"

#include "Engine/Frame/Log.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IFullRiceUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSRiceFullActCellReq.h"
#include "GameProto/net/RiceFullBoard.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr std::array kRiceDays = {1u, 2u, 3u};

// Not const, unlike the cells' own accessor, because the window marks the board as seen.
FullRiceActData& RiceBoard() { return WelfareDataMgr::Instance().FullRiceActData; }

// The numerals' texts follow each other.
std::string Numeral(uint32_t number) { return Tr(TextDefine::ID_LABEL_ZERO.value + static_cast<int>(number)); }

}  // namespace

void FullRiceDayItem::Fill(uint32_t day) {
  m_textDayNo.text(Tr(TextDefine::ID_LABEL_FULLRICE_ACT_DAY_NO, Numeral(day)));
  m_goToday.show(RiceBoard().CurDay() == day);
  const auto cells = RiceBoard().CellsOfDay(day);
  // A day without cells is only logged; the column is still drawn, empty.
  if (cells.empty()) Engine::Log::Warning(Format("the full rice has no cells for day {0}", day));
  m_cells.fill(*this, m_vlayCells, cells, &FullRiceCellItem::Fill);
  const auto* box = RiceBoard().BoxOfDay(day);
  m_itemBox.show(box != nullptr);
  // The box is filled only when the day has one; otherwise it stays hidden.
  if (box != nullptr) m_itemBox->Fill(*box, TextDefine::ID_LABEL_FULLRICE_ACT_SLOT_TASK);
  // The cells are made after it, and it stands below them.
  m_itemBox->rootObject()->SetSiblingIndex(SIZE_MAX);
}

void FullRiceActUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_FULLRICE_ACT_RULT);
  ShowCurrencies();
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_RICE_FULL_ACT,
                          {.running = TextDefine::ID_LABEL_FULLRICE_ACT_LEFT_TIME});
  m_btnCharge.click([] { IShopUI::ShowQuickBuyUI(); });
  // A box that cannot be taken sends its rewards and position here, and the window opens the
  // preview.
  AddUIEvent(IFullRiceUI::OnClickCellItem,
             [this](const net::CSBootyAwardList& awards, Vector3 position) { PreviewAwards(*this, awards, position); });
  live([this] { Fill(); }, IFullRiceUI::UpdateActCfg, IFullRiceUI::UpdateActData);
  // The mark must come before the event, so that whoever answers it by asking CheckNewActRed
  // already gets false.
  RiceBoard().MarkSeen();
  IFullRiceUI::OnRedStateChange();
}

void FullRiceActUI::Fill() {
  m_textCurDay.text(Tr(TextDefine::ID_LABEL_FULLRICE_CUR_DAY_NO, Numeral(RiceBoard().CurDay())));
  // The days are fixed, not read from the configuration, so three columns stand even before it
  // arrives.
  m_days.fill(*this, m_hlayDays, kRiceDays, &FullRiceDayItem::Fill);
  m_rowBoxes.fill(*this, m_vlayRowBoxes, RiceBoard().RowBoxes(), [](FullRiceTaskItem& cell, const auto& box) {
    cell.Fill(box, TextDefine::ID_LABEL_FULLRICE_ACT_DAY_TASK);
  });
  // The corner goes behind the row boxes in the order of siblings, so it is moved after they are
  // filled.
  m_goCorner->SetSiblingIndex(SIZE_MAX);
  FillBigAward();
}

void FullRiceActUI::FillBigAward() {
  const net::CSRiceFullBaseCfgEntry* prize = RiceBoard().GetBigAwardCellCfg();
  const bool isReady = RiceBoard().CheckCanGetBigAward();
  m_textTotalSlotCnt.text(RiceProgressText(RiceBoard().TotalFinCell(), net::RiceFullBoard::kCells));
  // Without a prize the need is 0, which any total meets, so the text takes the colour for enough.
  m_textTotalChargeCnt.text(RiceProgressText(RiceBoard().TotalCharge(), prize != nullptr ? prize->NeedCharge : 0));
  // Just one of the three shows: the conditions, the button or the received mark. Ready already
  // rules out received.
  m_goConditions.show(!isReady && !RiceBoard().IsGetBigAward());
  m_btnBigAward.show(isReady);
  m_goReceived.show(RiceBoard().IsGetBigAward());
  // The button is hidden by now, since without a prize nothing is ready; only the rewards and the
  // click need the entry.
  if (prize == nullptr) return;
  m_itemBigAwards->Fill(prize->BootyList);
  // The great prize is asked for with the same request as a common cell, by its cell id.
  m_btnBigAward.click([id = prize->CellID] { AskForAwards(net::CSRiceFullActCellReq{.CellID = id}); });
}

}  // namespace TzGame
