/*
 * Ties the windows of the cave hunt to the events that open them, so that code such as the buttons
 * of the main window can raise an event without knowing the window's class.
 */
#include "GameLogic/events/IDongFuXunBaoUI.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoOffers.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoPrizes.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

// This must run before such an event is raised, since the event opens its window through the
// binding made here.
void RegisterDongFuXunBaoUIController() {
  ShowOn<DongFuXunBaoUI>(IDongFuXunBaoUI::ShowDongFuXunBaoUI);
  ShowOn<DongFuXunBaoBuyGiftUI>(IDongFuXunBaoUI::ShowDongFuXunBaoBuyGiftUI);
  ShowOn<DongFuXunBaoAwardPreViewUI>(IDongFuXunBaoUI::ShowDongFuXunBaoAwardPreViewUI);
  ShowOn<DongFuXunBaoFinalAwardChooseUI>(IDongFuXunBaoUI::ShowDongFuXunBaoFinalAwardChooseUI);
  ShowOn<DongFuXunBaoGetGiftUI>(IDongFuXunBaoUI::ShowDongFuXunBaoGetGiftUI);
  ShowOn<DongFuXunBaoTimesGiftUI>(IDongFuXunBaoUI::ShowDongFuXunBaoTimesGiftUI);
}

}  // namespace TzGame
