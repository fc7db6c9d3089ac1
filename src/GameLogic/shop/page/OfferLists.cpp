/*
 * Fills the shop page's groups of diamond packs and gold offers, which share one kind of cell.
 * Each group redraws as a whole when one of its events is raised, and each cell goes through
 * ShowOffer before it adds what is special to its kind. Diamond packs cost money and go to
 * ChargeCheckReq, gold offers ask for confirmation and spend a currency, and the gold advert plays
 * an advert. The newest normal chapter decides both which gold is offered and how much the advert
 * promises.
 */
#include "GameLogic/shop/page/OfferLists.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/BuildSettings.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/dialogs/ConfirmUIGoldItem.h"
#include "GameLogic/common/dialogs/NotEnoughConfirmUI.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/level/guaji/GuaJiDataMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopConfigMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ShopTexts.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

constexpr ResDef::AdType kGoldAdvert = ResDef::AdType::AD_TYPE_GOLD;

int NewestChapterId() {
  return ActorHelper::GetCurUnlockChapterID(ResDef::LevelDifficultType::DifficultNormal,
                                            ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
}

// One channel sells no pack below a least price.
bool IsTooCheapForChannel(const DiamondGoodsData& pack) {
  constexpr int kLeastPrice = 30;
  const std::string channel = BuildSettings::Text("LeastPriceChannel");
  // With a channel named in the build settings and reported by the SDK, a pack at 29 is too cheap
  // and one at 30 is not. If the build names no channel, no pack is held back. The price is tested
  // first, so the SDK is asked only about cheap packs.
  return pack.Price < kLeastPrice && !channel.empty() && DQorLib::GetSdkCfg("QorStaticsName") == channel;
}

void AskToBuyGold(const ResDef::ShopGoldConfig* offer) {
  // The lambdas keep the pointer to the row, not a copy, so the configuration must outlive the
  // dialog.
  const auto buy = [offer] {
    ShopNetMsgMgr::Instance().BuyGoldReq(offer->GoldID);
    IShopUI::CloseNotEnoughConfirmUI();
  };
  const auto describe = [offer](NotEnoughConfirmUI& dialog, SceneObject& slot) {
    if (auto* description = dialog.CreateWidgetByType<ConfirmUIGoldItem>(&slot)) description->UpdateUI(*offer);
  };
  // Confirming runs Spend, which is given the purchase as its callback. The dialog doesn't close
  // on the tap itself; buy closes it after sending the request, so it stays open as long as buy
  // hasn't run.
  IShopUI::ShowNotEnoughConfirmUI({.m_title = Tr(TextDefine::ID_TITLE_SHOP_BUY_CONFIRM),
                                   .m_confirmCallback = [offer, buy] { Cost::Of(*offer).Spend(buy); },
                                   .m_cost = offer->CurrencyNum,
                                   .m_currencyType = offer->CurrencyType,
                                   .CreateExtraAction = describe,
                                   .CloseWhenClickConfirm = false,
                                   .NeedCommonEffect = false});
}

}  // namespace

void ShopGroupCommonUIItem::ShowDiamondPack(const DiamondGoodsData& pack, bool isRecommended) {
  // Must come first, because ShowOffer hides the tag and the first-purchase mark that are set
  // below. The price is money and is written out in the text, so no currency icon is passed.
  ShowOffer(pack.Name, pack.DiamondNum, pack.IconName, MoneyPriceText(pack), {});
  m_itemTips.show(isRecommended);
  m_itemTips.m_textTag.text(Tr(TextDefine::ID_LABEL_SHOP_RECOMMEND));
  m_imgFirstTime.show(ShopDataMgr::Instance().IsFirstBuy(static_cast<int>(pack.GoodsID)));
  m_textDesc.text(pack.FirstTimeDesc);
  m_textFirstVal.number(pack.FirstTimeExtraDiamond);
  // Only the id is captured, since the pack belongs to a list that is local to Fill. CheckCanClick
  // comes before the request, so a tap that follows too soon doesn't reach the server.
  click([goodsId = pack.GoodsID] {
    if (ShopDataMgr::Instance().CheckCanClick()) ShopNetMsgMgr::Instance().ChargeCheckReq(goodsId);
  });
}

void ShopGroupCommonUIItem::ShowGoldOffer(const ResDef::ShopGoldConfig& offer) {
  ShowOffer(offer.Name, offer.ItemCount, offer.Icon, ToText(offer.CurrencyNum),
            UICommonCfg::GetCurrencyIconName(offer.CurrencyType));
  // The address is that of the configuration row, not of the list that Fill builds, so it stays
  // good after Fill has returned.
  click([row = &offer] { AskToBuyGold(row); });
}

