// How a request ended, be it a game message or an HTTP request.
#pragma once

#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

NAMED_ENUM(CSMsgResult, int, NoError, NetworkError, InternalError, MsgTimeOut, PingTimeOut);

}  // namespace TzGame
