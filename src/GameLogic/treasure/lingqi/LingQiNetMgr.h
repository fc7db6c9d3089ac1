// The requests and pushes of spirit artefacts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class LingQiNetMgr : public DataCenterModule<LingQiNetMgr> {};

}  // namespace TzGame
