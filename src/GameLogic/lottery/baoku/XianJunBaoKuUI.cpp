/*
 * Shows the treasury as a wheel, two draw buttons, a bar of boxes and the news of great prizes,
 * each filled again on the events of its data. A tap on a draw button runs the offer made by
 * OfferOf, which asks the server. The answer returns as an event to SetTargetList, which turns the
 * wheel, and SetAwardUI then shows the prizes. Until that moment m_curTurnResult holds the answer,
 * so that its prizes are shown once, even if the window goes first.
 */
#include "GameLogic/lottery/baoku/XianJunBaoKuUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/baoku/XianJunBaoKuDataMgr.h"
#include "GameLogic/lottery/baoku/XianJunBaoKuNetMgr.h"
#include "GameLogic/lottery/common/DrawButton.h"
#include "GameLogic/lottery/common/Odds.h"
#include "GameLogic/lottery/common/PrizeNews.h"
#include "GameLogic/lottery/common/WheelBoard.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

const XianJunBaoKuDataMgr& Treasury() { return XianJunBaoKuDataMgr::Instance(); }

// The first award alone decides. The test for an empty list has to come first, since the next one
// reads element 0.
bool IsGoldenPrize(const net::CSBootyAwardList& awards) {
  return !awards.AwardItem.empty() &&
         BootyHelper::GetBaseShowData(awards.AwardItem[0]).Quality == ResDef::ColorQuality::COLOR_GOLD;
}

// 0 for a prize that the wheel doesn't show.
int FieldOf(uint32_t cellId) {
  // Counts places in the order of the map, the same order in which FillWheel adds the prizes. With
  // cells 7, 3 and 9, the id 9 gives field 2. A change of order in one place needs the same change
  // in the other.
  int field = 0;
  for (const auto& [id, cell] : Treasury().Now().cells) {
    if (id == cellId) return std::cmp_less(field, WheelBoard::kFieldCount) ? field : 0;
    ++field;
  }
  return 0;
}

}  // namespace

void XianJunBaoKuUI::OnCreate() {
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  PlayEffect(*this, m_tfTipEffectNode, CommonEffectID::EffectBaoKuUIKuang);
  m_toggleJumpAnim.on(false);
  m_btnTip.click([] { IWelfareUI::ShowXianJunBaoKuRuleUI(); });
  m_btnChange.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_XIANJUN_ACT); });
  AddUIEvent(IWelfareUI::ShowXianJunBaoKuUIBoxTip, [this](const net::CSBootyAwardList& awards, float posX) {
    // `posX` is a position along the bar of boxes, so the bar's own transform turns it into a
    // point in the world.
    PreviewAwards(*this, awards, m_itemBoxes->transform()->PointToWorld({posX, 0, 0}));
  });
  live([this] { FillWheel(); }, IWelfareUI::OnXianJunBaoKuActCfgChange);
  // Listens to both events, because the prices, the free interval and the boxes come with the
  // configuration, and the counts and times with the data.
  live([this] { FillData(); }, IWelfareUI::OnXianJunBaoKuActDataChange, IWelfareUI::OnXianJunBaoKuActCfgChange);
  live([this] { RefreshRecord(); }, IWelfareUI::OnXianJunbaoKuActRecordChange);
  AddUIEvent(IWelfareUI::OnXianJunBaoKuTurnResult,
             [this](const net::CSXianJunActTurnRes& answer) { SetTargetList(answer); });
}

void XianJunBaoKuUI::FillWheel() {
  std::vector<WheelPrize> prizes;
  for (const auto& [id, cell] : Treasury().Now().cells) {
    prizes.push_back({cell.BootyList, IsGoldenPrize(cell.BootyList)});
  }
  m_itemWheel->Fill(std::move(prizes));
}

void XianJunBaoKuUI::FillData() {
  m_textXianYunValue.text(Tr(TextDefine::ID_LABEL_XIANJUNBAOKU_XIANYUN_TEXT, Treasury().Now().xianYunValue));
  ShowTimeLeft(*this, m_itemTime.m_textTime, Treasury().Now().nextWeekTime,
               {.running = TextDefine::ID_LABEL_XIANJUNBAOKU_CUMU_CLEAR_TIME_TEXT});
  m_itemPlayOne->Fill(OfferOf(Turns::One));
  m_itemPlayTen->Fill(OfferOf(Turns::Many));
  FillBoxes();
}

