// What a role is given, or buys with a little money.
#pragma once

#include "Support/GameNative/ServedRole.h"

namespace StandIn {

// Mails, sign-in, tasks, idle gains, free draws, and all that can be opened.
void TakeGifts(ServedRole& role);

// Buys what a player does who pays a little, as soon as it is offered: the smallest pack of diamonds, which brings the
// gift for a first recharge, and the month card. Their diamonds become stamina.
void UsePurse(ServedRole& role);

}  // namespace StandIn