void ShopGroupCommonUIItem::ShowGoldAdvert() {
  const net::CSAdConfigEntry* advert = AdDataMgr::Instance().GetAdConfigDataEntry(kGoldAdvert);
  const auto* chapter =
      LevelCfgMgr::Instance().GetChapterCfg(NewestChapterId(), ResDef::LevelDifficultType::DifficultNormal);
  // The advert's minutes and the chapter's gold are both needed, so the cell hides if either is
  // missing. Showing it explicitly otherwise brings back a cell that an earlier fill had hidden.
  Show(advert != nullptr && chapter != nullptr);
  if (advert == nullptr || chapter == nullptr) return;
  const int idleMinutes = advert->BootyParam[0];
  // The amount is what idling for that long would bring in the newest chapter, with GuaJiGoldValue
  // taken per second: 120 minutes at 5 make 60 * 120 * 5 = 36000. Writing 60.0 makes the product a
  // double, so it can't overflow an int before Saturate turns it into one.
  ShowOffer(Tr(TextDefine::ID_LABEL_AD_GOLD_DESC, idleMinutes),
            Saturate<int>(60.0 * idleMinutes * chapter->GuaJiGoldValue), "icon_dbjf", Tr(TextDefine::ID_LABEL_AD_FREE),
            "hw_bk_bf");
  click([] { AdDataMgr::Instance().ShowAd(kGoldAdvert); });
}

void ShopGroupCommonUIItem::ShowOffer(const std::string& name, int amount, const std::string& icon,
                                      const std::string& price, const std::string& priceIcon) {
  m_textName.text(name);
  m_textNum.number(amount);
  m_imgIcon.sprite(icon);
  m_textPrice.text(price);
  m_imgCostType.show(!priceIcon.empty());
  if (!priceIcon.empty()) m_imgCostType.sprite(priceIcon);
  // Cells are used again for other offers, so marks left from an earlier fill are taken off here;
  // ShowDiamondPack sets them again where they apply.
  m_itemTips.show(false);
  m_imgFirstTime.show(false);
}

void ShopGroupDiamondUI::OnCreate() {
  live([this] { Fill(); }, IShopLogicEvent::OnShopDataChange, IShopLogicEvent::OnChargeDataChange);
}

void ShopGroupDiamondUI::Fill() {
  const std::vector<DiamondGoodsData> packs = ShopDataMgr::Instance().GetCurDiamondGoodsDatas();
  // The index counts through the whole list, including packs that the channel hides. It is -1
  // without packs and then matches no cell.
  const int recommended = ShopDataMgr::Instance().GetRecommendIndex(packs);
  m_goOffers.show(!packs.empty());
  m_itemList.fill(*this, m_gridOffers, packs,
                  [=](ShopGroupCommonUIItem& cell, const DiamondGoodsData& pack, int index) {
                    cell.ShowDiamondPack(pack, index == recommended);
                    // Packs that are too cheap keep their cell and their index and are only
                    // hidden. Show runs for the others too, so a cell hidden earlier becomes
                    // visible again.
                    cell.Show(!IsTooCheapForChannel(pack));
                  });
}

void ShopGroupGoldUI::OnCreate() {
  // The idle data is listened to because it can open the idle rewards, on which both the offers'
  // level and the advert depend.
  live([this] { Fill(); }, IShopLogicEvent::OnShopDataChange, ICommUI::UpdataGuaJiData, IADLogic::OnADDataChange);
}

// The offers' levels are chapters, and 0 while the idle rewards are closed.
void ShopGroupGoldUI::Fill() {
  const bool idles = GuaJiDataMgr::Instance().GetGuaJiBtnIsOpen();
  auto offers = ShopConfigMgr::Instance().GetShopConfigsByTypeAndLv(ResDef::ShopItemType::SHOP_ITEM_TYPE_GOLD,
                                                                    idles ? NewestChapterId() : 0);
  m_goOffers.show(!offers.empty());
  const bool hasAdvert = idles && AdDataMgr::Instance().CanShowAd(kGoldAdvert);
  m_textADTip.show(hasAdvert);
  m_textADTip.text(Tr(TextDefine::ID_LABEL_AD_LEFT_TIME_TODAY, AdDataMgr::Instance().GetADRemainCnt(kGoldAdvert)));
  // The null stands for the advert, which so comes first; the fill below turns it into
  // ShowGoldAdvert. It counts as a cell when the columns are chosen: 3 offers and the advert make
  // 4 and get 2 columns, while 3 offers alone get 3.
  if (hasAdvert) offers.insert(offers.begin(), nullptr);
  // Four would leave one alone below the others.
  m_gridOffers.object()->Get<Engine::GridLayout>()->SetColumns(offers.size() == 4 ? 2 : 3);
  m_itemList.fill(*this, m_gridOffers, offers, [](ShopGroupCommonUIItem& cell, const ResDef::ShopGoldConfig* offer) {
    offer != nullptr ? cell.ShowGoldOffer(*offer) : cell.ShowGoldAdvert();
  });
}

}  // namespace TzGame
