/*
 * Fills the cell of one pet: picture and frame through the equipment cell, then the marks that the
 * caller asked for.
 */
#include "GameLogic/pet/pets/PetItem.h"

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/pet/pets/PlayerPetData.h"

namespace TzGame {

void PetItem::Init(const PetInfo* pet, PetMarks marks) {
  using enum PetMarks;
  Show(pet != nullptr);
  if (pet == nullptr) return;
  m_itemEquip->RefreshDataByPetInfo(pet);
  m_goPrefix.show(marks == Prefix || marks == PrefixAndFighting);
  m_textPrefix.text(PlayerPetData::GetPetPrefixName(pet->PetPrefix()));
  m_textPrefix.color(UICommonCfg::GetPrefixTypeColor(pet->PetPrefix()));
  // The pet's entry does not tell whether it fights, so the current role's slots are asked by id.
  m_goFighting.show((marks == Fighting || marks == PrefixAndFighting) && PetInfo::IsFighting(pet->PetGID()));
  m_goVariation.show(pet->IsVaried());
  // A varied pet shows only the mark of variation, even if its kind is rare.
  m_goRare.show(pet->IsRarePet() && !pet->IsVaried());
}

}  // namespace TzGame
