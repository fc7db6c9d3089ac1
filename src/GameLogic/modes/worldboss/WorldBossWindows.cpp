/*
 * Ties the choice of skills to its three events and the result window to the world boss's chapter
 * type. The skill window serves other boss modes too, the result window this one alone.
 */
#include "GameLogic/modes/worldboss/WorldBossWindows.h"

#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/modes/worldboss/WorldBossLearnSkillUI.h"
#include "GameLogic/modes/worldboss/WorldBossResultUI.h"

namespace TzGame::WorldBossWindows {

void RegUIMessage() {
  ShowSkillOfferOn<WorldBossLearnSkillUI>(IBattleUI::ShowWorldBossLearnSkill, IBattleUI::RefreshWorldBossLearnSkill,
                                          IBattleUI::CloseWorldBossLearnSkill);
  ShowModeResultOn<WorldBossResultUI>(ResDef::ChapterType::CHAPTER_TYPE_WORLD_BOSS);
}

}  // namespace TzGame::WorldBossWindows
