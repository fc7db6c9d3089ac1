/*
 * Runs one page of the turntable: its wheel, boxes, prize list and tip, and the turn from the
 * answer to the prizes. The data events refill the parts, while an answer goes through
 * SetTargetList, which spins the wheel or skips that, to SetAwardUI. The answer waits in
 * m_curTurnResult until its prizes are shown; whoever shows them empties it, so they appear once.
 * Hiding the page ends the spin and shows what is still waiting. OfferOfWheel describes a draw for
 * the buttons and for drawing again.
 */
#include "GameLogic/lottery/wheel/LuckWheelPanelBase.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/common/rewards/CommonAwardUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILuckWheelUI.h"
#include "GameLogic/lottery/common/DrawButton.h"
#include "GameLogic/lottery/common/PrizeNews.h"
#include "GameLogic/lottery/common/WheelBoard.h"
#include "GameLogic/lottery/wheel/LuckWheelDataMgr.h"
#include "GameLogic/lottery/wheel/LuckWheelNetMgr.h"
#include "GameLogic/lottery/wheel/LuckWheelPages.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LotteryTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using enum net::TurnTableType;

constexpr auto kTurntable = ResDef::ActivityType::ACTIVITY_TYPE_TURNTABLE;

const LuckWheelDataMgr& Wheels() { return LuckWheelDataMgr::Instance(); }

std::string BoxIconOf(net::TurnTableType type) {
  return type == TURN_TABLE_TYPE_DAREN ? "icon_rose3" : type == TURN_TABLE_TYPE_CHARGE ? "icon_bx2" : "icon_bx1";
}

// The activity is checked only if no draw is still running.
bool MayTurn(const Delegate<bool()>& isTurning) { return CheckDrawEnded(isTurning()) && CheckActivityOpen(kTurntable); }

// Who has too few turns to draw again sees the wheel, which says what brings more.
bool HasChargeTurns(uint32_t turns) {
  if (Wheels().LeftChargeTurns() >= turns) return true;
  Tip(TextDefine::ID_LABEL_WELFARE_MAX_CNT);
  UISys::Mgr().CloseWindow<CommonAwardUI>();
  return false;
}

}  // namespace

// Without parameters the offer is empty. The closures keep the type, the count and isTurning by
// value, so the offer may outlive this call and be used for drawing again.
DrawOffer OfferOfWheel(net::TurnTableType type, WheelTurns turns, const Delegate<bool()>& isTurning) {
  const net::CSTurnTableParamCfgEntry* params = Wheels().GetCurTurnTableParamCfg(type);
  if (params == nullptr) return {};
  const bool isSingle = turns == WheelTurns::One;
  const uint32_t count = isSingle ? 1 : params->MultyTurnCnt;
  DrawOffer offer = {
      .name = Tr(TextDefine::ID_LABEL_LUCKWHELL_TURN_TIME, count),
      .againName = Tr(TextDefine::ID_LABEL_LUCKWHELL_TURN_TIME_AGAIN, count),
      .money = Cost::Money(params->CostMoneyType, isSingle ? params->CostMoneyCntOnce : params->CostMoneyCntMulty),
      .mayDraw = [isTurning] { return MayTurn(isTurning); },
      .draw = [type, count] { LuckWheelNetMgr::SendTurntableTurnReq(type, count); }};
  offer.activity = kTurntable;
  if (type == TURN_TABLE_TYPE_CHARGE) {
    // Earned turns against those needed, such as 3/10.
    offer.priceText = Format("{0}/{1}", Wheels().LeftChargeTurns(), count);
    // The price of many is a number of earned turns.
    offer.checksPrice = isSingle && Wheels().LeftChargeTurns() == 0;
  } else if (isSingle) {
    // Widened before the addition, so that a late time plus the interval does not overflow. An
    // offer of many turns gets no free time.
    offer.freeFrom = int64_t{Wheels().GetCurTurnTableTurnData(type).LastFreeTime} + params->FreeInterval;
  }
  return offer;
}

