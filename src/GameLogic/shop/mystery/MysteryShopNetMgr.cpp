/*
 * Connects the mystery shop's messages with MysteryShopDataMgr. Pushes replace its configuration
 * or data as a whole, while the answers to the draw and to the click change a single field.
 * Logging out clears it, so the next role doesn't start with this one's discount.
 */
#include "GameLogic/shop/mystery/MysteryShopNetMgr.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/shop/mystery/MysteryShopDataMgr.h"
#include "GameProto/net/MysteryShopMessages.h"

namespace TzGame {

void MysteryShopNetMgr::Init() {
  OnPush<net::CSNotifyMysteryShopActCfg>(
      [](const auto& config) { MysteryShopDataMgr::Instance().UpdateMysteryShopCfg(config); });
  OnPush<net::CSNotifyMysteryShopActData>(
      [](const auto& data) { MysteryShopDataMgr::Instance().UpdateMysteryShopData(data); });
}

void MysteryShopNetMgr::OnRoleLogout() { MysteryShopDataMgr::Instance().Clear(); }

void MysteryShopNetMgr::MysteryShopActLotteryReq() {
  Ask(net::CSMysteryShopActLotteryReq{},
      [](const auto& answer) { MysteryShopDataMgr::Instance().UpdateMysteryShopDiscount(answer.Discount); });
}

void MysteryShopNetMgr::MysteryShopActBuyItemReq(uint32_t id) {
  // The answer only shows the rewards. What is left of the goods is not counted down here but
  // taken from the data the server pushes.
  Ask(net::CSMysteryShopActBuyItemReq{id},
      [](const auto& answer) { ICommUI::ShowGetRewardUI(answer.BootyAwardList, /*bShowExp=*/false); });
}

void MysteryShopNetMgr::MysteryShopActClickReq() {
  Ask(net::CSMysteryShopActClickReq{},
      [](const auto& answer) { MysteryShopDataMgr::Instance().UpdateMysteryShopRedPoint(answer.HasRed); });
}

}  // namespace TzGame
