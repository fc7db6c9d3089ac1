/*
 * Connects the events for the two confirmation dialogs with their windows. The title dialog needs
 * a function of its own, because a skipped question must be answered without opening a window.
 */
#include "GameLogic/common/dialogs/ButtonConfirmUIMgr.h"
#include "GameLogic/common/dialogs/ButtonTipTitleConfirmUI.h"
#include "GameLogic/common/dialogs/NotEnoughConfirmUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

void ShowTitleConfirmUI(const ButtonTipTitleConfirmUIParam& param) {
  // The action has already run inside CheckSkip.
  if (ButtonConfirmUIMgr::Instance().CheckSkip(param)) return;
  ShowWith(&ButtonTipTitleConfirmUI::Init, param);
}

}  // namespace

void RegisterConfirmUIContrller() {
  GameEvent::AddListener(IConfirmUI::ShowTipTitleConfirmUI, ShowTitleConfirmUI);
  CloseOn<ButtonTipTitleConfirmUI>(IConfirmUI::CloseTipTitleConfirmUI);
  ShowOn(IShopUI::ShowNotEnoughConfirmUI, &NotEnoughConfirmUI::Init);
  CloseOn<NotEnoughConfirmUI>(IShopUI::CloseNotEnoughConfirmUI);
}

}  // namespace TzGame
