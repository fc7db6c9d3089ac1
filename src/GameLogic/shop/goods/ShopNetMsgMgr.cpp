/*
 * Sends the shops' requests and deals with what comes back. Init subscribes to the server's
 * pushes, which are stored in ShopDataMgr, raised as an IShopLogicEvent, or both. A purchase goes
 * out through Ask, and the handler of its answer shows the rewards or tells the windows; handlers
 * run after the call has returned, so they capture ids and callbacks by value. Paying money takes
 * two steps: ChargeCheckReq asks the server, and its answer leads to RequestCharge, which hands
 * the goods to ChargeMgr.
 */
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/shop/charge/ChargeMgr.h"
#include "GameLogic/shop/goods/ShopConfigMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSBuyStmaReq.h"
#include "GameProto/net/CSExchangeShopBuyReq.h"
#include "GameProto/net/CSExchangeShopRefreshReq.h"
#include "GameProto/net/CSItemUseReq.h"
#include "GameProto/net/CSQueryExchangeShopReq.h"
#include "GameProto/net/ShopMessages.h"

namespace TzGame {
namespace {

using namespace net;

constexpr float kSecondsBetweenChargeChecks = 2;

void ShowBought(const CSBootyAwardList& rewards) { ICommUI::ShowGetRewardUI(rewards, /*bShowExp=*/false); }

// Without its answer, the shelf before the player may be another than the server's.
AskOptions ShowingTheShelfAnew(uint8_t shopType) {
  return {.onLost = [shopType] { ShopNetMsgMgr::Instance().QueryExchangeShopReq(shopType); }};
}

}  // namespace

void ShopNetMsgMgr::Init() {
  // QueryExchangeShopReq passes no handler of its own, because the stock it asks for is picked up
  // here.
  OnPush<CSQueryExchangeShopRes>(
      [](const CSQueryExchangeShopRes& shop) { IShopLogicEvent::OnExchangeShopChange(shop); });
  OnPush<CSShopRefreshItemNumNotify>([](const CSShopRefreshItemNumNotify& refreshes) {
    // Stored before the event is raised, so that a listener that calls GetRefreshItemNum reads the
    // new counts.
    ShopDataMgr::Instance().ShopRefreshItemNumNotify(refreshes);
    IShopLogicEvent::OnRefreshDataChange();
  });
  OnPush<CSQuickBuyConfigNotify>(
      [](const CSQuickBuyConfigNotify& config) { ShopDataMgr::Instance().UpdateQuickBuyCfg(config); });
  OnPush<CSQuickBuyData>([](const CSQuickBuyData& bought) { ShopDataMgr::Instance().UpdateQuickBuyData(bought); });
}

// The data module hears this answer and that to the goods query, and tells a refusal.
void ShopNetMsgMgr::GetShopItemReq(uint8_t shopType) { Ask(CSGetShopItemReq{shopType}, {}, {.tip = ShowTip::No}); }
void ShopNetMsgMgr::QueryGoodsInfoReq() { Ask(CSQueryGoodsInfoReq{}, {}, {.tip = ShowTip::No}); }

void ShopNetMsgMgr::ReflashShopItemReq(uint8_t shopType) {
  Ask(CSShopRefreshItemReq{shopType}, [] { Engine::TapGuard::LetBeSeen(); });
}

void ShopNetMsgMgr::BuyShopItemReq(int shopId, uint32_t shopIndex) {
  Ask(CSBuyShopItemReq{.ShopID = shopId, .Idx = shopIndex}, [shopId](const CSBuyShopItemRes& answer) {
    IShopLogicEvent::OnBuyShopItemSucc(shopId);
    ShowBought(answer.BootyList);
  });
}

void ShopNetMsgMgr::QuickBuyReq(uint32_t itemId, uint32_t count) {
  Ask(CSQuickBuyReq{.ItemID = itemId, .Cnt = count}, [](const CSQuickBuyRes& answer) { ShowBought(answer.BootyList); });
}

void ShopNetMsgMgr::BuyBoxReq(int boxId, uint8_t boxType, int alreadyBuyNum, BoxPayment payment) {
  // For diamonds the count includes the box being bought: with 4 bought before, the opening window
  // is given 5. Other payments give it 0. The server still gets the count from before the
  // purchase.
  const int boughtCount = payment == BoxPayment::Diamonds ? alreadyBuyNum + 1 : 0;
  Ask(CSBuyBoxReq{.BoxID = boxId, .Type = boxType, .AlreadyBuyNum = alreadyBuyNum}, [=](const CSBuyBoxRes& answer) {
    IShopUI::CloseOpenBoxUI();
    const ResDef::BuyBoxConfig* box = ShopConfigMgr::Instance().GetBuyBoxConfig(boxId);
    // The opening window needs the box's row. Without one, the rewards are shown in the plain
    // window, so the player still sees what he got.
    box != nullptr ? IShopUI::ShowOpenBoxUI(answer.BootyList, *box, boughtCount) : ShowBought(answer.BootyList);
  });
}

void ShopNetMsgMgr::BuyItemReq(int eventId, int buyIndex) {
  Ask(CSBossBuyItemReq{.BossEventID = eventId, .BuyIdx = buyIndex}, [](const CSBossBuyItemRes& answer) {
    // Recorded before the windows are told, so that CheckHasBuyByIndex already says yes when they
    // redraw.
    ShopDataMgr::Instance().AddHasBuyIndex(answer.BuyIdx);
    IShopUI::BuyItemSuccessRes();
  });
}

void ShopNetMsgMgr::BuyGoldReq(int goldId) { Ask(CSBuyGoldReq{goldId}); }

void ShopNetMsgMgr::BuyGoldReq(int needDiamond, const Delegate<void()>& onSuccess) {
  // onSuccess is captured as a copy, since the caller's reference may be gone when the answer
  // comes.
  Ask(CSQuickBuyGoldReq{needDiamond}, [onSuccess] {
    IShopUI::BuyGoldSuccessRes();
    onSuccess();
  });
}

void ShopNetMsgMgr::BuyStmaReq() {
  Ask(CSBuyStmaReq{}, [] {
    // This handler takes nothing from the answer, so the reward list is built here from
    // BuyStmaNum, the same amount that BuySTMAUI offers.
    CSBootyAwardList bought;
    bought.AwardItem.push_back({.AwardItemType = static_cast<int32_t>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_STMA),
                                .AwardItemCnt = IntParam(ResDef::FuncIdDef::BuyStmaNum)});
    ShowBought(bought);
  });
}

