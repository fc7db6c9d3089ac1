/*
 * Turns the theme event's config, joined by id with the role's progress and purchases, into the
 * claims and gifts that the two pages list. The lists are built anew at each fill, so a change of
 * config or of progress needs no merging. Gifts for money also draw on the shop's data, which the
 * gift page asks for when it is shown.
 */
#include "GameLogic/festival/theme/ThemeActivityPages.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IThemeActUI.h"
#include "GameLogic/festival/theme/ThemeActivityDataMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

constexpr auto kThemeEvent = ResDef::ActivityType::ACTIVITY_TYPE_THEME_ACT;

const ThemeActivityDataMgr& ThemeEvent() { return ThemeActivityDataMgr::Instance(); }

std::vector<Claim> ThemeTasks() {
  if (ThemeEvent().ThemeActCfg() == nullptr) return {};
  // A copy, because sorting must not reorder the stored config.
  auto tasks = ThemeEvent().ThemeActCfg()->TaskCfgList;
  std::ranges::stable_sort(tasks, {}, &net::CSThemeActTaskCfgEntry::TaskID);
  std::vector<Claim> claims;
  for (const auto& task : tasks) {
    // Null until the server has sent progress for this task. The claim is then open, with a
    // progress of 0.
    const net::CSThemeActTaskEntry* own = ThemeEvent().GetThemeActTaskDataEntry(task.TaskID);
    claims.push_back({.title = task.TaskDesc,
                      .awards = task.BootyAwardList,
                      .state = own ? ClaimStateOf(own->CompleteTime != 0, own->HaveDrawn != 0) : ClaimState::Open,
                      .progress = own ? own->Progress : 0,
                      .goal = task.MaxProgress,
                      .showsSurplus = true,
                      .take = [id = task.TaskID] { AskForAwards(net::CSThemeActTaskFinishReq{id}); }});
  }
  return claims;
}

// A gift for money is counted by its GoodID and bought through the shop's charge check. If the
// shop does not know the goods yet, the icon stays empty until a shop change fills the list again.
Gift GiftFor(const net::CSThemeActGiftCfgEntry& pack) {
  const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(pack.GoodID);
  return {.title = pack.GiftName,
          .awards = pack.BootyAwardList,
          .icon = goods != nullptr ? goods->Icon : std::string(),
          .bought = ThemeEvent().TimesGoodsBought(pack.GoodID),
          .limit = static_cast<int>(pack.LimitCnt),
          .count = LimitCount::Bought,
          .money = Tr(TextDefine::ID_LABEL_SHOP_MONEY, GeneralText(pack.SalePrice)),
          .buy = [id = pack.GoodID] { ShopNetMsgMgr::Instance().ChargeCheckReq(id); }};
}

// A gift for game currency is counted by its GiftID, in a map of its own, so the same number in
// GoodID and GiftID does not clash. It carries a cost instead of a money text, and is bought by a
// request of the theme event itself.
Gift GiftFor(const net::CSThemeActConsumeGiftCfgEntry& pack) {
  return {.title = pack.GiftName,
          .awards = pack.BootyAwardList,
          .bought = ThemeEvent().TimesGiftBought(pack.GiftID),
          .limit = static_cast<int>(pack.LimitCnt),
          .count = LimitCount::Bought,
          .cost = Cost::Money(pack.MoneyType, pack.MoneyCnt),
          .buy = [id = pack.GiftID] { AskForAwards(net::CSThemeActBuyConsumeGiftReq{id}); }};
}

// Takes the packs by value, so the sort works on a copy. The type of the pack selects the GiftFor
// overload.
void AddThemeGifts(std::vector<Gift>& gifts, auto packs) {
  std::ranges::stable_sort(packs, {}, [](const auto& pack) { return pack.SortID; });
  for (const auto& pack : packs) gifts.push_back(GiftFor(pack));
}

// Those for money come first.
std::vector<Gift> ThemeGifts() {
  std::vector<Gift> gifts;
  if (const net::CSNotifyThemeActCfg* config = ThemeEvent().ThemeActCfg()) {
    // Each list is sorted by itself, so SortID orders gifts only within their own kind. Money
    // gifts with 1 and 5 and a currency gift with 2 come out as 1, 5, 2.
    AddThemeGifts(gifts, config->GiftCfgList);
    AddThemeGifts(gifts, config->ConsumeGiftCfgList);
  }
  return gifts;
}

}  // namespace

void ThemeActivityTaskPageUI::OnCreate() {
  m_itemBanner->CountDown(kThemeEvent, {.running = TextDefine::ID_LABEL_COMM_ACT_LEFT_TIME});
  // Both events are needed: the config gives the tasks and their goals, the data gives the
  // progress and the claim state.
  live([this] { m_itemList->Fill(ThemeTasks()); }, IThemeActUI::ThemeActDataChange, IThemeActUI::ThemeActCfgChange);
}

void ThemeActivityGiftPageUI::OnCreate() {
  m_itemBanner->CountDown(kThemeEvent, {.running = TextDefine::ID_LABEL_COMM_ACT_LEFT_TIME});
  // AsGiven keeps the order that ThemeGifts has built. The shop event is there for the icons,
  // which come from the shop's goods.
  live([this] { m_itemList->Fill(ThemeGifts(), RowOrder::AsGiven); }, IThemeActUI::ThemeActDataChange,
       IThemeActUI::ThemeActCfgChange, IShopLogicEvent::OnShopDataChange);
}

// The shop has to know the goods that are sold here for money.
void ThemeActivityGiftPageUI::OnPageShowed(int /*oldChildId*/, int /*newChildId*/) {
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

}  // namespace TzGame
