/*
 * Draws the cave's grid of cells and the counters around it, and turns taps into requests to the
 * server. On a data change the window's Fill hands the cell ids to the items, and an item looks up
 * its own state through CaveHunt(), so what is drawn follows that shared data. Taps change nothing
 * locally: they send a request or raise an event that opens another window. A round moves from
 * sealed cells, through choosing the final prize and opening cells, to the found final prize,
 * whose cell leads to the next round.
 */
#include "GameLogic/lottery/dongfu/DongFuXunBaoUI.h"

#include <numeric>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IDongFuXunBaoUI.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LotteryTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr auto kCaveActivity = ResDef::ActivityType::ACTIVITY_TYPE_CAVE_TREASURE;
constexpr uint32_t kGoalWithoutRewards = 200;

// The next reward for openings, or the last.
uint32_t GetOpenGiftTaskTimes(uint32_t openings) {
  // This takes the first count above the openings in list order, which is the nearest goal only if
  // the list ascends. With rewards at 10, 30 and 60, 30 openings give 60, since an equal count is
  // already reached, and 75 openings give 60 as well.
  const auto& rewards = CaveHunt().CsNotifDongFuXunBaoCfg().OpenCntCfgList;
  if (rewards.empty()) return kGoalWithoutRewards;
  for (const auto& reward : rewards) {
    if (reward.OpenCnt > openings) return reward.OpenCnt;
  }
  return rewards[rewards.size() - 1].OpenCnt;
}

}  // namespace

void DongFuXunBaoItem::OnCreate() {
  m_btnClick.click([this] { OnTap(); });
  // The breaking of the seals comes by its own event, apart from the refill that calls SetValue.
  AddUIEvent(IDongFuXunBaoUI::RefereshRewardList, [this](bool isPlayed) { RefreshBombEffect(isPlayed); });
}

// Until the final prize is chosen, all cells are sealed.
void DongFuXunBaoItem::SetValue(int cellId) {
  m_cellId = cellId;
  const bool isSealed = CaveHunt().Data().FinalPoolID == 0;
  // The lookup is skipped while the cells are sealed, so entries in the data cannot show a cell as
  // open before a final prize is chosen.
  const net::CSCaveTreasurePoolDataEntry* opened = isSealed ? nullptr : CaveHunt().FindOpenedCell(cellId);
  m_goEffect.show(isSealed);
  m_goNotOpen.show(!isSealed && opened == nullptr);
  m_goOpenBg.show(opened != nullptr);
  // An opened cell with an ordinary prize loses its button, while the one with the final prize
  // keeps it as the way to the next round. Sealed cells keep theirs too, but OnTap ignores it.
  m_btnClick.show(opened == nullptr || opened->IsFianlPrize == 1);
  // Cells are filled again on later changes, so what an earlier fill may have shown is hidden
  // first and ShowOpened brings back what still applies.
  m_itemReward.show(false);
  m_rectEffect.show(false);
  if (opened != nullptr) ShowOpened(*opened);
}

void DongFuXunBaoItem::ShowOpened(const net::CSCaveTreasurePoolDataEntry& cell) {
  const bool isWayDown = cell.IsFianlPrize == 1;
  // The cell of the final prize shows the way down instead of an award, so its award is not even
  // looked up. A null award leaves the reward hidden.
  const net::CSBootyAwardItem* award = isWayDown ? nullptr : CaveHunt().AwardOf(cell);
  m_itemReward.show(award != nullptr);
  if (award != nullptr) m_itemReward.as<RewardCell>().Fill(*award);
  m_rectEffect.show(isWayDown);
  // Fill runs again on data changes, and without this check a further effect would be made on each
  // pass.
  if (isWayDown && !m_wayDown) {
    m_wayDown = PlayEffect(*this, m_rectEffect, CommonEffectID::EffectDongFuXunBaoEnterNextTurning);
  }
}

// The seals break when a round gets its first final prize.
void DongFuXunBaoItem::RefreshBombEffect(bool isPlayed) {
  // Once a cell has been opened, or the last final prize has an id other than 0, the seals are
  // already gone and the event is ignored.
  if (!CaveHunt().Data().PoolDataList.empty() || CaveHunt().LastFinalPoolId() != 0) return;
  m_goNotOpen.show(true);
  m_goBombEffect.show(isPlayed);
}

void DongFuXunBaoItem::OnTap() const {
  // The state is read at the tap and not kept from the last fill, so the request fits the current
  // data. A cell that is not open asks to be opened, the final prize asks for the next round, and
  // another opened cell sends nothing.
  if (CaveHunt().Data().FinalPoolID == 0) return;
  const net::CSCaveTreasurePoolDataEntry* opened = CaveHunt().FindOpenedCell(m_cellId);
  if (opened == nullptr) return DongFuXunBaoNetMgr::DongFuXunBaoOpenPrizeReq(static_cast<uint32_t>(m_cellId));
  if (opened->IsFianlPrize == 1) DongFuXunBaoNetMgr::DongFuXunBaoEnterNextRountReq();
}

