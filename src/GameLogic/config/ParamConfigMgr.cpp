/*
 * Looks numbers up by FuncID and derives the integer form from the float one, so 2.7 reads as 2.
 */
#include "GameLogic/config/ParamConfigMgr.h"

#include "GameProto/ResDef/FuncParamConfig.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {

ParamConfigMgr::ParamConfigMgr() : m_dictVal(&ResDef::FuncParamConfig::FuncID, &ResDef::FuncParamConfig::FuncVal) {}

float ParamConfigMgr::GetFloatParam(ResDef::FuncIdDef paramId) const { return m_dictVal.Get(paramId); }

// A plain cast would be undefined for a float beyond the range of int.
int ParamConfigMgr::GetIntParam(ResDef::FuncIdDef paramId) const { return Saturate<int>(GetFloatParam(paramId)); }

}  // namespace TzGame
