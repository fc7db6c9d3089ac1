/*
 * Draws the season pass from XiaKeXingDataMgr and keeps no copy of the rewards' state. Each data
 * change runs RefreshUI, which fills the countdown, the progress and the rows. A row hands its
 * level to two cells, and a cell works out whether its reward is locked, taken, ready or still to
 * come. Claims go out through XiaKeXingNetMsgMgr, and their effect is seen with the next data
 * change.
 */
#include "GameLogic/lottery/xiakexing/XiaKeXingMainUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IXiaKeXingLogic.h"
#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingNetMsgMgr.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

using enum net::XiaKeXingAwardType;

XiaKeXingDataMgr& Pass() { return XiaKeXingDataMgr::Instance(); }

// Nothing in the last minute.
std::string RoundTimeLeft(int secondsLeft) {
  // At 60 seconds the text is empty, at 61 it is shown. The comparison is by value whatever the
  // signs of the types, so a negative rest also gives nothing.
  return std::cmp_greater(secondsLeft, TimeUtil::kSecondsPerMinute) ? ShortTimeLeft(secondsLeft) : std::string();
}

}  // namespace

void XiaKeXingMainUIItem::SetData(const net::CSXiaKeXingConfigEntry& level, net::XiaKeXingAwardType type) {
  const bool isOfToken = type == XIAKEXING_AWARD_LINGPAI;
  const net::CSBootyAwardList& awards = isOfToken ? level.LingPaiBootyList : level.NormalBootyList;
  const bool hasAward = !awards.AwardItem.empty();
  // The flags from here on exclude each other, so at most one of the marks for locked, taken,
  // ready and later is shown. A cell without an award shows none of them.
  const bool isLocked = hasAward && isOfToken && !Pass().HaveBuyXiaKeLing();
  const bool canHave = hasAward && !isLocked;
  const bool isTaken = canHave && Pass().CheckHadGetAward(level.XiaKeLevel, type);
  const bool isReady = canHave && !isTaken && Pass().GetSelfXiaKeXingLv() >= level.XiaKeLevel;

  ShowAward(awards);
  m_itemReward->SetIconGray(isTaken);
  // The rows are recycled, so this cell may have stood for the token before.
  m_goSpecial.show(false);
  m_goVipBorder.show(isOfToken);
  m_goHadGet.show(isTaken);
  m_goCanGet.show(isReady);
  m_goLock.show(isLocked);
  m_goLater.show(canHave && !isTaken && !isReady);
  m_shine.Show(*this, m_tfEffect, isOfToken && hasAward ? CommonEffectID::EffectXiaKeXingIcon : CommonEffectID::None);
  // The awards and the level number are copied, since the click comes long after this call and
  // must not lean on the references. A reward that is not ready opens a preview instead of a
  // claim.
  click([this, awards, isReady, id = level.XiaKeLevel, type] {
    if (isReady) return XiaKeXingNetMsgMgr::ReqGetAward(id, type);
    if (!awards.AwardItem.empty()) PreviewAwards(*this, awards);
  });
}

// Sets the same marks as SetData, because the cell may have shown an ordinary reward before. An
// empty list hides the icon and the name.
void XiaKeXingMainUIItem::SetSpecial() {
  ShowAward({});
  m_goSpecial.show(true);
  m_goVipBorder.show(true);
  m_goHadGet.show(false);
  m_goCanGet.show(false);
  m_goLock.show(false);
  m_goLater.show(false);
  m_goBuy.show(!Pass().HaveBuyXiaKeLing());
  m_goHeld.show(Pass().HaveBuyXiaKeLing());
  m_shine.Clear();
  click([] { IXiaKeXingUI::ShowBuyXiaKeLingUI(); });
}

// Only the first award has room in the cell. The preview gets the whole list.
void XiaKeXingMainUIItem::ShowAward(const net::CSBootyAwardList& awards) {
  m_itemReward.show(!awards.AwardItem.empty());
  m_textName.show(!awards.AwardItem.empty());
  if (awards.AwardItem.empty()) return;
  const net::CSBootyAwardItem& award = awards.AwardItem[0];
  m_itemReward->InitItem(award);
  m_itemReward->ShowNum(AwardCountText(award.AwardItemCnt));
  m_textName.text(BootyHelper::GetBaseShowData(award).ItemName);
}

