// The login's questions and notices: a text, one button, and a way to close it that does nothing.
#pragma once

#include <string>

#include "GameLogic/app/TextConfigMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

struct LoginDialog {
  TextId title = TextDefine::ID_LABEL_COMM_TIP;
  std::string content;
  TextId button = TextDefine::ID_LABEL_COMM_CONFIRM;
  Delegate<void()> onConfirm;
};

void ShowLoginDialog(const LoginDialog& dialog);

}  // namespace TzGame
