/*
 * Binds the hell skill window to the battle UI events that show, refresh and close it, once
 * RegUIMessage is called.
 */
#include "GameLogic/level/hell/HellLevelWindows.h"

#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/hell/HellLevelLearnSkillUI.h"

namespace TzGame::HellLevelWindows {

void RegUIMessage() {
  ShowSkillOfferOn<HellLevelLearnSkillUI>(IBattleUI::ShowHellLevelLearnSkill, IBattleUI::RefreshHellLevelLearnSkill,
                                          IBattleUI::CloseHellLevelLearnSkillUI);
}

}  // namespace TzGame::HellLevelWindows
