/*
 * Offers to unlock the lucky bag of the server merge, showing its price and awards. A click goes
 * through the price's Spend to the unlock request, and the callback of that request raises
 * UnLockMergeServerData.
 */
#include "GameLogic/festival/mergeserver/LuckyBagUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSFuDaiActUnlockReq.h"

namespace TzGame {
namespace {

// It cuts through a row, which shows that there are more.
constexpr float kTallestBag = 560;

}  // namespace

void LuckyBagUI::OnCreate() {
  const MergeServerData& merge = WelfareDataMgr::Instance().MergeServer;
  m_btnClose.click([this] { Close(); });
  // Closing hangs on the event and not on the click, so the window stays open until the unlock is
  // announced.
  AddUIEvent(IWelfareUI::UnLockMergeServerData, [this] { Close(); });
  m_btnGetFuDai.m_textCost.number(merge.UnlockMoney());
  m_btnGetFuDai.m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(merge.UnlockMoneyType()));
  // The price is captured by value at creation and so matches the one shown.
  m_btnGetFuDai.click([price = Cost::Money(merge.UnlockMoneyType(), merge.UnlockMoney())] {
    price.Spend([] { Ask(net::CSFuDaiActUnlockReq{}, [] { IWelfareUI::UnLockMergeServerData(); }); });
  });
  const net::CSBootyAwardList awards = merge.GetUnlockFuDaiAwardList();
  m_cells.fill(*this, m_tfContent, awards.AwardItem, &RewardCell::Fill, m_itemReward);
  // Comes after the cells are filled, as the height depends on them.
  FitToContent(m_scrollAwards, kTallestBag);
}

}  // namespace TzGame
