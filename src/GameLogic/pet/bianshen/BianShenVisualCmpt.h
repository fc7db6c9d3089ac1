// Swaps a player's model while he is transformed. Every player in a battle has one.
// Not built yet: it does nothing.
#pragma once

#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class BianShenVisualCmpt final : public ActorCmpt {};

}  // namespace TzGame
