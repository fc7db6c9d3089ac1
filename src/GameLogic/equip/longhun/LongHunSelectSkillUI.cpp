/*
 * Offers the active skills of the current role and sends the chosen one to the server for the
 * given slot; without a role nothing is offered.
 */
#include "GameLogic/equip/longhun/LongHunSelectSkillUI.h"

#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/LongHunUISkillPage.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {

void LongHunSelectSkillUI::InitUI(int index, uint32_t selectSkillId) {
  if (!CurrentRole()) return;
  std::vector<SkillOption> learnt;
  for (const uint32_t skillId : CurrentRole()->LongHunData().GetActiveSkillIDList()) {
    // An id for which LongHunSkillOf finds nothing is left out.
    if (const std::optional<UnitSkill> skill = LongHunSkillOf(skillId)) learnt.push_back({skillId, *skill});
  }
  // The index is captured by value, since the choice is made after InitUI has returned.
  Offer({.options = learnt, .chosenId = selectSkillId, .choose = [index](uint32_t skillId) {
           LongHunNetMgr::ReqEquipSkill(skillId, index);
         }});
}

}  // namespace TzGame
