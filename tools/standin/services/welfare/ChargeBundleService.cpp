// The gift for a role's first recharge, and the one for what it recharges after that.
#include "GameProto/net/ChargeGiftMessages.h"
#include "standin/BuildSettings.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/shop/AreaPrice.h"

namespace StandIn {
namespace {

struct ChargeBundleFile {
  net::CSNotifyFirstChargeActCfg first;
  net::CSNotifySecondChargeActCfg second;
  STORED(ChargeBundleFile, first, second)
};

const DataFile<ChargeBundleFile> kChargeBundles("welfare/chargeBundles");

// The second gift's sums as the client of the area counts them: in cents where it pays dollars. Those are whole ones,
// or packs that add up to the sum in yuan would lack a cent each.
uint32_t InSmallCoin(int64_t yuan) {
  return static_cast<uint32_t>(std::lround(PriceInArea(yuan)) * (Area() == "US" ? 100 : 1));
}

net::CSNotifySecondChargeActCfg SecondGift(const Player&) {
  net::CSNotifySecondChargeActCfg gift = kChargeBundles->second;
  gift.RequiredRmb = InSmallCoin(gift.RequiredRmb);
  return gift;
}

using FirstChargeState = net::CSNotifyFirstChargeActData;
using SecondChargeState = net::CSNotifySecondChargeActData;

void NoteForBundles(Player& player, const Deed& deed) {
  if (deed.kind != Deed::kRecharged) return;
  FirstChargeState& first = player.Synced<FirstChargeState>();
  if (first.LastChargeTime != 0) player.Synced<SecondChargeState>().ChargeRmb += InSmallCoin(deed.amount);
  first.LastChargeTime = player.Now();
}

net::CSFirstChargeGiftAwardRes TakeFirstGift(Player& player, const net::CSFirstChargeGiftAwardReq&) {
  RequireOpen(player, ResDef::ActivityType::ACTIVITY_TYPE_FIRST_CHARGE);
  FirstChargeState& state = player.Synced<FirstChargeState>();
  Require(state.AwardTime == 0, "首充之礼已经领取");
  Require(state.LastChargeTime != 0, "充值任意金额后方可领取");
  state.AwardTime = player.Now();
  return {.BootyAwardList = player.Grant(kChargeBundles->first.BootyList)};
}

net::CSSecondChargeGiftAwardRes TakeSecondGift(Player& player, const net::CSSecondChargeGiftAwardReq&) {
  RequireOpen(player, ResDef::ActivityType::ACTIVITY_TYPE_SECOND_CHARGE);
  SecondChargeState& state = player.Synced<SecondChargeState>();
  Require(state.AwardTime == 0, "再充之礼已经领取");
  Require(state.ChargeRmb >= SecondGift(player).RequiredRmb, "充值金额尚未达到");
  state.AwardTime = player.Now();
  return {.BootyAwardList = player.Grant(kChargeBundles->second.BootyList)};
}

}  // namespace

void RegisterChargeBundleService(Server& server) {
  Sync<net::CSNotifyFirstChargeActCfg>(server, [](const Player&) { return kChargeBundles->first; });
  Sync<FirstChargeState>(server);
  Sync<net::CSNotifySecondChargeActCfg>(server, SecondGift);
  Sync<SecondChargeState>(server);
  Serve<net::CSFirstChargeGiftAwardReq>(server, TakeFirstGift);
  Serve<net::CSSecondChargeGiftAwardReq>(server, TakeSecondGift);
  OnDeed(server, NoteForBundles);
  OnVeteran(server, [](Player& player) {
    player.Synced<FirstChargeState>() = {player.Now(), player.Now()};
    player.Synced<SecondChargeState>().ChargeRmb = InSmallCoin(68);
  });
}

}  // namespace StandIn
