/*
 * Connects the events that ask for the transformation window and for a skill's details to what
 * they open.
 */
#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/pet/bianshen/BianShenData.h"
#include "GameLogic/pet/bianshen/BianShenSkill.h"
#include "GameLogic/pet/bianshen/BianShenUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterBianShenUIController() {
  ShowOn<BianShenUI>(IBianShenUI::ShowBianShenUI);
  GameEvent::AddListener(IBianShenUI::ShowBianShenSkillDetailUI, [](uint32_t bianShenType, uint32_t skillPos) {
    // The event carries only the two keys; the skill is built when it fires, so the details show
    // its level at that moment.
    UnitSkillUI::ShowDetail(BianShenSkill::At(CurrentRole()->BianShenData(), bianShenType, skillPos).skill);
  });
}

}  // namespace TzGame
