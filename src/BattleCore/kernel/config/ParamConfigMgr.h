// The battle's global tuning values, by FuncIdDef.
#pragma once

#include "BattleCore/kernel/config/FSingleton.h"
#include "BattleCore/kernel/config/ParamTable.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace BattleCore {

using ResDef::FuncIdDef;

class ParamConfigMgr : public FSingleton<ParamConfigMgr>, public ParamTable {
 public:
  ParamConfigMgr();
};

}  // namespace BattleCore
