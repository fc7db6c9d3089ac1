/*
 * Opens the festival window that fits the current skin. The skin is read each time the event is
 * raised, so it follows the configurations that have come by then; before the first one, the
 * fallback opens WarmthActivityUI.
 */
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/festival/spring/SpringSkins.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

void ShowSpringActUI() {
  switch (static_cast<SpringActivityType>(SpringActivityDataMgr::Instance().GetActivityType())) {
    case SpringActivityType::SpringActivity: UISys::Mgr().ShowWindow<WarmthActivityUI>(); break;
    case SpringActivityType::CoolActivity: UISys::Mgr().ShowWindow<CoolActivityUI>(); break;
    case SpringActivityType::SpringFestivalActivity: UISys::Mgr().ShowWindow<SpringActivityUI>(); break;
    // FallActivity and numbers that the enum does not name end here, and no window opens.
    default: break;
  }
}

}  // namespace

void RegisterSpringActivityUIController() {
  GameEvent::AddListener(ISpringActivityUI::ShowSpringActivityUI, ShowSpringActUI);
}

}  // namespace TzGame
