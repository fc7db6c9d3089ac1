// What takes thought about the tables of ranked battles; plain look-ups go to Table<Row>.
#pragma once

#include <vector>

#include "GameProto/ResDef/PvpContinueKillTipConfig.h"
#include "GameProto/ResDef/PvpDivisionConfig.h"

namespace TzGame::PvpConfigMgr {

// The lowest division comes first.
std::vector<const ResDef::PvpDivisionConfig*> GetPvpDivisionList();
// An id above the highest division means that one. Null for other unknown ids.
const ResDef::PvpDivisionConfig* GetPvpDivisionCfgById(int id);

// The last tip also serves all longer streaks; between two rows there is none.
const ResDef::PvpContinueKillTipConfig* GetCurKillTip(int streak);

}  // namespace TzGame::PvpConfigMgr
