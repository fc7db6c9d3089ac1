// One of the two fighting slots: shut, empty or with its pet.
#pragma once

#include "GameProto/ResDef/FuncType.h"
#include "GameProto/net/PET_FIGHT_SLOT.h"
#include "UI/pet/Pets.ui.h"

namespace TzGame {

class PetFightItem : public PetFightItem_tpl {
 public:
  // The function that opens a slot.
  static ResDef::FuncType FunctionOf(net::PET_FIGHT_SLOT slot);

  // While the player chooses which pet to replace, an arrow points at it.
  void Init(net::PET_FIGHT_SLOT slot, bool isChoosing);
};

}  // namespace TzGame
