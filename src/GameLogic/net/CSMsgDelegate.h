// A handler of raw packages, below Ask.h.
#pragma once

#include "QorProtoBase/Delegate.h"

namespace net {
struct CSPkg;
}

namespace TzGame {

enum class CSMsgResult : int;
enum class WaitUI { None, Show };

// The package is null unless the result is NoError, and valid during the call only. Begin with QorUtil::CheckHaveError.
using CSMsgDelegate = Delegate<void(CSMsgResult, const net::CSPkg*)>;

}  // namespace TzGame
