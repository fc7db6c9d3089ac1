/*
 * Turns the cave hunt's gifts, tasks and opening rewards into rows for three windows. Each row is
 * built from a configured entry together with its state in the data manager, and carries the
 * request that buys or claims it. A request does not touch the rows; the windows are filled again
 * when the state changes. Gifts and tasks share one mixed list, since a task can be either a
 * purchase or a claim.
 */
#include "GameLogic/lottery/dongfu/DongFuXunBaoOffers.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IDongFuXunBaoUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoNetMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

using CaveOffer = std::variant<Gift, Claim>;

// Its id is that of the goods.
Gift CaveGiftOf(const net::CSCaveTreasureGiftCfgEntry& offer) {
  // Title, awards and limit come from the cave hunt's configuration, the icon and the shown prices
  // from the shop's goods of the same id.
  Gift gift = {.title = offer.GiftName,
               .awards = offer.BootyAwardList,
               .bought = static_cast<int>(CaveHunt().BoughtGiftCount(offer.GiftID)),
               .limit = static_cast<int>(offer.LimitCnt),
               .count = LimitCount::Bought};
  // May be null, and then the row goes without an icon and shows the plain sale price.
  const auto* goods = ShopDataMgr::Instance().GetGoodInfo(offer.GiftID);
  if (goods != nullptr) gift.icon = goods->Icon;
  const auto price = static_cast<int>(offer.SalePrice);
  gift.money = goods != nullptr ? MoneyPriceText(price, goods->ShowPrice1, goods->ShowPrice2)
                                : Tr(TextDefine::ID_LABEL_SHOP_MONEY, price);
  // A price leads to the shop's charge check. A gift for nothing is asked for through the
  // celebration's request instead.
  if (price != 0) {
    // The id is captured by value, because the row outlives the reference to the entry.
    gift.buy = [id = offer.GiftID] { ShopNetMsgMgr::Instance().ChargeCheckReq(id); };
  } else {
    gift.buy = [id = offer.GiftID] { ImmortalCelebrationNetMgr::SendImmortalCelebrationBuyGiftReq(id); };
  }
  return gift;
}

// With a currency the task is a purchase. Both kinds have one request.
CaveOffer CaveTaskOf(const net::CSCaveTreasureTaskCfgEntry& task) {
  // Also works for a task that has no state yet, which then counts as nothing bought and nothing
  // drawn.
  const net::CSCaveTreasureTaskDataEntry state = CaveHunt().GetTaskDataById(task.TaskID);
  const auto finish = [id = task.TaskID] { DongFuXunBaoNetMgr::DongFuXunBaoTaskFinishReq(id); };
  if (task.BuyCurType != 0) {
    return Gift{.title = task.TaskDesc,
                .awards = task.BootyAwardList,
                .bought = static_cast<int>(state.BuyCnt),
                .limit = static_cast<int>(task.BuyLimitCnt),
                .count = LimitCount::Bought,
                .cost = Cost::Money(static_cast<ResDef::CurrencyType>(task.BuyCurType), task.BuyCurCnt),
                .checksCost = false,
                .buy = finish};
  }
  // Capped for the title only: 7 of 5 reads as 5 of 5. The claim state below compares the uncapped
  // progress.
  const int64_t progress = std::min<int64_t>(state.Progress, task.MaxProgress);
  return Claim{.title = TitleWithProgress(task.TaskDesc, progress, task.MaxProgress),
               .awards = task.BootyAwardList,
               .state = ClaimStateOf(std::cmp_greater_equal(state.Progress, task.MaxProgress), state.HaveDrawn != 0),
               .take = finish};
}

}  // namespace

void DongFuXunBaoBuyGiftUI::OnCreate() {
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_CAVE_TREASURE);
  // Asks for the shop's goods, on which icons and price texts depend. The tabs therefore listen
  // for the shop's change as well as the cave hunt's.
  ShopDataMgr::Instance().UpdateDataFromSrv();
  ShowOfferTabs(CaveHunt().CsNotifDongFuXunBaoCfg().TabCfgList, IDongFuXunBaoUI::DongFuXunBaoDataChange,
                IShopLogicEvent::OnShopDataChange);
}

// Gifts come before tasks, each in the order of the configuration.
void DongFuXunBaoBuyGiftUI::FillTab(int tabId) {
  std::vector<CaveOffer> rows;
  for (const auto& offer : CaveHunt().CsNotifDongFuXunBaoCfg().GiftCfgList) {
    if (offer.TabID == tabId) rows.emplace_back(CaveGiftOf(offer));
  }
  for (const auto& task : CaveHunt().CsNotifDongFuXunBaoCfg().TaskCfgList) {
    if (task.TabID == tabId) rows.push_back(CaveTaskOf(task));
  }
  m_itemList->FillMixed(rows);
}

// Only tasks count here, so a gift that costs nothing does not mark its tab.
bool DongFuXunBaoBuyGiftUI::IsTabRed(int tabId) const { return CaveHunt().CheckTabRedPoint(tabId); }

void DongFuXunBaoGetGiftUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  live([this] { Fill(); }, IDongFuXunBaoUI::DongFuXunBaoDataChange);
}

void DongFuXunBaoGetGiftUI::Fill() {
  std::vector<CaveOffer> rows;
  // Takes the tasks of all tabs, purchases included.
  for (const auto& task : CaveHunt().CsNotifDongFuXunBaoCfg().TaskCfgList) rows.push_back(CaveTaskOf(task));
  m_itemList->FillMixed(rows);
}

void DongFuXunBaoTimesGiftUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnReceiveAll.click([] {
    // Asked again at the click, so that no request goes out when there is nothing to claim.
    if (CaveHunt().CanClaimAnyOpenCount()) DongFuXunBaoNetMgr::ClaimAllOpenCountAwards();
  });
  live([this] { Fill(); }, IDongFuXunBaoUI::DongFuXunBaoDataChange);
}

void DongFuXunBaoTimesGiftUI::Fill() {
  m_btnReceiveAll.grey(!CaveHunt().CanClaimAnyOpenCount());
  const uint32_t openings = CaveHunt().Data().OpenCnt;
  // A copy, because the sort must not reorder the configuration that the manager holds.
  auto rewards = CaveHunt().CsNotifDongFuXunBaoCfg().OpenCntCfgList;
  std::ranges::stable_sort(rewards, {}, &net::CSCaveTreasureOpenCntCfgEntry::OpenCnt);
  std::vector<Claim> claims;
  for (const auto& reward : rewards) {
    // With 25 openings, the reward for 20 counts as reached and the one for 30 does not. The
    // button of a row claims its own threshold alone.
    claims.push_back({.title = Tr(TextDefine::ID_LABEL_DONFXUNBAO_OPEN_GIFT_TIMES, reward.OpenCnt),
                      .awards = reward.BootyList,
                      .state = ClaimStateOf(openings >= reward.OpenCnt, CaveHunt().IsOpenCountClaimed(reward.OpenCnt)),
                      .take = [count = reward.OpenCnt] { DongFuXunBaoNetMgr::DongFuXunBaoOpenCountAwardReq(count); }});
  }
  // Rows come in ascending order of openings, except that those already taken move to the end.
  m_itemList->Fill(claims, RowOrder::TakenLast);
}

}  // namespace TzGame
