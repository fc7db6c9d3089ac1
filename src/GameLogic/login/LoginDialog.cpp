#include "GameLogic/login/LoginDialog.h"

#include "GameLogic/ui/ConfirmParams.h"

namespace TzGame {

void ShowLoginDialog(const LoginDialog& dialog) {
  NotEnoughConfirmParam param;
  param.m_title = TextConfigMgr::Instance().GetText(dialog.title);
  param.m_content = dialog.content;
  param.BtnText = TextConfigMgr::Instance().GetText(dialog.button);
  param.m_confirmCallback = dialog.onConfirm;
  IShopUI::ShowNotEnoughConfirmUI(param);
}

}  // namespace TzGame
