// The settings of one connection to the game server, and the reasons for which it ends.
#pragma once

#include <string>

#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

struct NetClientConfig {
  int m_sendBuffSize = 102400;
  int m_recvBuffSize = 102400;
  int connTimeout = 5;      // seconds for one attempt
  int connRetryMaxNum = 3;  // attempts in all
  std::string encKey;       // key text of the full cipher until another is set
};

NAMED_ENUM(GameClientDisconnReason, int, ReasonUnknown, ReasonSocketErr, ReasonSvrClose, ReasonInvalidPkg, ReasonOther);

}  // namespace TzGame
