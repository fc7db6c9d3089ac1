/*
 * Binds the inherited parameter getters to FuncParamConfig; its header is needed only here.
 */
#include "BattleCore/kernel/config/ParamConfigMgr.h"

#include "GameProto/BattleCore/FuncParamConfig.h"

namespace BattleCore {

ParamConfigMgr::ParamConfigMgr() : ParamTable(&FuncParamConfig::FuncID, &FuncParamConfig::FuncVal) {}

}  // namespace BattleCore
