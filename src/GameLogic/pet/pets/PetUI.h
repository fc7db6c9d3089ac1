// The pets of the role: the two that fight beside him, and all others. A tap opens the details of one.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/pet/pets/PetItem.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/PET_FIGHT_SLOT.h"
#include "UI/pet/Pets.ui.h"

namespace TzGame {

// A place in the bag, which may be empty.
class PetBagItem : public PetBagItem_tpl {};

class PetUI : public PetUI_tpl {
  void OnCreate() override;
  void Fill();
  void FillSlots();
  void FillBag();
  // With both slots full, the player chooses which pet this one replaces; 0 ends that.
  void ChooseSlotFor(uint32_t petGid);
  void TapSlot(net::PET_FIGHT_SLOT slot);

  uint32_t m_waitingPetGid = 0;
  RecycledCells<PetBagItem> m_bag;
};

}  // namespace TzGame
