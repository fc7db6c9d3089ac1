/*
 * Ties two cellar windows to the UI events that open them, and the boss result window to the end
 * of a CHAPTER_TYPE_WUXING battle.
 */
#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/modes/cellar/FiveElementBuyGiftUI.h"
#include "GameLogic/modes/cellar/FiveElementCellarBossResultUI.h"
#include "GameLogic/modes/cellar/FiveElementCellarUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterFiveElementCellarUIController() {
  ShowOn<FiveElementCellarUI>(IFiveElementCellarUI::ShowFiveElementCellarUI);
  ShowOn<FiveElementBuyGiftUI>(IFiveElementCellarUI::ShowFiveElementBuyGiftUI);
  // The listener behind this hears the results of other modes too and drops them by this type.
  ShowModeResultOn<FiveElementCellarBossResultUI>(ResDef::ChapterType::CHAPTER_TYPE_WUXING);
}

}  // namespace TzGame
