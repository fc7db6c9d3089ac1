/*
 * Fills the shop page and scrolls it to a group on demand. A jump does not scroll at once:
 * CenterOn notes the group in m_targetType and asks for data, OnShopDataChange moves it on to
 * m_dueScroll, and the next OnUpdate scrolls there. Both fields fall back to TYPE_NONE as they are
 * read, so one jump scrolls no more than once.
 */
#include "GameLogic/shop/page/ShopPage.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/boxes/ShopGroupBoxUI.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/shop/page/OfferLists.h"

namespace TzGame {

namespace {

// What a bag is bought for: its best reward but for the ingots, coins and stamina that each holds.
std::string ShowpieceOf(std::span<const net::CSBootyAwardItem> rewards) {
  using enum ResDef::BootyItemType;
  std::string picture = "it_gift";
  ResDef::ColorQuality best{};
  for (const net::CSBootyAwardItem& reward : rewards) {
    const BootyBaseShowData shown = BootyHelper::GetBaseShowData(reward);
    const bool isCurrency = shown.type == BOOTY_ITEM_TYPE_DIAMOND || shown.type == BOOTY_ITEM_TYPE_GOLD ||
                            shown.type == BOOTY_ITEM_TYPE_STMA;
    // Only a lower quality is skipped, so of equals the later one wins: with 3, 5 and 5 the third
    // gives the picture. A bag of nothing but currencies keeps it_gift.
    if (isCurrency || shown.Quality < best) continue;
    best = shown.Quality;
    picture = shown.Icon;
  }
  return picture;
}

}  // namespace

void ShopGroupGiftBagUI::UpdateUI(const GiftBagData& bag) {
  constexpr size_t kMostRewards = 4;
  m_textTitle.text(bag.Name);
  m_textDesc.text(bag.Desc);
  m_textGreatVal.text(Format("x{0}", bag.GreatValue));
  m_textPrice.text(UICommonCfg::GetCurrencyColor({}, MoneyPriceText(bag), RealMoney::Yes));
  const std::span<const net::CSBootyAwardItem> rewards = bag.BootyList.AwardItem;
  m_imgGift.sprite(ShowpieceOf(rewards));
  // The bound is needed because first() must not ask for more than the span holds: of six rewards
  // four are shown, of two both. The picture above is chosen from all of them.
  m_bagItemList.fill(*this, m_goAwardItemParent, rewards.first(std::min(rewards.size(), kMostRewards)),
                     &RewardCell::Fill, m_itemReward);
  // Takes the id by value, since the bag lives in a vector that is gone once fillBags returns.
  const auto buy = [goodsId = bag.GoodsID] { ShopNetMsgMgr::Instance().ChargeCheckReq(goodsId); };
  click(buy);
  m_btnBuy.click(buy);
}

void ShopPage::OnCreate() {
  m_itemBoxes.as<ShopGroupBoxUI>();
  m_itemDiamonds.as<ShopGroupDiamondUI>();
  m_itemGold.as<ShopGroupGoldUI>();
  const auto fillBags = [this] {
    const std::vector<GiftBagData> bags = ShopDataMgr::Instance().GetCurGiftBagDatas();
    m_vlayGiftBags.show(!bags.empty());
    m_giftBags.fill(*this, m_vlayGiftBags, bags, &ShopGroupGiftBagUI::UpdateUI);
  };
  live(fillBags, IShopLogicEvent::OnShopDataChange, IShopLogicEvent::OnChargeDataChange);
  const auto scrollSoon = [this] { m_dueScroll = std::exchange(m_targetType, ShopGroupType::TYPE_NONE); };
  live(scrollSoon, IShopLogicEvent::OnShopDataChange);
  AddUIEvent(IShopUI::JumpMainShop, [this](ShopGroupType group) { CenterOn(group); });
}

void ShopPage::OnCenterOn(bool isSelf) {
  if (!isSelf) return;
  MakeDataDirty();
  IShopUI::OnFocusShopPage();
}

void ShopPage::CenterOn(ShopGroupType group) {
  // TYPE_NONE only asks for data and leaves a group that is already waiting in place.
  if (group != ShopGroupType::TYPE_NONE) m_targetType = group;
  MakeDataDirty();
}

// Several calls in a frame ask once.
void ShopPage::MakeDataDirty() {
  if (std::exchange(m_isAboutToAsk, true)) return;
  Scope().After(0, [this] {
    // Cleared before the request, so that a call from here on can schedule the next one.
    m_isAboutToAsk = false;
    ShopDataMgr::Instance().UpdateDataFromSrv();
  });
}

void ShopPage::OnUpdate() {
  if (m_dueScroll != ShopGroupType::TYPE_NONE) JustCenterOnChild(std::exchange(m_dueScroll, ShopGroupType::TYPE_NONE));
}

void ShopPage::JustCenterOnChild(ShopGroupType group) {
  // Indexed by the value of ShopGroupType, so the order here must follow the enum. The last slot,
  // for TYPE_MAX, has no initialiser and is null like the first.
  const UiRect* groups[static_cast<size_t>(ShopGroupType::TYPE_MAX) + 1] = {
      nullptr, m_vlayGiftBags.rect(), m_itemBoxes.rect(), m_itemDiamonds.rect(), m_itemGold.rect()};
  const UiRect* target = groups[static_cast<size_t>(group)];
  // A hidden group, such as the gift bags when there are none, leaves the page where it is.
  if (target == nullptr || !target->Object().IsActive()) return;
  const UiRect& content = *m_scrollItem->Content();
  const float top = content.PointToLocal(target->Position()).y + target->Area().Max().y;
  const float range = m_scrollItem->ScrollRange(Axis::Vertical);
  // The way from the top of the content down to the top of the group, capped at the end of the
  // scroll range. With the content's top at 0 and the group's at -900 it is 900, but a range of
  // 700 makes it 700.
  m_scrollItem->SetScrolled(Axis::Vertical, std::min(content.Area().Max().y - top, range));
  m_scrollItem->StopMovement();
}

}  // namespace TzGame
