#include "GameLogic/shop/page/ShopPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/boxes/ShopGroupBoxUI.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/shop/page/OfferLists.h"

namespace TzGame {

void ShopGroupGiftBagUI::UpdateUI(const GiftBagData& bag) {
  constexpr size_t kMostRewards = 4;
  m_textTitle.text(bag.Name);
  m_textDesc.text(bag.Desc);
  m_textGreatVal.text(Format("x{0}", bag.GreatValue));
  m_textPrice.text(MoneyPriceText(bag));
  const std::span<const net::CSBootyAwardItem> rewards = bag.BootyList.AwardItem;
  m_bagItemList.fill(*this, m_goAwardItemParent, rewards.first(std::min(rewards.size(), kMostRewards)),
                     &RewardCell::Fill, m_itemReward);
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
}

// It may be centred several times in a frame, and asks once.
void ShopPage::OnCenterOn(bool isSelf) {
  if (!isSelf) return;
  if (!std::exchange(m_isAboutToAsk, true)) {
    Scope().After(0, [this] {
      m_isAboutToAsk = false;
      ShopDataMgr::Instance().UpdateDataFromSrv();
    });
  }
  IShopUI::OnFocusShopPage();
}

}  // namespace TzGame
