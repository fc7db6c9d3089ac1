/*
 * Fills a card from the skill's table row and shows the badge that fits its type; a skill of
 * another type gets none.
 */
#include "GameLogic/battle/windows/NewLvUpSkillItem.h"

#include "GameLogic/battle/hud/SkillItem.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "GameProto/Table.h"

namespace TzGame {

void NewLvUpSkillItem::RefreshData(int skillId) {
  using enum ResDef::RandomSkillType;
  m_itemSkill->RefreshData(skillId, {.quality = true});
  const auto* entry = Table<ResDef::RandomSkillLibraryConfig>().Get(skillId);
  // Without a row only the icon has been refreshed; texts and badges stay as they were.
  if (entry == nullptr) return;
  m_textName.text(entry->Name);
  m_textDes.text(entry->Desc);
  m_goAttachSkill.show(entry->Type == AttachSkillIDType);
  m_goSubSkill.show(entry->Type == SubSkillIDType);
  m_goReward.show(entry->Type == RewardIDType);
  m_goBuff.show(entry->Type == BuffIDType);
}

}  // namespace TzGame
