// The welfare centre's rewards for recharging and for spending. Each tier is given once a round.
#include "GameProto/net/CumulativeChargeMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {
namespace {

struct ChargeGiftFile {
  net::CSGetCumuChargeConfRes recharging;
  net::CSGetCumuConsumeConfRes spending;
  STORED(ChargeGiftFile, recharging, spending)
};

const DataFile<ChargeGiftFile> kChargeGifts("welfare/chargeGifts");

using ResDef::CurrencyType;

constexpr auto kChargeGift = ResDef::ActivityType::ACTIVITY_TYPE_CHARGE_GIFT;
constexpr auto kSpendingGift = ResDef::ActivityType::ACTIVITY_TYPE_CONSUME_GIFT;

struct SpendingRound {
  std::map<int, int64_t> sums;         // by currency
  std::map<int, uint32_t> claimTimes;  // by level
  STORED(SpendingRound, sums, claimTimes)
};

void NoteForChargeGifts(Player& player, const Deed& deed) {
  if (deed.kind == Deed::kRecharged && RoundOf(player, kChargeGift).isOpen) {
    ThisRound<Thresholds>(player, kChargeGift).progress += deed.amount * kDiamondsPerYuan;
  }
  if (deed.kind == Deed::kSpent && RoundOf(player, kSpendingGift).isOpen) {
    ThisRound<SpendingRound>(player, kSpendingGift).sums[static_cast<int>(deed.subject)] += deed.amount;
  }
}

net::CSGetCumuChargeDataRes ChargeProgress(const Player& player) {
  const Thresholds& tiers = ThisRound<Thresholds>(player, kChargeGift);
  net::CSGetCumuChargeDataRes message = {.CumuMoneyNum = static_cast<int32_t>(tiers.progress)};
  for (const auto& [amount, time] : tiers.claimTimes) {
    message.CumuChargeActAwardRecord.push_back({static_cast<int32_t>(amount), static_cast<int32_t>(time)});
  }
  return message;
}

net::CSGetCumuChargeAwardRes ClaimChargeTier(Player& player, const net::CSGetCumuChargeAwardReq& request) {
  RequireOpen(player, kChargeGift);
  const auto& tiers = kChargeGifts->recharging.CumuChargeActEntries;
  const auto& tier =
      Require(FindIn(tiers, &net::CSCumuChargeActEntry::CumuMoneyNum, request.CumuMoney), "没有这档奖励");
  ThisRound<Thresholds>(player, kChargeGift).Claim(player, tier.CumuMoneyNum);
  return {.BootyAwardList = player.Grant(tier.BootyAwardList)};
}

net::CSGetCumuConsumeConfRes SpendingTiers(const Player& player) {
  net::CSGetCumuConsumeConfRes message = kChargeGifts->spending;
  message.EndTime = static_cast<int32_t>(RoundOf(player, kSpendingGift).endTime);
  return message;
}

const net::CSCumuConsumeActEntry* SpendingTier(int64_t level) {
  return FindIn(kChargeGifts->spending.CumuConsumeActEntries, &net::CSCumuConsumeActEntry::CumuMoneyLevel, level);
}

net::CSGetCumuConsumeDataRes SpendingProgress(const Player& player) {
  const SpendingRound& round = ThisRound<SpendingRound>(player, kSpendingGift);
  net::CSGetCumuConsumeDataRes message;
  for (const auto& [currency, sum] : round.sums) {
    const auto type = static_cast<CurrencyType>(currency);
    const auto isAsked = [type](const auto& tier) { return tier.CumuMoneyType == type; };
    if (std::ranges::none_of(kChargeGifts->spending.CumuConsumeActEntries, isAsked)) continue;
    message.CumuConsumeMoneyRecord.push_back({type, static_cast<int32_t>(sum)});
  }
  for (const auto& [level, time] : round.claimTimes) {
    if (const auto* tier = SpendingTier(level)) {
      message.CumuConsumeActAwardRecord.push_back(
          {level, tier->CumuMoneyType, tier->CumuMoneyNum, static_cast<int32_t>(time)});
    }
  }
  return message;
}

net::CSGetCumuConsumeAwardRes ClaimSpendingTier(Player& player, const net::CSGetCumuConsumeAwardReq& request) {
  RequireOpen(player, kSpendingGift);
  const auto& tier = Require(SpendingTier(request.CumuMoneyLevel), "没有这档奖励");
  SpendingRound& round = ThisRound<SpendingRound>(player, kSpendingGift);
  const bool isReached = round.sums[static_cast<int>(tier.CumuMoneyType)] >= tier.CumuMoneyNum;
  const bool isNew = round.claimTimes.try_emplace(tier.CumuMoneyLevel, player.Now()).second;
  RequireReady(!isNew ? ClaimState::Taken : isReached ? ClaimState::Ready : ClaimState::Open);
  return {.CumuMoneyLevel = tier.CumuMoneyLevel, .BootyAwardList = player.Grant(tier.BootyAwardList)};
}

}  // namespace

void RegisterChargeGiftService(Server& server) {
  Sync<net::CSGetCumuChargeConfRes>(server, [](const Player&) { return kChargeGifts->recharging; });
  Sync<net::CSGetCumuChargeDataRes>(server, ChargeProgress);
  Sync<net::CSGetCumuConsumeConfRes>(server, SpendingTiers);
  Sync<net::CSGetCumuConsumeDataRes>(server, SpendingProgress);

  ServeSynced<net::CSGetCumuChargeConfReq>(server);
  ServeSynced<net::CSGetCumuChargeDataReq>(server);
  Serve<net::CSGetCumuChargeAwardReq>(server, ClaimChargeTier);
  Serve<net::CSGetCumuConsumeAwardReq>(server, ClaimSpendingTier);

  OnDeed(server, NoteForChargeGifts);
  OnVeteran(server, [](Player& player) {
    Thresholds& charges = ThisRound<Thresholds>(player, kChargeGift);
    charges.progress = 1280;
    charges.Claim(player, 60);
    SpendingRound& spending = ThisRound<SpendingRound>(player, kSpendingGift);
    spending.sums[static_cast<int>(CurrencyType::CURRENCY_DIAMOND)] = 860;
    spending.sums[static_cast<int>(CurrencyType::CURRENCY_GOLD)] = 128'000;
    spending.claimTimes[1] = player.Now();
  });
}

}  // namespace StandIn
