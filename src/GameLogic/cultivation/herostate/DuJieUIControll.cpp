/*
 * Connects ShowDuJieUI to the window system: true shows the breakthrough window and false closes
 * it.
 */
#include "GameLogic/cultivation/herostate/DuJieUI.h"
#include "GameLogic/events/IDuJieUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void RegisterDuJieUIControll() {
  GameEvent::AddListener(IDuJieUI::ShowDuJieUI, [](bool isShow) {
    if (!isShow) return UISys::Mgr().CloseWindow<DuJieUI>();
    UISys::Mgr().ShowWindow<DuJieUI>();
  });
}

}  // namespace TzGame
