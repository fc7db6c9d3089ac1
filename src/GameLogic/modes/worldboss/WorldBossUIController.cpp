/*
 * Connects the world boss's events to its windows: the main one, the awards, the choice of skills
 * and the result of the fight.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/modes/worldboss/WorldBossAwardUI.h"
#include "GameLogic/modes/worldboss/WorldBossLearnSkillUI.h"
#include "GameLogic/modes/worldboss/WorldBossMainUI.h"
#include "GameLogic/modes/worldboss/WorldBossResultUI.h"

namespace TzGame {

void RegisterWorldBossUIController() {
  // The event carries a flag, so one listener both opens and closes the window.
  GameEvent::AddListener(IBattleUI::ShowWorldBossMainUI, [](bool show) {
    if (!show) return UISys::Mgr().CloseWindow<WorldBossMainUI>();
    UISys::Mgr().ShowWindow<WorldBossMainUI>();
  });
  ShowOn<WorldBossAwardUI>(IBattleUI::ShowWorldBossAwardUI);
  // The last two events are those that WorldBossLearnSkillUI hands on with its re-roll and its
  // confirmation.
  ShowSkillOfferOn<WorldBossLearnSkillUI>(IBattleUI::ShowWorldBossLearnSkill, IBattleUI::RefreshWorldBossLearnSkill,
                                          IBattleUI::CloseWorldBossLearnSkill);
  ShowModeResultOn<WorldBossResultUI>(ResDef::ChapterType::CHAPTER_TYPE_WORLD_BOSS);
}

}  // namespace TzGame
