#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/ui/loading/LevelTransitionUI.h"
#include "GameLogic/ui/loading/LoadingUI.h"

namespace TzGame {

// OnLoadFinish and OnLevelLoaded open their screen too, when it is not there, only to end it.
void RegisterLoadingUIController() {
  ShowOn(ICommUI::ShowLoadingUI, &LoadingUI::Init);
  CloseOn<LoadingUI>(ICommUI::CloseLoadingUI);
  ShowOn(ICommUI::OnLoadFinish, &LoadingUI::FinishLoad);
  ShowOn(ICommUI::ShowFadeUI, &LevelTransitionUI::Init);
  ShowOn(ICommUI::OnLevelLoaded, &LevelTransitionUI::OnLevelLoaded);
}

}  // namespace TzGame