void DongFuXunBaoUI::OnCreate() {
  BindButtons();
  // The price per opening is written here and not in Fill, so it stays as it was when the window
  // was made.
  m_textConsumePerOpen.text(
      Tr(TextDefine::ID_LABEL_DONFXUNBAO_COMSUMPTION_PER_OPEN, CaveHunt().CsNotifDongFuXunBaoCfg().ItemCnt));
  ShowTimeLeft(*this, m_itemTime, kCaveActivity, {.running = TextDefine::ID_LABEL_SEVEN_DAY_LEFT_TIME_TEXT});
  live([this] { Fill(); }, IDongFuXunBaoUI::DongFuXunBaoDataChange);
  // Opening the window counts as having seen the news, and the server is asked to clear the red
  // point only if there is one.
  if (CaveHunt().HasRedNode()) EquipNetMgr::Instance().ClearRedNodeReq(net::RedNodeType::RedNodeTypeCaveTreasure, 0);
}

void DongFuXunBaoUI::BindButtons() {
  m_btnRule.show(true);
  // Who has opened it in time can read the rules after the end, too.
  m_btnRule.click([wasOpen = ActivityDataMgr::Instance().IsActivtyOpen(kCaveActivity)] {
    if (!wasOpen) return Tip(TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_FINISH);
    IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_DONFXUNBAO_OPEN_RULE));
  });
  m_btnTimesReward.click([] { IDongFuXunBaoUI::ShowDongFuXunBaoTimesGiftUI(); });
  m_btnProp.click([] { IDongFuXunBaoUI::ShowDongFuXunBaoBuyGiftUI(); });
  m_btnFindGiftBag.click([] { IDongFuXunBaoUI::ShowDongFuXunBaoBuyGiftUI(); });
  m_btnGetMore.click([] { IDongFuXunBaoUI::ShowDongFuXunBaoGetGiftUI(); });
  m_btnRewardPreview.click([] { IDongFuXunBaoUI::ShowDongFuXunBaoAwardPreViewUI(); });
  m_btnSelectGift.click([] {
    // Once the final prize has been found, it can no longer be changed in this round.
    if (!CaveHunt().HasFinalPrizeCome()) IDongFuXunBaoUI::ShowDongFuXunBaoFinalAwardChooseUI();
  });
}

void DongFuXunBaoUI::Fill() {
  // There is one cell more than the pool has entries, and ids count from 0: 8 entries give the
  // cells 0 to 8.
  std::vector<int> cellIds(CaveHunt().CsNotifDongFuXunBaoCfg().PoolCfgList.size() + 1);
  std::iota(cellIds.begin(), cellIds.end(), 0);
  m_cells.fill(*this, m_tfRewardsContent, cellIds, &DongFuXunBaoItem::SetValue);

  m_textPropCount.text(Tr(TextDefine::ID_LABEL_DONFXUNBAO_LEFT_OPEN_TIMES, CaveHunt().Data().ItemCnt));
  m_textTurningTimes.text(Tr(TextDefine::ID_LABEL_DONFXUNBAO_TURNING_TIMES, CaveHunt().Data().Round));
  bool isAnyTabRed = false;
  for (const auto& tab : CaveHunt().CsNotifDongFuXunBaoCfg().TabCfgList)
    isAnyTabRed |= CaveHunt().CheckTabRedPoint(tab.TabID);
  m_btnFindGiftBag.m_goRed.show(isAnyTabRed);
  FillOpenings();
  FillFinalPrize();
}

void DongFuXunBaoUI::FillOpenings() {
  const uint32_t openings = CaveHunt().Data().OpenCnt;
  const uint32_t goal = GetOpenGiftTaskTimes(openings);
  m_textOpenGiftTimes.text(Tr(TextDefine::ID_LABEL_DONFXUNBAO_OPEN_GIFT_TIMES, openings));
  // A goal of 0 would divide by zero, so it counts as full. Past the last reward the ratio exceeds
  // 1: 75 openings with a goal of 60 give 1.25, and the text reads 75/60.
  m_itemProgress.m_imgFill.fill(goal == 0 ? 1 : static_cast<float>(openings) / static_cast<float>(goal));
  m_itemProgress.m_textProgress.text(Format("{0}/{1}", openings, goal));
}

void DongFuXunBaoUI::FillFinalPrize() {
  const bool hasCome = CaveHunt().HasFinalPrizeCome();
  // A prize that has been found is treated like none, so the empty slot returns, but without the
  // hint to choose. Before that the hint stays visible even beside a chosen prize.
  const net::CSBootyAwardItem* prize = hasCome ? nullptr : CaveHunt().GetCSBootyAwardByPoolID();
  m_imgSelectGift.show(prize == nullptr);
  m_goFianlReward.show(prize != nullptr);
  m_goChooseHint.show(!hasCome);
  if (prize == nullptr) return;
  m_goFianlReward.as<RewardItem>().InitItem(*prize);
  m_goFianlReward.as<RewardItem>().ShowNum(AwardCountText(prize->AwardItemCnt));
}

}  // namespace TzGame
