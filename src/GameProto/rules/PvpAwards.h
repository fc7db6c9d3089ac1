// Which rewards of a ranked season a role has earned, and which of them he has taken. The client shows it, and a server
// goes by it.
#pragma once

#include "GameProto/net/PvpAwardsMessages.h"

namespace net::PvpAwards {

// How far he has come today in what that reward counts.
int64_t CountToday(const CSPvpNotifyAwardData& season, const CSPvpAwardDailyBattleCfgEntry& award);

bool IsReached(const CSPvpNotifyAwardData& season, const CSPvpAwardDailyBattleCfgEntry& award);
bool IsReached(const CSPvpNotifyAwardData& season, const CSPvpAwardDivisionCfgEntry& award);
bool IsReached(const CSPvpNotifyAwardData& season, const CSPvpAwardSeasonBattleCfgEntry& award);

bool IsTaken(const CSPvpNotifyAwardData& season, const CSPvpAwardDailyBattleCfgEntry& award);
bool IsTaken(const CSPvpNotifyAwardData& season, const CSPvpAwardDivisionCfgEntry& award);
bool IsTaken(const CSPvpNotifyAwardData& season, const CSPvpAwardSeasonBattleCfgEntry& award);

}  // namespace net::PvpAwards
