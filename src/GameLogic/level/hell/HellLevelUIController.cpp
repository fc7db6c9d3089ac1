/*
 * Ties the hell skill window to the three battle UI events that show, refresh and close it.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/hell/HellLevelLearnSkillUI.h"

namespace TzGame {

void RegisterHellLevelUIController() {
  ShowSkillOfferOn<HellLevelLearnSkillUI>(IBattleUI::ShowHellLevelLearnSkill, IBattleUI::RefreshHellLevelLearnSkill,
                                          IBattleUI::CloseHellLevelLearnSkillUI);
}

}  // namespace TzGame
