/*
 * Draws one fighting slot from two facts, whether its function is open and which pet stands in it,
 * so that the lock, the empty picture and the pet exclude one another.
 */
#include "GameLogic/pet/pets/PetFightItem.h"

#include "GameLogic/pet/pets/PetItem.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

ResDef::FuncType PetFightItem::FunctionOf(net::PET_FIGHT_SLOT slot) {
  using enum ResDef::FuncType;
  // Whatever is not the second slot counts as the first.
  return slot == net::PET_FIGHT_SLOT::PET_FIGHT_SECOND_SLOT ? FUNC_TYPE_PET_SECOND_POS : FUNC_TYPE_PET_FIRST_POS;
}

void PetFightItem::Init(net::PET_FIGHT_SLOT slot, bool isChoosing) {
  if (!CurrentRole()) return;
  const bool isOpen = FuncOpenMgr::Instance().CheckFuncOpen(FunctionOf(slot));
  const PlayerPetData& pets = CurrentRole()->PetData();
  // A shut slot counts as empty whatever id the data holds for it, which keeps a pet from showing
  // beside the lock.
  const PetInfo* pet = isOpen ? pets.GetPetInfoByGID(pets.GetFightPetGID(slot)) : nullptr;
  const auto* function = Table<ResDef::FuncOpenConfig>().Get(FunctionOf(slot));
  m_goLock.show(!isOpen);
  m_textNeedLv.text(function != nullptr ? function->NotOpenTipsDesc : "");
  m_imgDefault.show(isOpen && pet == nullptr);
  m_itemPet->Init(pet);
  m_goChange.show(isOpen && isChoosing);
}

}  // namespace TzGame
