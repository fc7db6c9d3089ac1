/*
 * Orders and finds rows of the ranked battle tables, letting the last row serve ids and streaks
 * beyond it. The results point to the tables' own rows, not to copies.
 */
#include "GameLogic/modes/pvp/PvpConfigMgr.h"

#include <algorithm>

#include "GameProto/Table.h"

namespace TzGame::PvpConfigMgr {

std::vector<const ResDef::PvpDivisionConfig*> GetPvpDivisionList() {
  std::vector<const ResDef::PvpDivisionConfig*> divisions;
  for (const ResDef::PvpDivisionConfig& row : Table<ResDef::PvpDivisionConfig>()) divisions.push_back(&row);
  std::ranges::sort(divisions, {}, &ResDef::PvpDivisionConfig::DivisionID);
  return divisions;
}

const ResDef::PvpDivisionConfig* GetPvpDivisionCfgById(int id) {
  const Table<ResDef::PvpDivisionConfig> divisions;
  const auto highest = std::ranges::max_element(divisions, {}, &ResDef::PvpDivisionConfig::DivisionID);
  // With 20 as the highest id, 23 gives row 20, while 20 and less go to Find. An empty table also
  // ends in Find.
  return highest != divisions.end() && highest->DivisionID < id ? highest : divisions.Find(id);
}

const ResDef::PvpContinueKillTipConfig* GetCurKillTip(int streak) {
  const Table<ResDef::PvpContinueKillTipConfig> tips;
  const auto last = std::ranges::max_element(tips, {}, &ResDef::PvpContinueKillTipConfig::KillCnt);
  // With tips at 3, 5 and 8 kills, a streak of 10 gives the tip for 8, 5 gives its own and 6 gives
  // none.
  return last != tips.end() && streak >= last->KillCnt ? last : tips.Find(streak);
}

}  // namespace TzGame::PvpConfigMgr
