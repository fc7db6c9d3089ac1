/*
 * Draws one row for each configured day, with its ordinary rewards, its bag rewards and one
 * button. All of it is worked out from MergeServerData while filling, and the page fills again
 * when the data or the unlock event is raised. The button's text, its look and its action come
 * from separate helpers that read the same day and state, so a change to one of them has to be
 * matched in the others.
 */
#include "GameLogic/festival/mergeserver/MergeServerUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/mergeserver/LuckyBagUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSFuDaiActAwardReq.h"
#include "GameProto/net/FUDAI_ACT_STATE.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

using net::FUDAI_ACT_STATE;
using enum FUDAI_ACT_STATE;

const MergeServerData& Merge() { return WelfareDataMgr::Instance().MergeServer; }

void ShowLuckyBag() { UISys::Mgr().ShowWindow<LuckyBagUI>(); }

bool IsAhead(uint32_t day) { return std::cmp_less(Merge().MergeServerDay(), day); }

// In AWARD the day can be claimed with or without the bag. In AWARD_CONTINUE only the bag's part
// is left, so the bag has to be unlocked first.
bool CanClaim(FUDAI_ACT_STATE state) {
  return state == FUDAI_ACT_STATE_AWARD || (state == FUDAI_ACT_STATE_AWARD_CONTINUE && Merge().IsUnlocked());
}

TextId ButtonTextOf(uint32_t day, FUDAI_ACT_STATE state) {
  using namespace TextDefine;
  switch (state) {
    // On day 3, day 5 reads as undone, while day 2 in state NONE offers to go on, which opens the
    // bag window.
    case FUDAI_ACT_STATE_NONE: return IsAhead(day) ? ID_LABEL_ACHIEVE_UNDONE : ID_LABEL_CONTINUE;
    case FUDAI_ACT_STATE_AWARD:
      // Day 2 in state AWARD gets the ordinary claim text on day 2 itself, and the other one from
      // day 3 on.
      return std::cmp_greater(Merge().MergeServerDay(), day) ? ID_LABEL_MERGESERVER_BU_LING : ID_LABEL_ACHIEVE_GET;
    case FUDAI_ACT_STATE_AWARD_CONTINUE: return ID_LABEL_CONTINUE;
    default: return ID_LABEL_FB_ALREADY_GET;
  }
}

void TakeDay(uint32_t day, FUDAI_ACT_STATE state) {
  if (CanClaim(state)) {
    AskForAwards(net::CSFuDaiActAwardReq{static_cast<uint8_t>(day)});
  } else if (state == FUDAI_ACT_STATE_NONE && IsAhead(day)) {
    Tip(TextDefine::ID_LABEL_GUAJI_CAN_NOT_GET_REWARD);
  } else {
    // What is left are days already reached in state NONE, and days whose bag part waits for the
    // unlock. Claimed days do not come here, as their button is hidden.
    ShowLuckyBag();
  }
}

// This leans on the order of the enum: from AWARD_CONTINUE on, the ordinary reward has been taken.
MergeAward::Mark DayMark(FUDAI_ACT_STATE state) {
  if (state == FUDAI_ACT_STATE_AWARD) return MergeAward::Mark::CanGet;
  return state >= FUDAI_ACT_STATE_AWARD_CONTINUE ? MergeAward::Mark::Taken : MergeAward::Mark::None;
}

// The order of the tests matters. A claimed bag shows as taken whatever the lock says, and the
// lock hides all other states. In state AWARD with the bag unlocked, both strips of the row are
// marked as ready.
MergeAward::Mark BagMark(FUDAI_ACT_STATE state) {
  if (state == FUDAI_ACT_STATE_AWARDED) return MergeAward::Mark::Taken;
  if (!Merge().IsUnlocked()) return MergeAward::Mark::Locked;
  return state == FUDAI_ACT_STATE_NONE ? MergeAward::Mark::None : MergeAward::Mark::CanGet;
}

}  // namespace

void MergeAward::Fill(const net::CSBootyAwardItem& award, Mark mark) {
  m_itemPrize.as<RewardCell>().Fill(award);
  // All three marks are set on each call, so filling a cell again clears its earlier mark, and
  // None shows no mark.
  m_goGot.show(mark == Mark::Taken);
  m_goCanGet.show(mark == Mark::CanGet);
  m_goLock.show(mark == Mark::Locked);
}

void MergeDayRow::Fill(const MergeServerData::Day& day) {
  const FUDAI_ACT_STATE state = Merge().GetMergeServerStateByDay(day.Day);
  const bool isAllTaken = state >= FUDAI_ACT_STATE_AWARDED;
  const bool isReady = CanClaim(state);
  ObjectHandle(rootObject()).sprite(isReady ? "card_on" : "card");
  m_imgFlag.sprite(isAllTaken ? "flag_taken" : isReady ? "flag_ready" : "flag_open");
  m_textDay.text(
      Tr(TextDefine::ID_LABEL_MERGESERVER_DAY, TextConfigMgr::Instance().NumberToChinese(static_cast<int>(day.Day))));

  m_dayAwards.fill(*this, m_tfAwardNode, day.NormalBooty.AwardItem,
                   [mark = DayMark(state)](MergeAward& cell, const auto& award) { cell.Fill(award, mark); });
  m_bagAwards.fill(*this, m_tfFuDaiAwardNode, day.FuDaiBooty.AwardItem,
                   [mark = BagMark(state)](MergeAward& cell, const auto& award) { cell.Fill(award, mark); });

  m_goGot.show(isAllTaken);
  m_btnGet.show(!isAllTaken);
  m_btnGet.sprite(isReady ? "ty_btn02_green" : "ty_btn02_orange");
  // Grey on just those days for which TakeDay answers with a tip instead of a claim or the bag
  // window.
  m_btnGet.grey(state == FUDAI_ACT_STATE_NONE && IsAhead(day.Day));
  m_textGet.text(Tr(ButtonTextOf(day.Day, state)));
  // The number and the state are copied into the handler, so a click acts on what the row showed
  // when it was filled.
  m_btnGet.click([number = day.Day, state] { TakeDay(number, state); });
}

void MergeServerUI::OnCreate() {
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_MERGESERVER);
  m_btnRule.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_WELFARE_RULE_CONTENT_MERGE_SERVER)); });
  m_btnFudai.click(ShowLuckyBag);
  PlayEffect(*this, m_tfFuDaiEffect, CommonEffectID::EffectMergeServerFuDai);
  live([this] { Fill(); }, IWelfareUI::UpdataMergeServerData, IWelfareUI::UnLockMergeServerData);
}

void MergeServerUI::Fill() {
  const auto& days = Merge().GetMergeServerActCfgDic();
  std::vector<MergeServerData::Day> rows;
  // The map yields pairs of number and day, but a row is filled from the day alone. The map's
  // order is kept.
  for (const auto& [number, day] : days) rows.push_back(day);
  m_rows.fill(*this, m_tfRows, rows, &MergeDayRow::Fill);
  m_btnFudai.show(!Merge().IsUnlocked());
  m_goUnlock.show(Merge().IsUnlocked());
}

}  // namespace TzGame