void LuckWheelPanelBase::OnCreate() {
  // The wheel is refilled apart from the rest: news about boxes or running activities does not
  // touch its cells.
  AddUIEvent(ILuckWheelUI::ReFreshTableCellData, [this] { SetTurnWheelPanel(); });
  live([this] { FillTurns(); }, ILuckWheelUI::ReFreshTableCellData, ILuckWheelUI::ReFreshBoxData,
       ICommUI::OnRunningActivitiesChg);
  AddUIEvent(ILuckWheelUI::TurntableTurnSucc, [this](const net::CSTurntableTurnRes& answer) { SetTargetList(answer); });
}

void LuckWheelPanelBase::OnPageShowed(int /*oldType*/, int newType) {
  // Set before the two fills, which read the type from this field.
  m_curTurnTableType = static_cast<net::TurnTableType>(newType);
  SetTurnWheelPanel();
  FillTurns();
}

void LuckWheelPanelBase::FillTurns() {
  SetBox();
  SetAwardInfo();
  SetTipInfo();
  RefreshOther();
}

void LuckWheelPanelBase::SetTurnWheelPanel() {
  std::vector<WheelPrize> prizes;
  for (const auto& cell : Wheels().GetCurTableCellList(m_curTurnTableType)) {
    // Keeps the order of the cells, because SetTargetList passes an index into that list as the
    // place to stop.
    prizes.push_back({cell.BootyList, cell.IsFinalReward != 0});
  }
  m_itemWheel->Fill(std::move(prizes));
}

void LuckWheelPanelBase::SetBox() {
  std::vector<RewardBox> boxes;
  for (const auto& box : Wheels().GetCurBoxBootyCfgList(m_curTurnTableType)) {
    // The type is copied, so a box asks for the wheel it was made for even if another page is
    // shown by then.
    const auto take = [type = m_curTurnTableType, turns = box.NeedTurnCnt] {
      if (!CheckActivityOpen(kTurntable, TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END_AWARD)) return;
      LuckWheelNetMgr::SendTableBoxAwardReq(type, turns);
    };
    boxes.push_back({.goal = box.NeedTurnCnt,
                     .awards = box.BootyList,
                     .isTaken = Wheels().GetBoxIsAward(m_curTurnTableType, box.NeedTurnCnt),
                     .icon = BoxIconOf(m_curTurnTableType),
                     .take = take});
  }
  m_itemBoxes->Fill(Wheels().GetCurTurnTableTurnData(m_curTurnTableType).TotalTurnCnt, boxes,
                    {.isOver = !ActivityDataMgr::Instance().IsActivtyOpen(kTurntable)});
}

void LuckWheelPanelBase::SetAwardInfo() {
  std::vector<PrizeNote> notes;
  for (const auto& award : Wheels().GetAwardItemsInfo(m_curTurnTableType)) {
    AddOwnPrize(notes, TextDefine::ID_LABEL_LUCKWHELL_AWARD_RESULT, award);
  }
  m_itemNews->Fill(std::move(notes));
}

void LuckWheelPanelBase::SetTipInfo() {
  const net::CSTurnTableCellEntry* grand = Wheels().GetFinalRewardEntry(m_curTurnTableType);
  const net::CSTurnTableEntry turns = Wheels().GetCurTurnTableTurnData(m_curTurnTableType);
  // Without a final reward to name, or once it has been hit, the tip says that it has been
  // received.
  if (grand == nullptr || grand->BootyList.AwardItem.empty() || turns.IsHitFinalReward != 0) {
    return m_textTip.text(Tr(TextDefine::ID_LABEL_LUCKWHELL_FINAL_REWARD_RECEIVED_TIP));
  }
  const BootyBaseShowData prize = BootyHelper::GetBaseShowData(grand->BootyList.AwardItem[0]);
  // Signed arithmetic lets the difference fall below zero before it is clamped: 100 - 37 gives 63,
  // 100 - 120 gives 0.
  const int64_t turnsToGo = std::max<int64_t>(0, int64_t{grand->MinimumCntMax} - turns.TotalTurnCnt);
  m_textTip.text(Tr(TextDefine::ID_LABEL_LUCKWHELL_FINAL_REWARD_TIP, turnsToGo,
                    UICommonCfg::GetColorText(prize.Quality), prize.ItemName));
}

