// The global tunable numbers, as the client reads them; one without a row is reported and reads as 0.
#pragma once

#include "GameProto/ResDef/FuncIdDef.h"

namespace StandIn {

float FloatParam(ResDef::FuncIdDef id);
int IntParam(ResDef::FuncIdDef id);

}  // namespace StandIn
