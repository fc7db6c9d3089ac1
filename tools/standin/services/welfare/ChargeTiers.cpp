/*
 * Adds recharges, turned into diamonds, and spending, under the currency given as the deed's
 * subject, to the role's present round, each only while its activity's round is open.
 */
#include "standin/services/welfare/ChargeTiers.h"

namespace StandIn {

void NoteForChargeTiers(Player& player, const Deed& deed, ResDef::ActivityType charging,
                        ResDef::ActivityType spending) {
  if (deed.kind == Deed::kRecharged && RoundOf(player, charging).isOpen) {
    ThisRound<Thresholds>(player, charging).progress += deed.amount * kDiamondsPerYuan;
  }
  if (deed.kind == Deed::kSpent && RoundOf(player, spending).isOpen) {
    ThisRound<SpendingRound>(player, spending).sums[static_cast<int>(deed.subject)] += deed.amount;
  }
}

}  // namespace StandIn
