// The server counts damage in blocks of RecordMaxDamage and a rest, since each of its numbers has 32 bits only.
#pragma once

#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {

inline int64_t DamageOf(int64_t blocks, int64_t rest) {
  return blocks * IntParam(ResDef::FuncIdDef::RecordMaxDamage) + rest;
}

}  // namespace TzGame
