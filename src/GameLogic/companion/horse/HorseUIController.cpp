/*
 * Ties the mount's UI events to its windows: two events hand their arguments to a window's init
 * method, one calls the level-up offer directly, and one opens or closes the book list by its
 * flag.
 */
#include "GameLogic/companion/horse/HorseMainUI.h"
#include "GameLogic/companion/horse/HorseSkillWindows.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterHorseUIController() {
  ShowOn(IHorseUI::ShowHorseMainUI, &HorseMainUI::Init);
  ShowOn(IHorseUI::ShowComposeResultUI, &HorseSkillCompoundResultUI::InitUI);
  GameEvent::AddListener(IHorseUI::ShowHorseSkillUpLevelPage, OfferHorseSkillLevelUp);
  GameEvent::AddListener(IHorseUI::ShowSelectHorseSkillUI, [](bool isShown) {
    if (isShown) {
      UISys::Mgr().ShowWindow<HorseSkillSelectItemUI>();
    } else {
      UISys::Mgr().CloseWindow<HorseSkillSelectItemUI>();
    }
  });
}

}  // namespace TzGame
