/*
 * Lists the skills in the current role's bag as options and asks the server to put the chosen one
 * into the given slot.
 */
#include "GameLogic/companion/spirit/SpiritSkillChooseUI.h"

#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/companion/spirit/SpiritSkill.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {

void SpiritSkillChooseUI::Init(int skillSlot) {
  std::vector<SkillOption> skills;
  for (const net::CSSpiritSkillEntry& skill : CurrentRole()->SpiritData().GetSpiritSkillBagEntries()) {
    skills.push_back({skill.SkillID, SpiritSkillOf(skill)});
  }
  // The slot is captured by value, because the choice is made after Init has returned.
  Offer({.options = skills,
         .noneTip = TextDefine::ID_LABEL_SPIRIT_CHOOSE_EQUIP_SKILL,
         .choose = [skillSlot](uint32_t skillId) {
           Ask(net::CSSpiritEquipSkillReq{static_cast<int32_t>(skillId), skillSlot});
         }});
}

}  // namespace TzGame
