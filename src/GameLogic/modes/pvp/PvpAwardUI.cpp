/*
 * Shows the rewards of ranked battles, in one window with three tabs and another for the day. A
 * reward that can be claimed becomes a Claim through a ClaimOf overload, with its state from
 * PvpDataMgr and an action that sends the request. Nothing is marked as taken here: the windows
 * draw again when PvpDataMgr raises PvpAwardDataChange. The rewards of the season's end are only
 * displayed and have no claim.
 */
#include "GameLogic/modes/pvp/PvpAwardUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/modes/pvp/PvpConfigMgr.h"
#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"
#include "GameProto/texts/ModesTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using net::PvpAwardType;
using namespace TextDefine;
using enum PvpAwardUIType;

PvpDataMgr& AwardData() { return PvpDataMgr::Instance(); }

// The action holds its own copy of the number of battles, because the award belongs to a temporary
// list that is gone by the time of a click.
Claim ClaimOf(const PvpDataMgr::SeasonAward& award) {
  return {.title = Tr(ID_LABEL_PVP_TITLE_HUOYUE_ITEM, award.SeasonBattleNum),
          .awards = award.BootyAwardList,
          .state = AwardData().StateOf(award),
          .progress = AwardData().GetCurSeasonBattleNum(),
          .goal = award.SeasonBattleNum,
          .showsSurplus = true,
          .take = [count = award.SeasonBattleNum] {
            PvpNetMsgMgr::Instance().SendPvpGetAwardReq(PvpAwardType::SeasonBattle, count);
          }};
}

Claim ClaimOf(const PvpDataMgr::DivisionAward& award) {
  // A division without a row leaves the title empty, but its reward can still be claimed, as the
  // request needs only the id.
  const ResDef::PvpDivisionConfig* division = PvpConfigMgr::GetPvpDivisionCfgById(static_cast<int>(award.DivisionID));
  return {.title = division ? Tr(ID_LABEL_PVP_TITLE_DUANWEI_ITEM, division->Name) : "",
          .awards = award.BootyAwardList,
          .state = AwardData().StateOf(award),
          .take = [id = award.DivisionID] { PvpNetMsgMgr::Instance().SendPvpGetAwardReq(PvpAwardType::Division, id); }};
}

Claim ClaimOf(const PvpDataMgr::DailyAward& award) {
  const int64_t count = AwardData().GetPvpAwardDailyDataCnt(award);
  // FuncName is itself the pattern: with a count of 2 and a FuncVal of 5, {0} becomes 2 and {1}
  // becomes 5.
  return {.title = Format(award.FuncName, count, award.FuncVal),
          .awards = award.BootyAwardList,
          .state = AwardData().StateOf(award),
          .progress = count,
          .goal = award.FuncVal,
          .showsSurplus = true,
          .hidesProgressWhenTaken = true,
          .take = [counter = static_cast<uint32_t>(award.PvpDailyFuncID), goal = award.FuncVal] {
            // Several rewards can share a counter and differ in their goals, so the request names
            // both.
            PvpNetMsgMgr::Instance().SendPvpGetAwardReq(PvpAwardType::DailyBattle, counter, goal);
          }};
}

std::vector<Claim> ClaimsOf(const auto& awards) {
  std::vector<Claim> claims;
  // The type of the award picks the overload, and the order of the awards is kept.
  for (const auto& award : awards) claims.push_back(ClaimOf(award));
  return claims;
}

}  // namespace

void PvpAwardUI::OnCreate() {
  HideModelsBeneath(*this);
  Pages().BindChildPage<PvpAwardPageUI>(eHuoYueAward, ID_LABEL_PVP_TAB_HUOYUE, "fn_quest");
  Pages().BindChildPage<PvpAwardPageUI>(eDuwanWeiAward, ID_LABEL_PVP_TAB_DUANWEI, "fn_rank");
  Pages().BindChildPage<PvpAwardPageUI>(eSaijiAward, ID_LABEL_PVP_TAB_SAIJI, "it_crown");
  // The tab of the season's end has nothing to collect, so it hides the button. The action is
  // added before ShowTabs chooses the first tab.
  Pages().AddSwitchAction([this](PageId, PageId page) { m_goBtnNode.show(page != PageId(eSaijiAward)); });
  ShowTabs(eHuoYueAward);
  // One request covers both tabs with claims, whichever of them is open.
  m_btnQuickGet.click(
      [] { PvpNetMsgMgr::Instance().PvpAllAwardReq({PvpAwardType::Division, PvpAwardType::SeasonBattle}); });
  live([this] { SetRedNode(); }, IPvpUI::PvpAwardDataChange);
}

