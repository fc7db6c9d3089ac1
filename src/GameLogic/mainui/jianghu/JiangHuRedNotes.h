// The red points of the JiangHu page's entries, which ask the features behind them.
#pragma once

#include "GameProto/ResDef/FuncType.h"

namespace TzGame {

// Whether something waits behind the entry. Never while it is locked or recharge must not be offered.
bool CheckRedNoteByFuncType(ResDef::FuncType funcType);

}  // namespace TzGame
