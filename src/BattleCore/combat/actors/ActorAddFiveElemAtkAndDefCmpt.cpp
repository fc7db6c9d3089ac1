/*
 * Decides once, when the component awakes, which extra skills the player learns. Each activation
 * row names a group of skills and a needed number; the row's skill is learned if the player's
 * chosen skills satisfy it. Skills chosen after that moment are not considered.
 */
#include "BattleCore/combat/actors/ActorAddFiveElemAtkAndDefCmpt.h"

#include <algorithm>

#include "BattleCore/kernel/config/HellLevelCfgMgr.h"

namespace BattleCore {
namespace {

bool CheckCanActive(const WuXingSkillActiveAddAttrConfig& activation, const std::vector<uint32_t>& chosenSkills) {
  for (const RandomSkillLibGroupConfig* member :
       HellLevelCfgMgr::Instance().GetRandomSkillLibGroupCfgList(activation.RandomSkillLibGroupID)) {
    const auto skillId = static_cast<uint32_t>(member->RandomSkillLibID);
    // Repeats of one skill count, not the group's sum. With 3 needed, two of one member and two of
    // another do not activate, but three of one do.
    if (std::count(chosenSkills.begin(), chosenSkills.end(), skillId) >= activation.ActiveNeedNum) return true;
  }
  return false;
}

}  // namespace

void ActorAddFiveElemAtkAndDefCmpt::Awake() {
  for (const WuXingSkillActiveAddAttrConfig& activation :
       HellLevelCfgMgr::Instance().GetWuXingSkillActiveAddAttrCfgs()) {
    if (CheckCanActive(activation, Player().Role().SelectSkillList))
      Player().LearnFiveElemSkill(activation.AddSkillLibID);
  }
}

}  // namespace BattleCore