void XiaKeXingMainUIItemGroup::SetData(const net::CSXiaKeXingConfigEntry& level, ScrollView* view) {
  m_itemLeftReward->SetData(level, XIAKEXING_AWARD_NORMAL);
  // The first level has no token reward of its own to show: its right cell stands for the token.
  if (level.XiaKeLevel == 1) {
    m_itemRightReward->SetSpecial();
  } else {
    m_itemRightReward->SetData(level, XIAKEXING_AWARD_LINGPAI);
    m_itemRightReward->SetScrollRect(view);
  }
  // For a role at level 5, rows 1 to 5 are marked as reached and row 5 alone is lit.
  const bool isCurrent = level.XiaKeLevel == Pass().GetSelfXiaKeXingLv();
  m_goBkgLight.show(isCurrent);
  m_imgLvLight.show(isCurrent);
  m_goReached.show(level.XiaKeLevel <= Pass().GetSelfXiaKeXingLv());
  m_textLv.number(level.XiaKeLevel);
}

void XiaKeXingMainUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_XIAKEXING_TIME_RULE);
  m_btnXiaKeLing.click([] { IXiaKeXingUI::ShowBuyXiaKeLingUI(); });
  m_btnLv.click([this] { m_goTips.show(true); });
  m_btnCloseTips.click([this] { m_goTips.show(false); });
  m_btnGetAll.click([] { XiaKeXingNetMsgMgr::ReqGetAllAward(); });
  live([this] { RefreshUI(); }, IXiaKeXingLogic::OnXiaKeXingDataChange);
}

// m_roundEnd is empty at first and so differs from every end time, even 0: the first refresh
// scrolls. Later ones scroll only when the end time changes, so that a claim does not move the
// list under the player's hand. The rows are filled before the scroll.
void XiaKeXingMainUI::RefreshUI() {
  ShowCountdown(*this, m_itemBanner.m_itemTime.m_textTime, Pass().GetEndTime(), {.format = RoundTimeLeft});
  FillProgress();
  m_levels.fill(*this, m_scrollLevels, Pass().GetXiaKeXingConfigEntries(),
                [this](XiaKeXingMainUIItemGroup& row, const net::CSXiaKeXingConfigEntry& level) {
                  row.SetData(level, m_scrollLevels);
                });
  const int firstToGet = Pass().GetFristCanGet();
  const bool canGet = firstToGet != -1;
  // Each round begins at its own level, also under the player's eyes.
  if (std::exchange(m_roundEnd, Pass().GetEndTime()) != Pass().GetEndTime()) {
    // firstToGet is already an index, while levels count from 1: a role at level 4 with nothing to
    // claim is taken to index 3.
    m_levels.scrollTo(canGet ? static_cast<size_t>(firstToGet) : Pass().GetSelfXiaKeXingLv() - 1);
  }
  m_btnGetAll.interactable(canGet);
  m_btnGetAll.grey(!canGet);
}

void XiaKeXingMainUI::FillProgress() {
  const uint32_t points = Pass().GetXiaKeStma();
  const net::CSXiaKeXingConfigEntry* level = Pass().GetXiaKeXingConfigEntry(Pass().GetSelfXiaKeXingLv());
  const uint32_t needed = level != nullptr ? level->UpNeedStma : 0;
  m_textLv.number(Pass().GetSelfXiaKeXingLv());
  // The last level needs no more points.
  m_textPorgress.text(level != nullptr && needed == 0 ? Tr(TextDefine::ID_LABEL_XIAKEXING_MAX_LV)
                                                      : Tr(TextDefine::ID_LABEL_XIAKEXING_PROGRESS, points, needed));
  // Zero is caught before the division. With 200 points needed, 150 fill three quarters of the
  // bar, and 250 are held at a full one.
  m_imgProgress.fill(needed == 0 ? 1 : std::min(1.f, static_cast<float>(points) / static_cast<float>(needed)));
}

}  // namespace TzGame
