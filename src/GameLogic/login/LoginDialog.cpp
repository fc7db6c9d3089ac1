#include "GameLogic/login/LoginDialog.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/ui/ConfirmParams.h"

namespace TzGame {

void ShowLoginDialog(const LoginDialog& dialog) {
  NotEnoughConfirmParam param;
  param.m_title = Tr(dialog.title);
  param.m_content = dialog.content;
  param.BtnText = Tr(dialog.button);
  param.m_confirmCallback = dialog.onConfirm;
  param.NeedCommonEffect = false;  // a farewell or bad news is nothing to celebrate
  IShopUI::ShowNotEnoughConfirmUI(param);
}

}  // namespace TzGame
