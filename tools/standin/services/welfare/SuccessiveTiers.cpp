/*
 * Recharges add up per day of a round, and claims are judged against these sums, either for a
 * single day or for so many days in all. NoteForSuccessiveTiers fills diamondsByDay, and StateOf
 * compares it with a tier and with the claims made so far. ClaimSuccessiveDay and
 * UnclaimedSuccessive both ask StateOf, so they agree on what is due.
 */
#include "standin/services/welfare/SuccessiveTiers.h"

#include "standin/services/shop/Charge.h"

namespace StandIn {
namespace {

ClaimState StateOf(const SuccessiveRound& round, bool isDaily, const SuccessiveClaim& claim) {
  const auto isThis = [&claim](const SuccessiveClaim& taken) {
    return taken.day == claim.day && taken.diamonds == claim.diamonds;
  };
  if (std::ranges::any_of(isDaily ? round.dailyClaims : round.totalClaims, isThis)) return ClaimState::Taken;
  const auto isReached = [&claim](const auto& charged) { return charged.second >= claim.diamonds; };
  // A daily claim looks at the sum of its own day; a total claim counts the days that reach the
  // tier, whether or not they follow each other. With sums of 60, 0 and 100 and the tier 60, two
  // days count: the total of day 2 is ready, that of day 3 is still open, but the daily reward of
  // day 3 is ready.
  const bool isDue = isDaily ? ValueOr(round.diamondsByDay, claim.day, 0) >= claim.diamonds
                             : std::ranges::count_if(round.diamondsByDay, isReached) >= claim.day;
  return isDue ? ClaimState::Ready : ClaimState::Open;
}

}  // namespace

void NoteForSuccessiveTiers(Player& player, const Deed& deed, ResDef::ActivityType activity) {
  const Round round = RoundOf(player, activity);
  if (deed.kind != Deed::kRecharged || !round.isOpen) return;
  // A day's first recharge starts from 0, and later ones of that day add to it. The cast drops a
  // fraction of each recharge by itself.
  ThisRound<SuccessiveRound>(player, activity).diamondsByDay[round.day] +=
      static_cast<int>(deed.amount * kDiamondsPerYuan);
}

RewardList ClaimSuccessiveDay(Player& player, ResDef::ActivityType activity, std::span<const SuccessiveTier> tiers,
                              bool isDaily, const SuccessiveClaim& claim) {
  RequireOpen(player, activity);
  const auto& tier = Require(FindIn(tiers, &SuccessiveTier::diamonds, claim.diamonds), "没有这档奖励");
  Require(claim.day >= 1 && claim.day <= std::ssize(tier.days), "没有这一天");
  // Days count from 1 and the vector from 0; the check above keeps the index in range.
  const DayOfTier& day = tier.days[static_cast<size_t>(claim.day) - 1];
  const RewardList& rewards = isDaily ? day.rewards : day.total;
  // A day may hold just one of the two rewards, so the missing one is refused before a claim is
  // noted.
  Require(!rewards.AwardItem.empty(), "没有这份奖励");

  SuccessiveRound& round = ThisRound<SuccessiveRound>(player, activity);
  RequireReady(StateOf(round, isDaily, claim));
  (isDaily ? round.dailyClaims : round.totalClaims).push_back(claim);
  return player.Grant(rewards);
}

// Changes nothing in the round: it adds up what is ready and leaves the marking of claims to the
// caller.
RewardList UnclaimedSuccessive(std::span<const SuccessiveTier> tiers, const SuccessiveRound& round) {
  RewardList rewards;
  for (const SuccessiveTier& tier : tiers) {
    SuccessiveClaim claim = {.diamonds = tier.diamonds};
    for (const DayOfTier& day : tier.days) {
      // The claim starts at day 0, so it has to be raised before StateOf sees it.
      ++claim.day;
      if (StateOf(round, /*isDaily=*/true, claim) == ClaimState::Ready) Rewards::Add(rewards, day.rewards);
      if (StateOf(round, /*isDaily=*/false, claim) == ClaimState::Ready) Rewards::Add(rewards, day.total);
    }
  }
  return rewards;
}

int DaysSoFar(const Round& round) {
  if (round.isOpen || round.id == 0) return round.day;
  // endTime itself no longer belongs to the round. One that opens on day 10 and ends at the very
  // start of day 17 has its last moment on day 16, which makes 7 days and not 8.
  return DayOf(round.endTime - 1) - DayOf(round.openTime) + 1;
}

}  // namespace StandIn
