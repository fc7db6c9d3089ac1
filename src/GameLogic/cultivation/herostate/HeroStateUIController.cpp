/*
 * Connects ShowHeroStateUI to the window system: true shows the realm window and false closes it.
 */
#include "GameLogic/cultivation/herostate/HeroStateUI.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void RegisterHeroStateUIController() {
  GameEvent::AddListener(IHeroStateUI::ShowHeroStateUI, [](bool isShow) {
    if (!isShow) return UISys::Mgr().CloseWindow<HeroStateUI>();
    UISys::Mgr().ShowWindow<HeroStateUI>();
  });
}

}  // namespace TzGame
