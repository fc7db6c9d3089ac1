/*
 * Opens and closes two confirmation dialogs in answer to events, once RegUIMessage has subscribed
 * the handlers.
 */
#include "GameLogic/ui/dialogs/ConfirmUIContrller.h"

#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/ui/dialogs/ButtonConfirmUIMgr.h"
#include "GameLogic/ui/dialogs/ButtonTipTitleConfirmUI.h"
#include "GameLogic/ui/dialogs/NotEnoughConfirmUI.h"

namespace TzGame {
namespace {

void ShowTitleConfirmUI(const ButtonTipTitleConfirmUIParam& param) {
  // Comes before ShowWindow, so a skipped dialog is never created.
  if (ButtonConfirmUIMgr::Instance().CheckSkip(param)) return;
  if (auto* dialog = UISys::Mgr().ShowWindow<ButtonTipTitleConfirmUI>()) dialog->Init(param);
}

}  // namespace

void ConfirmUIContrller::RegUIMessage() {
  GameEvent::AddListener(IConfirmUI::ShowTipTitleConfirmUI, ShowTitleConfirmUI);
  CloseOn<ButtonTipTitleConfirmUI>(IConfirmUI::CloseTipTitleConfirmUI);
  // The event's arguments go straight to Init, so its parameters have to accept them.
  ShowOn(IShopUI::ShowNotEnoughConfirmUI, &NotEnoughConfirmUI::Init);
  CloseOn<NotEnoughConfirmUI>(IShopUI::CloseNotEnoughConfirmUI);
}

}  // namespace TzGame
