/*
 * Connects the spirit events to the windows that answer them, so that callers only need to raise
 * an event from ISpiritUI.
 */
#include "GameLogic/companion/spirit/SpiritFormatChoseUI.h"
#include "GameLogic/companion/spirit/SpiritSkillChooseUI.h"
#include "GameLogic/companion/spirit/SpiritSkillPageUI.h"
#include "GameLogic/companion/spirit/SpiritSkillUnlockUI.h"
#include "GameLogic/companion/spirit/SpiritUI.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterSpiritUIController() {
  ShowOn<SpiritUI>(ISpiritUI::ShowSpiritUI);
  ShowOn(ISpiritUI::ShowSpiritSkillChooseUI, &SpiritSkillChooseUI::Init);
  ShowOn(ISpiritUI::ShowSpiritSkillUnlockUI, &SpiritSkillUnlockUI::Init);
  // Goes to a free function instead of a window class, because the level-up dialog is the shared
  // UnitSkillUI.
  GameEvent::AddListener(ISpiritUI::ShowSpiritSkillUpLvUI, OfferSpiritSkillLevelUp);
  // Only a spirit's place in a formation opens it.
  GameEvent::AddListener(ISpiritUI::ShowSpiritFormatChooseUI, [](bool isShown) {
    // Only false has an effect here: it closes the window. True is ignored.
    if (!isShown) UISys::Mgr().CloseWindow<SpiritFormatChoseUI>();
  });
}

}  // namespace TzGame
