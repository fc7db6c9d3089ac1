/*
 * Ties the windows of choice to the battle. Three of them open on events, which have no effect on
 * them until RegUIMessage has run; the level-up offer and the tip for a learned skill are opened
 * by direct calls.
 */
#include "GameLogic/battle/windows/SkillChoiceWindows.h"

#include "GameLogic/battle/windows/ChooseRandomSkillTipUI.h"
#include "GameLogic/battle/windows/EvilRandomSkillUI.h"
#include "GameLogic/battle/windows/MonkRandomSkillUI.h"
#include "GameLogic/battle/windows/MysteriousLadyBossUI.h"
#include "GameLogic/battle/windows/NewLevelUpRandomSkillUI.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame::SkillChoiceWindows {

void RegUIMessage() {
  ShowOn(IBattleUI::ShowEvilRandomSkillUI, &EvilRandomSkillUI::Init);
  ShowOn(IBattleUI::ShowMysteriousLadyBossUI, &MysteriousLadyBossUI::Init);
  ShowOn(IBattleUI::ShowMonkRandomSkillUI, &MonkRandomSkillUI::Init);
  // Of these three, only the monk's window is also closed by an event here.
  CloseOn<MonkRandomSkillUI>(IBattleUI::CloseMonkRandomSkillUI);
}

void ShowLevelUpOffer(const net::CSLevelEventData& offer) {
  // ShowWindow may yield null, and then there is nothing to fill.
  if (auto* reel = UISys::Mgr().ShowWindow<NewLevelUpRandomSkillUI>()) reel->Init(offer);
}

void ShowLearnedSkillTip(const std::string& name, const std::string& description) {
  if (auto* tip = UISys::Mgr().ShowWindow<ChooseRandomSkillTipUI>()) tip->ShowDes(name, description);
}

}  // namespace TzGame::SkillChoiceWindows
