/*
 * Draws a Gift as a row and handles the tap on its button. Fill keeps a copy and draws everything;
 * FillPrice is apart from it because the price, the button and the background must also follow the
 * player's currency and the running activities. TryToBuy works from the same copy but checks the
 * conditions anew, so it doesn't rely on how the button last looked.
 */
#include "GameLogic/common/activity/GiftRow.h"

#include <algorithm>

#include "GameLogic/common/Palette.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

struct GiftPicture {
  std::string_view wedge;
  std::string_view icon;
};

// A free gift has its own picture whatever it holds. Otherwise the best reward decides: one of
// COLOR_ZI among lesser ones gives the violet wedge and the silver chest.
GiftPicture PictureOfGift(const Gift& gift) {
  using enum ResDef::ColorQuality;
  if (gift.IsFree()) return {"wedge_jade", "it_pouch"};
  ResDef::ColorQuality best{};
  for (const auto& award : gift.awards.AwardItem) best = std::max(best, BootyHelper::GetBaseShowData(award).Quality);
  if (best < COLOR_ZI) return {"wedge_azure", "it_gift"};
  if (best == COLOR_ZI) return {"wedge_violet", "chest_silver"};
  return best == COLOR_CHEN ? GiftPicture{"wedge_amber", "chest_gold"} : GiftPicture{"wedge_silk", "emblem_treasure"};
}

}  // namespace

void GiftRow::OnCreate() {
  m_btnBuy.click([this] { TryToBuy(); });
  AddUIEvent(IActorLogicEvent::OnMainPlayerCurrencyChange, [this] { FillPrice(); });
  AddUIEvent(ICommUI::OnRunningActivitiesChg, [this] { FillPrice(); });
}

void GiftRow::Fill(const Gift& gift) {
  m_gift = gift;
  m_textName.text(gift.title);
  m_itemAwards->Fill(gift.awards);
  m_itemValue.show(!gift.tag.empty() && !gift.IsSoldOut());
  m_itemValue.m_textTag.text(gift.tag);
  m_textLimit.show(gift.limit.has_value());
  if (gift.limit) {
    const bool countsBought = gift.count == LimitCount::Bought;
    // With a limit of 5 and 2 bought, the texts get 2 and 5 when counting what is bought, else 3
    // and 5. The count left stops at 0 if more were bought than the limit.
    m_textLimit.text(Tr(countsBought ? TextDefine::ID_LABEL_WELFARE_ZERO_BUY_BOUGHT : gift.limitText,
                        countsBought ? gift.bought : std::max(*gift.limit - gift.bought, 0), *gift.limit));
  }
  m_textOldPrice.show(!gift.oldPrice.empty());
  m_textOldPrice.text(gift.oldPrice);
  // The line is as long as the words, but no longer than their box. It is measured after the text
  // is set, since the width depends on it.
  m_imgStrike.rect()->SetExtent(Axis::Horizontal,
                                std::min(m_textOldPrice->PreferredWidth(), m_textOldPrice.rect()->Width()));
  FillPicture();
  FillPrice();
}

void GiftRow::FillPicture() {
  const GiftPicture picture = PictureOfGift(m_gift);
  m_imgWedge.sprite(picture.wedge);
  m_imgGift.sprite(m_gift.icon.empty() ? picture.icon : m_gift.icon);
  for (const ImageHandle& part : {m_imgWedge, m_imgGift}) part.grey(m_gift.IsSoldOut());
}

void GiftRow::FillPrice() {
  const bool isOnSale = !m_gift.IsSoldOut() && !m_gift.isLocked && !IsOver();
  // At most one of currency and advert holds, so the icon below has one meaning. A gift with a
  // price in money has neither and shows no icon.
  const bool costsCurrency = m_gift.money.empty() && m_gift.cost.currency != ResDef::CurrencyType{} && !NeedsAdvert();
  ObjectHandle(rootObject()).sprite(m_gift.IsSoldOut() ? "well" : isOnSale && m_gift.IsFree() ? "card_on" : "card");
  m_btnBuy.sprite(m_gift.IsFree() ? "ty_btn02_green" : "ty_btn02_orange");
  m_btnBuy.grey(!isOnSale);
  m_goRed.show(isOnSale && m_gift.IsFree() && m_gift.freeIsRed);

  m_imgPrice.show(costsCurrency || NeedsAdvert());
  m_imgPrice.sprite(costsCurrency ? UICommonCfg::GetCurrencyIconName(m_gift.cost.currency) : "hw_bk_bf");
  m_textPrice.text(costsCurrency     ? ToText(m_gift.cost.amount)
                   : m_gift.IsFree() ? Tr(TextDefine::ID_LABEL_AD_FREE)
                                     : m_gift.money);
  // Red marks a shortage only while the gift is on sale; a grey button keeps white text.
  m_textPrice.color(isOnSale && costsCurrency && !m_gift.cost.HasMoney() ? Palette::kBad : Color::White());
}

bool GiftRow::IsOver() const {
  return m_gift.activity != ResDef::ActivityType{} && !ActivityDataMgr::Instance().IsActivtyOpen(m_gift.activity);
}

// When no advert can be shown this is false, and TryToBuy goes on to the usual purchase of a free
// gift.
bool GiftRow::NeedsAdvert() const {
  return m_gift.IsFree() && m_gift.advert != ResDef::AdType{} && AdDataMgr::Instance().CanShowAd(m_gift.advert);
}

// The order decides which answer a tap gets. A locked gift is silent, as is one sold out without
// saysSoldOut. The end of the activity is told before the limit, so a gift that is both over and
// sold out shows overTip. The cost comes last, and an advert skips it.
void GiftRow::TryToBuy() {
  if (m_gift.isLocked || (m_gift.IsSoldOut() && !m_gift.saysSoldOut)) return;
  if (m_gift.activity != ResDef::ActivityType{} && !CheckActivityOpen(m_gift.activity, m_gift.overTip)) return;
  if (m_gift.IsSoldOut()) return Tip(TextDefine::ID_LABEL_WELFARE_LIMIT_COUNT_ENOUGH);
  if (NeedsAdvert()) {
    AdDataMgr::Instance().ShowAd(m_gift.advert, m_gift.advertParam, 0, m_gift.buy);
    return;
  }
  if (!m_gift.checksCost || m_gift.cost.Check()) m_gift.buy();
}

}  // namespace TzGame
