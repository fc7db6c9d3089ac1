/*
 * Connects login events to windows, so that code which raises an ILoginUI event needs no knowledge
 * of the window behind it.
 */
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/login/InputRoleNameUI.h"
#include "GameLogic/login/MainLoginUI.h"
#include "GameLogic/login/Tip_NetDisconn.h"
#include "GameLogic/login/UserPrivacyUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterLoginUIController() {
  ShowOn<MainLoginUI>(ILoginUI::ShowMainLogin);
  CloseOn<MainLoginUI>(ILoginUI::CloseMainLogin);
  GameEvent::AddListener(ILoginUI::ShowCreateRoleUI, [] {
    // The login screen is closed first, so role creation replaces it instead of opening on top.
    UISys::Mgr().CloseWindow<MainLoginUI>();
    UISys::Mgr().ShowWindow<InputRoleNameUI>();
  });
  ShowOn<Tip_NetDisconn>(ILoginUI::ShowNetDisconnTip);
  CloseOn<InputRoleNameUI>(ILoginUI::CloseCreateRoleUI);
  ShowOn(IWelfareUI::ShowQuestionUI, &UserPrivacyUI::ShowOtherPage);
}

}  // namespace TzGame
