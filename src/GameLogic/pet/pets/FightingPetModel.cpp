/*
 * Puts the pet of a fighting slot into a model view, reading pet and kind from the current role's
 * data. The model goes in first, then scale and offset are applied to the view's actor.
 */
#include "GameLogic/pet/pets/FightingPetModel.h"

#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameProto/ResDef/PetBaseConfig.h"

namespace TzGame {

void ShowFightingPet(ModelView& view, net::PET_FIGHT_SLOT slot) {
  if (!CurrentRole()) return;
  const PlayerPetData& pets = CurrentRole()->PetData();
  const PetInfo* pet = pets.GetPetInfoByGID(pets.GetFightPetGID(slot));
  const ResDef::PetBaseConfig* kind = pet != nullptr ? pet->GetPetBaseConfig() : nullptr;
  // Also runs for an empty slot, with model 0, so that the view does not keep an earlier pet.
  view.ShowModel(kind != nullptr ? pet->ModelID() : 0, {.showsOff = false});
  if (kind == nullptr) return;
  // Any slot but the first takes the right side's values.
  const bool isLeft = slot == net::PET_FIGHT_SLOT::PET_FIGHT_FIRST_SLOT;
  view.Actor().ChangeScale(isLeft ? kind->LeftScaleInUI : kind->RightScaleInUI);
  view.Actor().ChangeLocalPos(isLeft ? Vector3{kind->LeftOffsetXInUI, kind->LeftOffsetYInUI, kind->LeftOffsetZInUI}
                                     : Vector3{kind->RightOffsetXInUI, kind->RightOffsetYInUI, kind->RightOffsetZInUI});
}

}  // namespace TzGame
