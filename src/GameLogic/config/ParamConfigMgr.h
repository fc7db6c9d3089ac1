// The global tunable numbers; a parameter without a row reads as 0.
#pragma once

#include "GameProto/ResDef/FuncIdDef.h"
#include "QorProtoBase/ResParams.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ParamConfigMgr : public Singleton<ParamConfigMgr> {
 public:
  ParamConfigMgr();

  float GetFloatParam(ResDef::FuncIdDef paramId) const;
  // Cut towards zero.
  int GetIntParam(ResDef::FuncIdDef paramId) const;

 private:
  ResParams<float> m_dictVal;
};

}  // namespace TzGame
