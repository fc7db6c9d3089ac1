// The welfare centre's rewards for recharging and for spending. Each tier is given once a round.
#include "GameProto/net/CumulativeChargeMessages.h"
#include "standin/services/social/Mail.h"
#include "standin/services/welfare/ChargeTiers.h"

namespace StandIn {
namespace {

struct ChargeGiftFile {
  net::CSGetCumuChargeConfRes recharging;
  net::CSGetCumuConsumeConfRes spending;
  STORED(ChargeGiftFile, recharging, spending)
};

const DataFile<ChargeGiftFile> kChargeGifts("welfare/chargeGifts");

using ResDef::CurrencyType;

// Two activities, each with rounds of its own, so one can end while the other runs on.
constexpr auto kChargeGift = ResDef::ActivityType::ACTIVITY_TYPE_CHARGE_GIFT;
constexpr auto kSpendingGift = ResDef::ActivityType::ACTIVITY_TYPE_CONSUME_GIFT;

net::CSGetCumuChargeDataRes ChargeProgress(const Player& player) {
  // In diamonds, as NoteForChargeTiers adds them up, not in yuan.
  const auto sum = static_cast<int32_t>(ThisRound<Thresholds>(player, kChargeGift).progress);
  net::CSGetCumuChargeDataRes message = {.CumuMoneyNum = sum};
  FillChargeClaims(player, kChargeGift, message.CumuChargeActAwardRecord);
  return message;
}

// CumuMoney names the tier by its amount; what the role has recharged is read from its round.
net::CSGetCumuChargeAwardRes ClaimCharge(Player& player, const net::CSGetCumuChargeAwardReq& request) {
  const auto& tiers = kChargeGifts->recharging.CumuChargeActEntries;
  return {.BootyAwardList = ClaimChargeTier(player, kChargeGift, tiers, request.CumuMoney)};
}

net::CSGetCumuConsumeConfRes SpendingTiers(const Player& player) {
  net::CSGetCumuConsumeConfRes message = kChargeGifts->spending;
  // The end is that of the role's present round, written over whatever the file holds, and in a
  // copy so that the shared file stays as it is.
  message.EndTime = static_cast<int32_t>(RoundOf(player, kSpendingGift).endTime);
  return message;
}

net::CSGetCumuConsumeDataRes SpendingProgress(const Player& player) {
  net::CSGetCumuConsumeDataRes message;
  FillSpending(player, kSpendingGift, kChargeGifts->spending.CumuConsumeActEntries, message.CumuConsumeMoneyRecord,
               message.CumuConsumeActAwardRecord);
  return message;
}

net::CSGetCumuConsumeAwardRes ClaimSpending(Player& player, const net::CSGetCumuConsumeAwardReq& request) {
  const auto& tiers = kChargeGifts->spending.CumuConsumeActEntries;
  return {.CumuMoneyLevel = request.CumuMoneyLevel,
          .BootyAwardList = ClaimSpendingTier(player, kSpendingGift, tiers, request.CumuMoneyLevel)};
}

}  // namespace

void RegisterChargeGiftService(Server& server) {
  Sync<net::CSGetCumuChargeConfRes>(server, [](const Player&) { return kChargeGifts->recharging; });
  Sync<net::CSGetCumuChargeDataRes>(server, ChargeProgress);
  Sync<net::CSGetCumuConsumeConfRes>(server, SpendingTiers);
  Sync<net::CSGetCumuConsumeDataRes>(server, SpendingProgress);

  // Only the recharge messages can also be asked for here; those on spending go out through Sync
  // alone.
  ServeSynced<net::CSGetCumuChargeConfReq>(server);
  ServeSynced<net::CSGetCumuChargeDataReq>(server);
  Serve<net::CSGetCumuChargeAwardReq>(server, ClaimCharge);
  Serve<net::CSGetCumuConsumeAwardReq>(server, ClaimSpending);

  // One handler feeds both activities; it sorts the deeds by kind, and other kinds do nothing.
  OnDeed(server,
         [](Player& player, const Deed& deed) { NoteForChargeTiers(player, deed, kChargeGift, kSpendingGift); });
  // Takes the round handed in rather than ThisRound, since the one to settle is the one that has
  // ended.
  OnRoundOver<Thresholds>(server, kChargeGift, [](Player& player, const Thresholds& round) {
    SendLeftovers(player, "累充豪礼", UnclaimedCharges(kChargeGifts->recharging.CumuChargeActEntries, round));
  });
  OnRoundOver<SpendingRound>(server, kSpendingGift, [](Player& player, const SpendingRound& round) {
    SendLeftovers(player, "千金一掷", UnclaimedSpending(kChargeGifts->spending.CumuConsumeActEntries, round));
  });
  OnVeteran(server, [](Player& player) {
    Thresholds& charges = ThisRound<Thresholds>(player, kChargeGift);
    // Set before the claim, so that the tier of 60 is already reached by the 1280.
    charges.progress = 1280;
    charges.Claim(player, 60);
    SpendingRound& spending = ThisRound<SpendingRound>(player, kSpendingGift);
    spending.sums[static_cast<int>(CurrencyType::CURRENCY_DIAMOND)] = 860;
    spending.sums[static_cast<int>(CurrencyType::CURRENCY_GOLD)] = 128'000;
    // Marks level 1 as taken without granting its reward. SpendingState looks first for the level
    // in this map, so the sums above do not matter for it.
    spending.claimTimes[1] = player.Now();
  });
}

}  // namespace StandIn
