/*
 * Both events that begin a wait take one path, the plain one with an empty tip. The event that
 * ends a wait closes the window only when the window accepts its id.
 */
#include "Engine/Ui/TapGuard.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/ui/waiting/WaitingUI.h"

namespace TzGame {
namespace {

void ShowWaitUITip(uint32_t waitId, const std::string& tip) { ShowWith(&WaitingUI::ShowWaitUI, waitId, tip); }

void FinWaitUI(uint32_t waitId) {
  WaitingUI* window = UISys::Mgr().GetWindow<WaitingUI>();
  // An answer to a wait that a newer one has replaced, or one that finds no window, changes
  // nothing.
  if (window == nullptr || !window->FinWaitUI(waitId)) return;
  window->Close();
  Engine::TapGuard::AnswerLastTap();  // on a slow line he may be tapping again
}

}  // namespace

void RegisterWaittingUIController() {
  GameEvent::AddListener(ICommUI::ShowWaitUI, [](uint32_t waitId) { ShowWaitUITip(waitId, ""); });
  GameEvent::AddListener(ICommUI::ShowWaitUITip, ShowWaitUITip);
  GameEvent::AddListener(ICommUI::FinWaitUI, FinWaitUI);
}

}  // namespace TzGame