bool LuckWheelPanelBase::SkipsSpin() const {
  // Null when nothing has been shared; the wheel then spins.
  const bool* skips = ShareData1<bool>();
  return skips != nullptr && *skips;
}

// An unknown hit stops on the first cell, and an answer without any where the last spin did.
void LuckWheelPanelBase::SetTargetList(const net::CSTurntableTurnRes& answer) {
  // An answer for a wheel that is not on display starts no spin here; its prizes are already in
  // the data manager's list.
  if (m_curTurnTableType != answer.TurnTableType) return;
  // Stored before the spin, so that OnHidden can still show the prizes if the page goes away
  // halfway.
  m_curTurnResult = answer;
  if (SkipsSpin()) return SetAwardUI();

  if (!answer.HitCellList.HitCellID.empty()) {
    const auto& cells = Wheels().GetCurTableCellList(m_curTurnTableType);
    const auto hit = std::ranges::find(cells, answer.HitCellList.HitCellID[0], &net::CSTurnTableCellEntry::CellID);
    // The index within the list, not the ID: a hit on the third cell gives 2.
    m_targetIndex = hit != cells.end() ? static_cast<int>(hit - cells.begin()) : 0;
  }
  // Listeners get true here and false when the spin ends or the page is hidden.
  ILuckWheelUI::WheelIsTurning(true);
  m_itemWheel->Spin(m_targetIndex, [this] {
    ILuckWheelUI::WheelIsTurning(false);
    SetAwardUI();
  });
}

void LuckWheelPanelBase::SetAwardUI() {
  if (!m_curTurnResult) return;
  // Takes the result out of the member, so that ShowPrizesUnspun cannot show it again.
  const net::CSBootyAwardList awards = std::exchange(m_curTurnResult, {})->BootyAwardList;
  const bool isMulti = awards.AwardItem.size() > 1;
  const net::CSTurnTableParamCfgEntry* params = Wheels().GetCurTurnTableParamCfg(m_curTurnTableType);
  // One prize after a real spin gets the plain reward window. Several prizes, or a skipped spin,
  // get the window that can offer another draw, provided the parameters are known.
  if (!SkipsSpin() && !isMulti) {
    ICommUI::ShowGetRewardUI(awards, /*bShowExp=*/false);
  } else if (params == nullptr) {
    ShowDrawnPrizes(awards);
  } else {
    const Delegate<bool()> isTurning = {this, [this] { return m_itemWheel->IsTurning(); }};
    DrawOffer again = OfferOfWheel(m_curTurnTableType, isMulti ? WheelTurns::Many : WheelTurns::One, isTurning);
    if (isMulti && m_curTurnTableType == TURN_TABLE_TYPE_CHARGE) {
      // For many turns the offer leaves checksPrice off on this wheel, so the earned turns are
      // checked here, when the player asks to draw again.
      again.mayDraw = [isTurning, price = params->CostMoneyCntMulty] {
        return MayTurn(isTurning) && HasChargeTurns(price);
      };
    }
    ShowDrawnPrizes(awards, again, SkipsSpin() ? AfterAgain::Stay : AfterAgain::Close);
  }
  FillTurns();
}

void LuckWheelPanelBase::OnHidden() {
  // The spin is stopped first and reported as ended, then the waiting prizes are shown. If nothing
  // is waiting, the last call has no effect.
  m_itemWheel->Cancel();
  ILuckWheelUI::WheelIsTurning(false);
  ShowPrizesUnspun();
}

void LuckWheelPanelBase::ShowPrizesUnspun() {
  if (m_curTurnResult) {
    ICommUI::ShowGetRewardUI(std::exchange(m_curTurnResult, {})->BootyAwardList, /*bShowExp=*/false);
  }
}

// FillTurns calls this, so the number follows each refill of the page.
void ChargeWheelPanel::RefreshOther() {
  m_textLeft.text(Tr(TextDefine::ID_LABEL_LUCKWHELL_LEFT_TIME, Wheels().LeftChargeTurns()));
}

}  // namespace TzGame
