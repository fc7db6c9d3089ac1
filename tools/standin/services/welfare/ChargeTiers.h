// Tiers that reward so much recharged, or so much spent of one currency or another, once a round. The welfare centre
// and the festival each have them, on messages of their own: `tiers`, `claims` and `sums` are the lists of those.
#pragma once

#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {

// Both maps fill as things happen: a currency without an entry counts as 0, and a level without
// one as not yet taken.
struct SpendingRound {
  std::map<int, int64_t> sums;         // by currency
  std::map<int, uint32_t> claimTimes;  // by level
  STORED(SpendingRound, sums, claimTimes)
};

// For OnDeed. Recharges count in diamonds.
void NoteForChargeTiers(Player& player, const Deed& deed, ResDef::ActivityType charging, ResDef::ActivityType spending);

template <class Claims>
void FillChargeClaims(const Player& player, ResDef::ActivityType activity, Claims& claims) {
  // The key is the tier's amount, so the client gets pairs of amount and time, added to what
  // claims already holds.
  for (const auto& [amount, time] : ThisRound<Thresholds>(player, activity).claimTimes) {
    claims.push_back({static_cast<int32_t>(amount), static_cast<int32_t>(time)});
  }
}

template <class Tiers>
RewardList ClaimChargeTier(Player& player, ResDef::ActivityType activity, const Tiers& tiers, int64_t amount) {
  RequireOpen(player, activity);
  const auto& tier = Require(FindIn(tiers, &Tiers::value_type::CumuMoneyNum, amount), "没有这档奖励");
  // Recorded before the grant, under the amount in the tier itself.
  ThisRound<Thresholds>(player, activity).Claim(player, tier.CumuMoneyNum);
  return player.Grant(tier.BootyAwardList);
}

template <class Tiers>
RewardList UnclaimedCharges(const Tiers& tiers, const Thresholds& round) {
  using Tier = typename Tiers::value_type;
  return round.Unclaimed(tiers, &Tier::CumuMoneyNum, &Tier::BootyAwardList);
}

template <class Tiers, class Sums, class Claims>
void FillSpending(const Player& player, ResDef::ActivityType activity, const Tiers& tiers, Sums& sums, Claims& claims) {
  using Tier = typename Tiers::value_type;
  const SpendingRound& round = ThisRound<SpendingRound>(player, activity);
  for (const auto& [currency, sum] : round.sums) {
    const auto type = static_cast<ResDef::CurrencyType>(currency);
    const auto isAsked = [type](const Tier& tier) { return tier.CumuMoneyType == type; };
    // Sums are kept for whatever currency was spent, but only those some tier asks for are sent:
    // with tiers in diamonds alone, 500 gold spent stays out of the message.
    if (std::ranges::any_of(tiers, isAsked)) sums.push_back({type, static_cast<int32_t>(sum)});
  }
  for (const auto& [level, time] : round.claimTimes) {
    // The record holds only level and time; currency and amount come from the tier, so a level
    // that the tiers do not have is left out.
    if (const Tier* tier = FindIn(tiers, &Tier::CumuMoneyLevel, level)) {
      claims.push_back({level, tier->CumuMoneyType, tier->CumuMoneyNum, static_cast<int32_t>(time)});
    }
  }
}

ClaimState SpendingState(const SpendingRound& round, const auto& tier) {
  // Taken comes first, for the sum still suffices after a claim. For a tier of 500, a sum of 499
  // is Open and 500 is Ready.
  if (round.claimTimes.contains(tier.CumuMoneyLevel)) return ClaimState::Taken;
  const int64_t sum = ValueOr(round.sums, static_cast<int>(tier.CumuMoneyType), 0);
  return sum >= tier.CumuMoneyNum ? ClaimState::Ready : ClaimState::Open;
}

template <class Tiers>
RewardList ClaimSpendingTier(Player& player, ResDef::ActivityType activity, const Tiers& tiers, int level) {
  RequireOpen(player, activity);
  const auto& tier = Require(FindIn(tiers, &Tiers::value_type::CumuMoneyLevel, level), "没有这档奖励");
  SpendingRound& round = ThisRound<SpendingRound>(player, activity);
  RequireReady(SpendingState(round, tier));
  // This entry is what turns the level to Taken, so a repeated request fails at the check above.
  round.claimTimes[tier.CumuMoneyLevel] = player.Now();
  return player.Grant(tier.BootyAwardList);
}

RewardList UnclaimedSpending(const auto& tiers, const SpendingRound& round) {
  RewardList rewards;
  for (const auto& tier : tiers) {
    // Rewards of several tiers are merged into one list. Tiers taken or not reached add nothing.
    if (SpendingState(round, tier) == ClaimState::Ready) Rewards::Add(rewards, tier.BootyAwardList);
  }
  return rewards;
}

}  // namespace StandIn