void XianJunBaoKuUI::FillBoxes() {
  std::vector<RewardBox> boxes;
  for (const auto& [turns, box] : Treasury().Now().boxes) {
    // `take` holds its own copy of the number of turns, since it runs on a later tap, when the
    // loop's variable is gone.
    boxes.push_back({.goal = turns,
                     .awards = box.BootyList,
                     .isTaken = Treasury().CheckCumuAwardIsTake(turns),
                     .icon = box.Icon,
                     .take = [turns = turns] { XianJunBaoKuNetMgr::ReqGetXianJunActBoxAward(turns); }});
  }
  const uint32_t turned = Treasury().Now().totalTurnCnt;
  m_itemBoxes->Fill(turned, boxes, {.totalText = Tr(TextDefine::ID_LABEL_XIANJUNBAOKU_WEEK_CUMU_TEXT, turned)});
}

void XianJunBaoKuUI::RefreshRecord() {
  std::vector<PrizeNote> notes;
  for (const auto& record : Treasury().Now().records) {
    AddWinner(notes, TextDefine::ID_LABEL_XIANJUNBAOKU_BIG_AWARD_RECORD_TEXT, record.Name, record.AwardList);
  }
  m_itemNews->Fill(std::move(notes));
}

// The offer is a snapshot of prices and times, which is why FillData makes new ones after each
// change.
DrawOffer XianJunBaoKuUI::OfferOf(Turns turns) {
  const XianJunBaoKuDataMgr::State& now = Treasury().Now();
  const bool isSingle = turns == Turns::One;
  const uint32_t count = isSingle ? 1 : now.multipTurnCnt;
  // Only the single turn has a time from which it is free; the multiple one always has its price.
  // `draw` holds nothing but the count and calls a static method, so it doesn't need this window.
  return {.name = Tr(TextDefine::ID_LABEL_LUCKWHELL_TURN_TIME, count),
          .againName = Tr(TextDefine::ID_LABEL_LUCKWHELL_TURN_TIME_AGAIN, count),
          .money = Cost::Money(now.costMoneyType, isSingle ? now.oneCostMoneyCnt : now.multipCostMoneyCnt),
          .freeFrom = isSingle ? std::optional(Treasury().NextFreeTime()) : std::nullopt,
          .shortensWait = true,
          .freeIsRed = true,
          .mayDraw = {this, [this] { return CheckDrawEnded(m_itemWheel->IsTurning()); }},
          .draw = [count] { XianJunBaoKuNetMgr::ReqXianJunActTurn(count); }};
}

// Static, and fed from the data manager alone, so the rules can be shown while no window of the
// treasury exists.
void XianJunBaoKuUI::ShowRules() {
  std::vector<Odds> odds;
  for (const auto& [id, cell] : Treasury().Now().cells) odds.push_back({cell.BootyList, cell.ShowRate});
  ShowRulesAndOdds(TextDefine::ID_LABEL_XIANJUNBAOKU_UI_HELP_CONTENT, odds);
}

// An unknown hit stops on the first cell, and an answer without any where the last spin did.
void XianJunBaoKuUI::SetTargetList(const net::CSXianJunActTurnRes& answer) {
  // Stored before anything else, because SetAwardUI and OnDestroy take the prizes from here and
  // not from a parameter.
  m_curTurnResult = answer;
  // Skipping the animation leaves m_targetIndex untouched, so it still names the field of the last
  // spin.
  if (m_toggleJumpAnim.on()) return SetAwardUI();
  // Of several hits the first one decides where the wheel stops; the others appear only among the
  // prizes.
  if (!answer.HitCellList.HitCellID.empty()) {
    m_targetIndex = FieldOf(answer.HitCellList.HitCellID[0]);
  }
  m_itemWheel->Spin(m_targetIndex, [this] { SetAwardUI(); });
}

void XianJunBaoKuUI::SetAwardUI() {
  if (!m_curTurnResult) return;
  // Empties the member before any window opens, so that neither a second call nor OnDestroy shows
  // the same prizes again. `awards` is a copy, as the exchanged value ends with this statement.
  const net::CSBootyAwardList awards = std::exchange(m_curTurnResult, {})->BootyAwardList;
  const bool skips = m_toggleJumpAnim.on();
  const bool isMulti = awards.AwardItem.size() > 1;
  // One prize after a full spin gets the plain reward window, without an offer to draw again.
  // Otherwise the window offers another draw: it stays open when the animation is skipped, as
  // there is no spin to watch, and closes when the wheel is to be seen.
  if (!skips && !isMulti) return ICommUI::ShowGetRewardUI(awards, /*bShowExp=*/false);
  ShowDrawnPrizes(awards, OfferOf(isMulti ? Turns::Many : Turns::One), skips ? AfterAgain::Stay : AfterAgain::Close);
}

// The prizes of a spin that nobody sees to its end are shown at once.
void XianJunBaoKuUI::OnDestroy() {
  if (m_curTurnResult) ICommUI::ShowGetRewardUI(m_curTurnResult->BootyAwardList, /*bShowExp=*/false);
}

}  // namespace TzGame
