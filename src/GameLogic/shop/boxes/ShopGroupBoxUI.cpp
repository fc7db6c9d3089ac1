/*
 * Draws the boxes of the chosen tab and buys them, free or paid. Fill is tied to the events that
 * can change a box's state, price or availability; it rebuilds the tabs and then the cells, which
 * take their state from ShopDataMgr. A click on a cell goes to BoxPurchase when the box has to be
 * paid, and otherwise to the server directly or after an advert.
 */
#include "GameLogic/shop/boxes/ShopGroupBoxUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/boxes/BoxPurchase.h"
#include "GameLogic/shop/boxes/ShopChanceUI.h"
#include "GameLogic/shop/goods/ShopConfigMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

constexpr ResDef::AdType kBoxAdvert = ResDef::AdType::AD_TYPE_BOX;
constexpr ShopGroupBoxTabType kBoxTabs[] = {ShopGroupBoxTabType::Role, ShopGroupBoxTabType::LongHun};

// Each tab owns two box types; Fill lists them and FillTab checks them for the red note.
std::array<uint8_t, 2> BoxTypesOf(ShopGroupBoxTabType tab) {
  return tab == ShopGroupBoxTabType::Role ? std::array<uint8_t, 2>{1, 2} : std::array<uint8_t, 2>{3, 4};
}

std::string TimeUntilFreeText(int secondsLeft) {
  return Tr(TextDefine::ID_LABEL_SHOP_TIME_TO_FREE, ShortTimeLeft(secondsLeft));
}

}  // namespace

void ShopBoxUIItem::OnCreate() {
  m_btnBuy.click([this] { OnClickBuyBtn(); });
  m_btnFreeBuy.click([this] { OnClickBuyBtn(); });
  m_toggleSkipAnim.changed([this](bool isOn) { SkipsOpening(*m_box) = isOn; });
}

// Other boxes and the opening window set the same flag.
void ShopBoxUIItem::OnUpdate() { m_toggleSkipAnim.on(SkipsOpening(*m_box)); }

// Has to run before the cell's update or clicks, which dereference m_box. The cell keeps the
// pointer, not a copy.
void ShopBoxUIItem::UpdateUI(const ResDef::BuyBoxConfig* box) {
  m_box = box;
  m_textName.text(box->Name);
  m_textDesc.text(box->Desc);
  m_imgIcon.sprite(Format("sd_box_{0}", box->BoxType));

  const ShopDataMgr& shop = ShopDataMgr::Instance();
  const bool isFree = shop.IsBoxFree(box->BoxType);
  m_goEffect.show(isFree);
  m_btnFreeBuy.show(isFree);
  m_imgAD.show(AdDataMgr::Instance().CanShowAd(kBoxAdvert));
  m_btnBuy.show(!isFree);
  // No count is given, so the price is that of the first ladder step.
  const BoxPurchase purchase{*box};
  purchase.Show(m_imgCost, m_textCost);
  if (!purchase.UsesKey()) {
    // Colours the text that Show has just written, so it must come after it. A key's "held/needed"
    // is left as it is.
    m_textCost.text(UICommonCfg::GetCurrencyColor(purchase.Price().currency, m_textCost.text(), RealMoney::No));
  }
  m_goRedPoint.show(shop.CheckBoxRedPoint(box->BoxType));

  const net::CSBuyBoxEntry* state = shop.GetBoxSrvData(box->BoxType);
  // The countdown needs the server's entry for this box type; the early return below keeps a null
  // state from being read.
  m_textTime.show(state != nullptr && !isFree);
  if (!m_textTime.shown()) return;
  // Counts down to the next free box: a last free time of 10000 and an interval of 3600 end at
  // 13600.
  ShowCountdown(*this, m_textTime, state->LastFreeTime + box->FreeRefreshInterval, {.format = TimeUntilFreeText});
}

void ShopBoxUIItem::OnClickBuyBtn() {
  if (!ShopDataMgr::Instance().IsBoxFree(m_box->BoxType)) return BoxPurchase{*m_box}.Send();
  // Captures the configuration and not the cell, since the advert's reward may come when the cell
  // shows another box or is gone.
  const auto openForFree = [box = m_box] {
    ShopNetMsgMgr::Instance().BuyBoxReq(box->BoxID, box->BoxType, 0, BoxPayment::Other);
  };
  if (!AdDataMgr::Instance().CanShowAd(kBoxAdvert)) return openForFree();
  // The box id is the one parameter that this advert type sends. The free box is requested only
  // once the reward has come.
  AdDataMgr::Instance().ShowAd(kBoxAdvert, m_box->BoxID, 0, openForFree);
}

void ShopGroupBoxUI::OnCreate() {
  m_btnTip.click([] { UISys::Mgr().ShowWindow<ShopChanceUI>(); });
  live([this] { Fill(); }, IShopLogicEvent::OnShopDataChange, IShopLogicEvent::OnBuyBoxSrvDataChange,
       IActorLogicEvent::OnMainPlayerLevelChange, IActorLogicEvent::OnMainPlayerEquipChange, IFuncOpenLogic::OnFuncOpen,
       IADLogic::OnADDataChange);
}

void ShopGroupBoxUI::Fill() {
  // The code below reads the role's level, so without a role the page is hidden and Fill stops.
  m_goBoxes.show(CurrentRole() && ShopDataMgr::Instance().IsBoxSystemOpen());
  if (!m_goBoxes.shown()) return;

  m_tfTabRoot.show(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_LONGHUN));
  m_tabs.fill(
      *this, m_tfTabRoot, kBoxTabs, [this](SwitchTabItem& tab, ShopGroupBoxTabType type) { FillTab(tab, type); },
      m_itemTab);

  std::vector<const ResDef::BuyBoxConfig*> boxes;
  for (const uint8_t type : BoxTypesOf(m_curTabType)) {
    // The role's level picks the configuration; a type that has none for it gets no cell.
    if (const auto* box = ShopConfigMgr::Instance().GetBuyBoxConfigByLv(type, CurrentRole()->Level()))
      boxes.push_back(box);
  }
  m_boxItemList.fill(*this, m_tfLayout, boxes, &ShopBoxUIItem::UpdateUI);
}

void ShopGroupBoxUI::FillTab(SwitchTabItem& tab, ShopGroupBoxTabType type) {
  const bool isRole = type == ShopGroupBoxTabType::Role;
  tab.UpdateTabName(
      Tr(isRole ? TextDefine::ID_LABEL_SHOP_GROUP_BOX_TAB_ROLE : TextDefine::ID_LABEL_SHOP_GROUP_BOX_TAB_SPIRIT),
      CaptionWidth::AsAuthored);
  tab.SetIcon(isRole ? "sd_icon_zb" : "sd_icon_ys");
  tab.SetState(type == m_curTabType);
  // For the role tab this is lit when type 1 or type 2 is free, whether or not the tab is open.
  tab.SetRedNote(std::ranges::any_of(BoxTypesOf(type),
                                     [](uint8_t boxType) { return ShopDataMgr::Instance().IsBoxFree(boxType); }));
  tab.click([this, type] {
    // Set before Fill, which reads it for both the tab states and the list of boxes.
    m_curTabType = type;
    Fill();
  });
}

}  // namespace TzGame
