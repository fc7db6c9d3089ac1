// The battle's global tuning values, by FuncIdDef.
#pragma once

#include "BattleCore/kernel/config/ParamTable.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

using ResDef::FuncIdDef;

class ParamConfigMgr : public Singleton<ParamConfigMgr>, public ParamTable {
 public:
  ParamConfigMgr();
};

}  // namespace BattleCore
