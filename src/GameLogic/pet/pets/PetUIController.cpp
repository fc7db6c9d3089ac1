/*
 * Binds events of IPetUI to the windows they open, with an Init function to receive the event's
 * arguments where one is named. The tip window is bound for other players' pets only; PetUI opens
 * it directly for own ones.
 */
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/pets/PetCompoundResultUI.h"
#include "GameLogic/pet/pets/PetIllusionUI.h"
#include "GameLogic/pet/pets/PetPromotionUI.h"
#include "GameLogic/pet/pets/PetTipUI.h"
#include "GameLogic/pet/pets/PetUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterPetUIController() {
  ShowOn<PetUI>(IPetUI::ShowPetUI);
  ShowOn(IPetUI::ShowOtherPetTipUI, &PetTipUI::InitOther);
  ShowOn(IPetUI::ShowPetCompoundResultUI, &PetCompoundResultUI::Init);
  ShowOn(IPetUI::ShowPetPromotionUI, &PetPromotionUI::Init);
  ShowOn(IPetUI::ShowPetIllusionUI, &PetIllusionUI::Init);
}

}  // namespace TzGame