void PvpAwardUI::SetRedNode() {
  Pages().SetTabRedNode(eHuoYueAward, AwardData().HuoYueAwardIsNeedRed());
  Pages().SetTabRedNode(eDuwanWeiAward, AwardData().DuanweiAwardIsNeedRed());
  // A single ready reward on either tab is enough to keep the button from going grey.
  m_btnQuickGet.grey(!AwardData().HuoYueAwardIsNeedRed() && !AwardData().DuanweiAwardIsNeedRed());
}

void PvpAwardPageUI::OnCreate() {
  AddUIEvent(IPvpUI::PvpAwardDataChange, [this] { Fill(); });
}

void PvpAwardPageUI::OnPageShowed(int /*oldChildId*/, int newChildId) {
  // Fill branches on this value, so it must be set first. The cast holds because PvpAwardUI binds
  // its pages under the values of this enum.
  m_pvpAwardType = static_cast<PvpAwardUIType>(newChildId);
  m_itemHuoYue.show(m_pvpAwardType == eHuoYueAward);
  m_itemDuanWei.show(m_pvpAwardType == eDuwanWeiAward);
  m_itemSaiji.show(m_pvpAwardType == eSaijiAward);
  m_itemList.show(m_pvpAwardType != eSaijiAward);
  m_scrollSeasonEnd.show(m_pvpAwardType == eSaijiAward);
  Fill();
  // Only a change of tab asks for the first row again; a push calls Fill alone.
  m_itemList->ToStart();
}

void PvpAwardPageUI::Fill() {
  switch (m_pvpAwardType) {
    // PvpDataMgr has already sorted by state and then by what is asked, and AsGiven keeps that
    // order.
    case eHuoYueAward: return m_itemList->Fill(ClaimsOf(AwardData().GetPvpHuoYueAwardcfg()), RowOrder::AsGiven);
    case eDuwanWeiAward: return m_itemList->Fill(ClaimsOf(AwardData().GetPvpDuanWeiAwardcfg()), RowOrder::AsGiven);
    case eSaijiAward:
      return m_pvpAwardItems.fill(*this, m_scrollSeasonEnd.content(), AwardData().GetSaijiAwardcfg(),
                                  &PvpAwardShowPageUIItem::SetValue);
  }
}

void PvpAwardShowPageUIItem::SetValue(const PvpDataMgr::DivisionAward& award) {
  if (const auto* division = PvpConfigMgr::GetPvpDivisionCfgById(static_cast<int>(award.DivisionID))) {
    m_imgDuanwei.sprite(division->Icon);
    m_textName.text(division->Name);
  }
  // The comparison is by value, even where one id is signed and the other is not.
  m_goCurDuanwei.show(std::cmp_equal(award.DivisionID, AwardData().GetCurDivisionID()));
  m_itemAwards->Fill(award.BootyAwardList);
}

void PvpDailyAwardUI::OnCreate() {
  HideModelsBeneath(*this);
  m_itemDialog.m_btnClose.click([this] { Close(); });
  m_btnQuickGet.click([] {
    // Asked again at the click, so a tap with nothing ready sends no request.
    if (AwardData().DailyAwardIsNeedRed()) PvpNetMsgMgr::Instance().PvpAllAwardReq({PvpAwardType::DailyBattle});
  });
  live([this] { Fill(); }, IPvpUI::PvpAwardDataChange);
}

void PvpDailyAwardUI::Fill() {
  m_itemList->Fill(ClaimsOf(AwardData().GetPvpDailyAwardcfg()), RowOrder::AsGiven);
  m_btnQuickGet.grey(!AwardData().DailyAwardIsNeedRed());
}

}  // namespace TzGame
