/*
 * Fills the window's two tabs from the fireworks configuration: deeds become claims that earn
 * fireworks, and offers become gifts that sell them. The tabs are tied to FireworksDataChange and
 * OnMainPlayerEquipChange, and FillTab builds the whole list anew from FireworksDataMgr each time.
 * Claiming and buying only send requests through FireworksNetMgr.
 */
#include "GameLogic/festival/fireworks/FireworksGetGoodsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFireworksUI.h"
#include "GameLogic/festival/fireworks/FireworksDataMgr.h"
#include "GameLogic/festival/fireworks/FireworksNetMgr.h"
#include "GameLogic/festival/fireworks/FireworksOffer.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// These ids go into the tabs and come back to FillTab and IsTabRed as plain integers.
enum FireworksGetGoodsType { ActiveType = 1, BuyGoodsType = 2 };

struct FireworksTab {
  FireworksGetGoodsType TabID;
  std::string TabName;
};

constexpr auto kFireworksActivity = ResDef::ActivityType::ACTIVITY_TYPE_YANHUA;

const net::CSNotifyYanHuaActCfg& FireworksConfig() { return FireworksDataMgr::Instance().GetCsNotifyYanHuaActCfg(); }

// Builds the row for one kind of deed. With 3 needed and 5 done, the row is reached and shows
// progress 5 of 3; with 2 done, it has the label and refusal of an unfinished task.
Claim ClaimOfDeeds(const net::CSYanHuaActGetItemCfgEntry& deeds) {
  const FireworksDataMgr& fireworks = FireworksDataMgr::Instance();
  const uint32_t done = fireworks.GetItemHasFinishCnt(deeds.GetType);
  const bool isReached = fireworks.GetItemRewardState(deeds.GetType, deeds.Param) == FireworksRewardState::NotGet;
  // The configuration gives only a number for each deed, so the award is put together here with
  // the item id that all the deeds share.
  const net::CSBootyAwardItem earned = {
      .AwardItemType = static_cast<int32_t>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS),
      .AwardItemID = static_cast<int32_t>(FireworksConfig().YanHuaActParamCfg.YanHuaItemID),
      .AwardItemCnt = static_cast<int32_t>(deeds.ItemCnt)};
  // The state is never taken, because the data keep only a count for each kind. The take handler
  // copies the kind, so it does not depend on the configuration entry.
  return {.title = Format(deeds.Desc, done),
          .awards = {.AwardItem = {earned}},
          .state = ClaimStateOf(isReached, /*isTaken=*/false),
          .progress = done,
          .goal = deeds.Param,
          .showsSurplus = true,
          .take = [type = deeds.GetType] { FireworksNetMgr::YanHuaActGetItemReq(/*total=*/false, type); },
          .refusal = Tr(TextDefine::ID_LABEL_FIREWORKS_TASK_NOT_FINISH),
          .label = Tr(isReached ? TextDefine::ID_LABEL_FIREWORKS_GET : TextDefine::ID_LABEL_FIREWORKS_NOT_REACHED),
          .activity = kFireworksActivity,
          .overTip = TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_FINISH};
}

}  // namespace

void FireworksGetGoodsUI::OnCreate() {
  ShowCurrencies();
  m_itemBanner->CountDown(kFireworksActivity);
  m_btnQuickGet.click([] {
    // Without this check a request would go out with nothing to collect.
    if (!FireworksDataMgr::Instance().CheckCanGetItem()) return Tip(TextDefine::ID_LABEL_FIREWORKS_NO_REWARD_TO_GET);
    // With total set, one request covers every kind, and the kind is passed as 0.
    FireworksNetMgr::YanHuaActGetItemReq(/*total=*/true, 0);
  });
  const FireworksTab tabs[] = {{ActiveType, Tr(TextDefine::ID_LABEL_FIREWORKS_ACTIVE)},
                               {BuyGoodsType, Tr(TextDefine::ID_LABEL_FIREWORKS_BUY)}};
  ShowOfferTabs(tabs, IFireworksUI::FireworksDataChange, IActorLogicEvent::OnMainPlayerEquipChange);
}

void FireworksGetGoodsUI::FillTab(int tabId) {
  // Collecting at once applies to deeds, so the button is hidden beside the offers.
  m_btnQuickGet.show(tabId == ActiveType);
  if (tabId == ActiveType) {
    std::vector<Claim> claims;
    for (const auto& deeds : FireworksConfig().GetItemCfgList) claims.push_back(ClaimOfDeeds(deeds));
    // Keeps the rows in the order of the configuration.
    m_itemList->Fill(std::move(claims), RowOrder::AsGiven);
  } else {
    std::vector<Gift> offers;
    for (const auto& offer : FireworksConfig().BuyItemCfgList) {
      offers.push_back(FireworksOffer(offer, FireworksConfig().YanHuaActParamCfg.YanHuaItemID));
    }
    m_itemList->Fill(std::move(offers));
  }
}

bool FireworksGetGoodsUI::IsTabRed(int tabId) const {
  // The offers tab is never red, as buying is not something that waits to be collected.
  return tabId == ActiveType && FireworksDataMgr::Instance().CheckCanGetItem();
}

}  // namespace TzGame
