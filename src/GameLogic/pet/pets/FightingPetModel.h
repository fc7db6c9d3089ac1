// The pets that stand beside the role in windows.
#pragma once

#include "GameProto/net/PET_FIGHT_SLOT.h"

namespace TzGame {

class ModelView;

// The pet of that slot as it looks now, placed as its kind says for that side; nothing for an empty slot.
void ShowFightingPet(ModelView& view, net::PET_FIGHT_SLOT slot);

}  // namespace TzGame
