/*
 * Fills the item through the base class with name, quality and tip, then hides it again if the
 * skill is a reward and BattleSys says that awards aren't shown.
 */
#include "GameLogic/battle/windows/PauseUISkillItem.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "GameProto/Table.h"

namespace TzGame {

void PauseUISkillItem::Init(int skillId) {
  RefreshData(skillId, {.name = true, .quality = true, .tip = true});
  const auto* entry = Table<ResDef::RandomSkillLibraryConfig>().Find(skillId);
  // An id that the table lacks counts as no reward.
  const bool isReward = entry && entry->Type == ResDef::RandomSkillType::RewardIDType;
  if (isReward && BattleSys::Instance().CheckNotShowAward()) Show(false);
}

}  // namespace TzGame
