/*
 * Holds what the festival's windows share in every skin: the tabs, the requests for their data and
 * the help button. The table of tabs leaves the pages open, since those belong to the skin;
 * ShowSpringTabs fills them in on a copy, so the table itself stays the same for all windows.
 */
#include "GameLogic/festival/spring/SpringWindow.h"

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/festival/spring/SpringActivityNetMgr.h"
#include "GameLogic/festival/spring/SpringLook.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

using enum SpringActivityPageType;
using enum ResDef::ActivityType;

// The entries must keep the order of SpringActivityPageType, because pages are bound to them by
// position. Where a tab has isRed, its events name the changes after which the red point may
// differ; the gift tab has neither. The collect tab also follows the player's equipment event,
// beside the festival's own.
const ActivityTab kSpringTabs[] = {
    {.id = SpringActivityWish,
     .activity = ACTIVITY_TYPE_XINCHUN_WISH,
     .staysInGrace = true,
     .name = TextDefine::ID_LABEL_SPRING_ACTIVITY_WISH,
     .icon = "it_wish",
     .isRed = [] { return Spring().CheckNeedReceive(); },
     .events = {ISpringActivityUI::SpringActivityDataChange}},
    {.id = SpringActivityGift,
     .activity = ACTIVITY_TYPE_XINCHUN_LIMIT_GIFT,
     .staysInGrace = true,
     .name = TextDefine::ID_LABEL_SPRING_ACTIVITY_GIFT,
     .icon = "it_gift"},
    {.id = SpringActivitySign,
     .activity = ACTIVITY_TYPE_XINCHUN_WEEK_CARD,
     .staysInGrace = true,
     .name = TextDefine::ID_LABEL_SPRING_ACTIVITY_SIGN,
     .icon = "fn_sign",
     .isRed = [] { return Spring().IsNeedFestivalSignRed(); },
     .events = {ISpringActivityUI::SpringActivityDataChange}},
    {.id = SpringActivityCollect,
     .activity = ACTIVITY_TYPE_XINCHUN_JIZI,
     .staysInGrace = true,
     .name = TextDefine::ID_LABEL_SPRING_ACTIVITY_COLLECT,
     .icon = "it_blessing_ji",
     .isRed = [] { return Spring().CheckCanGetFestivalExchange(); },
     .events = {ISpringActivityUI::SpringActivityDataChange, IActorLogicEvent::OnMainPlayerEquipChange}},
};

}  // namespace

std::span<const ActivityTab> SpringTabs() { return kSpringTabs; }

void SpringWindow::ReqAllCfg() {
  // The answer to this one is stored by the handler given with the request. The configurations
  // asked for with Tell below come back as pushes.
  SpringActivityNetMgr::SpringWisCumuGiftCfgReq();
  Tell(net::CSXinChunWeekCardCfgReq{});
  Tell(net::CSXinChunWishAwardCfgReq{});
  Tell(net::CSXinChunJiziCfgReq{});
  Tell(net::CSXinChunLimitGiftCfgReq{});
  // The lists name goods by id only, so the packs and the card also need the shop's data.
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

void SpringWindow::ShowSpringTabs(std::span<const ActivityTab::PageBinder> pages) {
  std::vector<ActivityTab> tabs(std::begin(kSpringTabs), std::end(kSpringTabs));
  // There must be a binder for each tab, in the same order: pages[0] is the wish page and pages[3]
  // the collect page.
  for (size_t i = 0; i < tabs.size(); ++i) tabs[i].bindPage = pages[i];
  ShowCurrencies();
  // Registered before the tabs are shown, so that a switch made while showing them sets the help
  // button too.
  Pages().AddSwitchAction([this](PageId, PageId page) { ShowHelpOn(page); });
  ShowActivities(tabs);
}

// It goes with the countdown.
void SpringWindow::ShowHelpOn(SpringActivityPageType page) {
  // In the warm skin only the wish page has the help button; in the others all four pages have it.
  // The skin is read at each switch of page.
  if (SpringLook::Current().countsDownEverywhere || page == SpringActivityPageType::SpringActivityWish) {
    ShowHelp(TextDefine::ID_LABEL_SPRING_ACTIVITY_RULE);
  } else {
    HideHelp();
  }
}

}  // namespace TzGame
