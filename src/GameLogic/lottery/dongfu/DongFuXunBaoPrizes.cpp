/*
 * Shows the prizes of the cave hunt in two windows: one to choose the final prize, one to preview
 * the pools with their chances. In the first, a click only marks a prize inside the window, and
 * confirming sends the choice. The second is filled once at creation and does not follow later
 * changes.
 */
#include "GameLogic/lottery/dongfu/DongFuXunBaoPrizes.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoNetMgr.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {

void FinalRewardItem::SetValue(const net::CSCaveTreasurePoolCfgEntry& prize, bool isChosen,
                               const Delegate<void()>& pick) {
  // A prize for round 3 is locked in round 2 and opens once round 3 is reached.
  const bool isLocked = CaveHunt().Data().Round < prize.Round;
  // Being chosen outweighs being locked for the background, while the lock is shown in either
  // case.
  ObjectHandle(rootObject()).sprite(isChosen ? "card_on" : isLocked ? "well" : "card");
  m_imgSelected.show(isChosen);
  m_imgLock.show(isLocked);
  m_textTurningTimes.text(Tr(TextDefine::ID_LABEL_DONFXUNBAO_TURNING_REAWRD, prize.Round));
  const auto& awards = prize.BootyAwardList.AwardItem;
  m_itemReward.show(!awards.empty());
  if (!awards.empty()) {
    m_itemReward->InitItem(awards[0]);
    m_itemReward->ActiveName(true);
    m_itemReward->SetIconGray(isLocked);
  }
  // The handler keeps its own copy of the awards, as it runs long after this call.
  m_btnShowDetail.click([this, list = prize.BootyAwardList] { PreviewAwards(*this, list); });
  click([isLocked, pick] {
    if (!isLocked) pick();
  });
}

void DongFuXunBaoFinalAwardChooseUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnCancel.click([this] { Close(); });
  m_btnConfirm.click([this] { Confirm(); });
  Fill();
}

void DongFuXunBaoFinalAwardChooseUI::Fill() {
  // A pick made in this window outweighs the choice in force. Zero means that nothing has been
  // picked here.
  const uint32_t marked = m_chosenId != 0 ? m_chosenId : CaveHunt().Data().FinalPoolID;
  m_prizes.fill(*this, m_gridAward, CaveHunt().CsNotifDongFuXunBaoCfg().FinalPrizeCfgList,
                [this, marked](FinalRewardItem& cell, const net::CSCaveTreasurePoolCfgEntry& prize) {
                  cell.SetValue(prize, prize.PoolID == marked, {this, [this, id = prize.PoolID] {
                                                                  m_chosenId = id;
                                                                  // Fills all cells again, which moves the mark from
                                                                  // the old prize to the new one.
                                                                  Fill();
                                                                }});
                });
}

// Without a pick the server says that there is none.
void DongFuXunBaoFinalAwardChooseUI::Confirm() {
  // Stores the prize in force before the request, since the state may name the new one as soon as
  // the server has answered.
  CaveHunt().RememberFinalPool();
  DongFuXunBaoNetMgr::DongFuXunBaoSelectFinalReq(m_chosenId);
  Close();
}

// Serves ordinary pools and the final prize alike. Once the final prize has come, every pool turns
// grey.
void PreviewRewardItem::SetValue(const net::CSCaveTreasurePoolCfgEntry& pool) {
  const bool isReceived = CaveHunt().IsRewardReceived(pool.PoolID);
  m_itemReward.show(!pool.BootyAwardList.AwardItem.empty());
  if (!pool.BootyAwardList.AwardItem.empty()) m_itemReward.as<RewardCell>().Fill(pool.BootyAwardList.AwardItem[0]);
  m_itemReward.grey(isReceived);
  m_goIsReceived.show(isReceived);
  m_textChooseChance.text(pool.Probability + "%");
}

void DongFuXunBaoAwardPreViewUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_pools.fill(*this, m_gridPools, CaveHunt().CsNotifDongFuXunBaoCfg().PoolCfgList, &PreviewRewardItem::SetValue);

  // Null when no configured final prize has the chosen id; the window then shows the hint in place
  // of the prize.
  const net::CSCaveTreasurePoolCfgEntry* final =
      CaveHunt().GetCaveTreasurePoolCfgEntryByPoolID(CaveHunt().Data().FinalPoolID);
  m_goSelect.show(final == nullptr);
  m_itemFinal.show(final != nullptr);
  if (final != nullptr) m_itemFinal.as<PreviewRewardItem>().SetValue(*final);
}

}  // namespace TzGame