void ShopNetMsgMgr::ChargeCheckReq(uint32_t goodsId) {
  const float now = GameTime::realtimeSinceStartup();
  // The first call passes because no time is set yet. After a request at 10.0, a call at 11.5 is
  // dropped and one at 12.0 goes out. A dropped call doesn't move the time, so repeated taps can't
  // put off the next request.
  if (m_lastChargeCheckTime && now - *m_lastChargeCheckTime < kSecondsBetweenChargeChecks) return;
  m_lastChargeCheckTime = now;
  Ask(CSChargeCheckReq{goodsId}, [this](const CSChargeCheckRes& answer) { RequestCharge(answer.GoodId); });
}

void ShopNetMsgMgr::RequestCharge(uint32_t goodsId) { DataCenterSys::Instance().ChargeMgr().StartCharge(goodsId); }

void ShopNetMsgMgr::QueryExchangeShopReq(uint8_t shopType) { Ask(CSQueryExchangeShopReq{shopType}); }

void ShopNetMsgMgr::ExchangeShopBuyReq(uint32_t shopItemNo, uint8_t shopType) {
  CSExchangeShopBuyReq request;
  request.ExchangeShopItemNO = shopItemNo;
  request.Type = shopType;
  // If the answer is lost, the shelf is queried again but the purchase isn't repeated, for it may
  // already have gone through.
  Ask(
      request, [](const CSExchangeShopBuyRes& answer) { ShowBought(answer.BootyAwardList); },
      ShowingTheShelfAnew(shopType));
}

void ShopNetMsgMgr::ExchangeShopRefreshReq(uint8_t shopType) {
  Ask(CSExchangeShopRefreshReq{shopType}, [] { Engine::TapGuard::LetBeSeen(); }, ShowingTheShelfAnew(shopType));
}

void ShopNetMsgMgr::ItemUseReq(uint32_t itemGid, uint32_t count, uint32_t itemId, std::span<const int32_t> params) {
  CSItemUseReq request = {.ItemGID = itemGid, .ItemNum = count, .ItemID = itemId};
  // The parameters are copied, so the caller's array needs to live only for this call.
  request.Param.assign(params);
  Ask(request, [](const CSItemUseRes& answer) {
    IShopUI::UseItemSuccessRes();
    ShowBought(answer.BootyAwardList);
  });
}

}  // namespace TzGame
