// The rows of the pages that reward recharging and spending, in the welfare centre and at a festival.
#pragma once

#include "GameLogic/common/activity/ClaimRow.h"

namespace TzGame {

class SpendingData;
class TotalChargeData;

// `take` asks for the tier's rewards. For spending it is not called after the end that its data name.
std::vector<Claim> ClaimsOf(const TotalChargeData& charges, const Delegate<void(int amount)>& take);
std::vector<Claim> ClaimsOf(const SpendingData& spending, const Delegate<void(int level)>& take);

}  // namespace TzGame
