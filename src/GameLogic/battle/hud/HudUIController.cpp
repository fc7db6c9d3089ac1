/*
 * Binds events to windows: one opens the battle's screen, one hands a library id to the skill
 * tip's Init, one closes the tip.
 */
#include "GameLogic/battle/hud/BattleMainUI.h"
#include "GameLogic/battle/hud/SkillTipUI.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterHudUIController() {
  ShowOn<BattleMainUI>(IBattleUI::ShowBattleMainUI);
  ShowOn(IBattleUI::ShowSkillTipUI, &SkillTipUI::Init);
  CloseOn<SkillTipUI>(IBattleUI::CloseSkillTipUI);
}

}  // namespace TzGame
