/*
 * Ties the custom boss events to what they open, so that whoever raises an event needs to know no
 * window class. It has to run before the first of these events is raised.
 */
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/modes/customboss/CustomBossAwardUI.h"
#include "GameLogic/modes/customboss/CustomBossHistoryUI.h"
#include "GameLogic/modes/customboss/CustomBossMainUI.h"
#include "GameLogic/modes/customboss/CustomBossResultUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {

void RegisterCustomBossUIController() {
  ShowOn<CustomBossMainUI>(ICustomBossUI::ShowCustomBossUI);
  ShowOn<CustomBossAwardUI>(ICustomBossUI::ShowCustomBossAwardUI);
  ShowOn<CustomBossHistoryUI>(ICustomBossUI::ShowCustomBossHistoyUI);
  // The rules have no window of their own here: the event is passed on to ShowRuleUI, with the
  // text looked up each time it is raised.
  GameEvent::AddListener(IBattleUI::ShowCustomBossRuleUI,
                         [] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_CUSTOM_BOSS_RULE_CONTENT)); });
  ShowModeResultOn<CustomBossResultUI>(ResDef::ChapterType::CHAPTER_TYPE_CUSTOM_BOSS);
}

}  // namespace TzGame
