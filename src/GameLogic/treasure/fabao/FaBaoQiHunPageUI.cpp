/*
 * Draws the page for spirit wishes and sends those wishes to the server. OnCreate wires the two
 * buttons to Wish and ties Fill to the events for spirit data and equipment, so the bag, prices,
 * countdown and red dots are redrawn from the current role's data. Wish decides between asking the
 * server and opening the shop's purchase window. The server's answer is used here just to show the
 * rewards; the bag is redrawn through the event.
 */
#include "GameLogic/treasure/fabao/FaBaoQiHunPageUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/fabao/FabaoHunLingTipsUI.h"
#include "GameProto/ResDef/FaBaoSpiritWishConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/FaBaoSpiritBag.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using net::FaBaoWish;

constexpr size_t kFewestBagPlaces = 15;

const ResDef::FaBaoSpiritWishConfig* WishRow(FaBaoWish wishType) {
  return Table<ResDef::FaBaoSpiritWishConfig>().Get(wishType);
}

void Wish(FaBaoWish wishType) {
  const auto request = [wishType] {
    Ask(net::CSFaBaoSpiritWishReq{static_cast<int32_t>(wishType)},
        [](const auto& answer) { ICommUI::ShowGetRewardUI(answer.BootyAwardList, /*bShowExp=*/false); });
  };
  // The free wish is tested before the config row and the held items, so it goes out even when the
  // player has none of the item. Ten wishes are never free.
  if (wishType == FaBaoWish::One && CurrentRole()->FaBaoData().CheckQiHunIsFree()) return request();
  const auto* wish = WishRow(wishType);
  if (wish == nullptr) return;
  if (ActorHelper::CheckItemEnough(wish->WishItemID, static_cast<uint32_t>(wish->WishItemCount))) return request();
  const QuickBuyItemData* offer = ShopDataMgr::Instance().GetQuickBuyItemData(wish->WishItemID);
  // Too few items lead to the purchase window instead of a request. Without a quick-buy offer for
  // the item, the limit passed on is 0.
  IShopUI::ShowShopNewBuyGoddsUIById(static_cast<int>(wish->WishItemID), offer != nullptr ? offer->m_limitCnt : 0);
}

}  // namespace

void FaBaoQiHunPageUI::OnCreate() {
  m_btnOneBuy.click([] { Wish(FaBaoWish::One); });
  m_btnTenBuy.click([] { Wish(FaBaoWish::Ten); });
  live([this] { Fill(); }, IFaBaoUI::UpdateFaBaoHunLingData, IActorLogicEvent::OnMainPlayerEquipChange);
}

void FaBaoQiHunPageUI::Fill() {
  if (!CurrentRole()) return;
  FillBag();
  FillWishes();
}

void FaBaoQiHunPageUI::FillBag() {
  const FaBaoData& data = CurrentRole()->FaBaoData();
  m_textBagNum.text(Format("{0}/{1}", data.GetHunLingShowCnt(), net::FaBaoSpiritBag::kCapacity));
  std::vector<net::CSFaBaoSpiritEntry> spirits = data.GetFaBaoHunLingBagData();
  // The list is a local copy, so padding it leaves the role's data alone. With 4 spirits it grows
  // to 15 entries, 11 of them blank; with 20 it stays at 20, since the larger size wins and
  // nothing is cut off.
  spirits.resize(std::max(spirits.size(), kFewestBagPlaces));
  m_bag.fill(*this, m_scrollView, spirits, [](FaBaoFuHunCondiItem& cell, const net::CSFaBaoSpiritEntry& spirit) {
    // The gid is copied for the click handler because the spirits vector ends with this function,
    // while the cell stays on the page. A gid of 0 marks a padded place, for which the cell gets
    // null.
    const uint32_t gid = spirit.GID;
    cell.Fill(gid != 0 ? &spirit : nullptr);
    cell.m_goActive.click([gid] { FabaoHunLingTipsUI::Open(gid); });
  });
}

void FaBaoQiHunPageUI::FillWishes() {
  const auto* one = WishRow(FaBaoWish::One);
  const auto* ten = WishRow(FaBaoWish::Ten);
  // Both rows must exist before anything is drawn, so a missing one leaves the whole wish area as
  // it was.
  if (one == nullptr || ten == nullptr) return;
  const FaBaoData& data = CurrentRole()->FaBaoData();
  const uint32_t held = ActorHelper::GetItemNum(one->WishItemID);
  const bool isFree = data.CheckQiHunIsFree();
  const auto iconOf = [](const ResDef::FaBaoSpiritWishConfig& wish) {
    return BootyHelper::GetBaseShowData(wish.WishItemID, 0, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS).Icon;
  };
  m_imgItem.sprite(iconOf(*one));
  m_textItemCnt.number(held);
  // Price and free label exclude each other: a free wish hides the cost icon and number, and the
  // countdown's node shows just when the wish isn't free.
  m_btnOneBuy.m_imgCost.show(!isFree);
  m_btnOneBuy.m_imgCost.sprite(iconOf(*one));
  m_btnOneBuy.m_textCost.show(!isFree);
  m_btnOneBuy.m_textCost.number(one->WishItemCount);
  m_goOneBuyFree.show(isFree);
  m_goNextFree.show(!isFree);
  ShowCountdown(*this, m_textNextFreeTime, data.GetNextWishFreeTime(), {.format = [](int secondsLeft) {
    return Tr(TextDefine::ID_LABEL_XIANJUNBAOKU_FREE_TRUN_TEXT, ShortTimeLeft(secondsLeft));
  }});
  m_btnOneBuy.m_goRed.show(isFree || std::cmp_greater_equal(held, one->WishCount));
  m_btnTenBuy.m_imgCost.sprite(iconOf(*ten));
  m_btnTenBuy.m_textCost.number(ten->WishItemCount);
  m_btnTenBuy.m_goRed.show(std::cmp_greater_equal(held, ten->WishCount));
}

}  // namespace TzGame
