/*
 * Looks up tunable numbers by id; the integer form is converted from the float, so it has no more
 * than a float's precision.
 */
#include "standin/play/Params.h"

#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Numbers.h"

namespace StandIn {

float FloatParam(ResDef::FuncIdDef id) {
  const ResDef::FuncParamConfig* row = Table<ResDef::FuncParamConfig>().Get(id);
  return row != nullptr ? row->FuncVal : 0;
}

int IntParam(ResDef::FuncIdDef id) { return Saturate<int>(FloatParam(id)); }

}  // namespace StandIn
