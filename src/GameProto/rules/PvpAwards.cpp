/*
 * Judges the awards of a season from the role's season data: the daily, division and season-battle
 * awards each have their own test for being reached and for being taken. The two tests are
 * independent, so a caller that wants to know what can still be claimed must ask both.
 */
#include "GameProto/rules/PvpAwards.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "QorProtoBase/Find.h"

namespace net {
namespace {

// Nothing for what this version doesn't know.
std::optional<int64_t> CountOf(const CSPvpNotifyAwardData& season, const CSPvpAwardDailyBattleCfgEntry& award) {
  switch (static_cast<PvpDailyCount>(award.PvpDailyFuncID)) {
    case PvpDailyCount::Battles: return season.DailyBattleNum;
    case PvpDailyCount::Damage: return season.DailyDamage;
    case PvpDailyCount::Kills: return season.DailyKillNum;
    case PvpDailyCount::Assists: return season.DailyAssistNum;
    // Widened before adding, so the sum can't overflow a 32-bit count.
    case PvpDailyCount::KillsAndAssists: return int64_t{season.DailyKillNum} + season.DailyAssistNum;
  }
  return std::nullopt;
}

}  // namespace

int64_t PvpAwards::CountToday(const CSPvpNotifyAwardData& season, const CSPvpAwardDailyBattleCfgEntry& award) {
  return CountOf(season, award).value_or(0);
}

bool PvpAwards::IsReached(const CSPvpNotifyAwardData& season, const CSPvpAwardDailyBattleCfgEntry& award) {
  const std::optional<int64_t> count = CountOf(season, award);
  // An unknown counter is never reached, not even with a FuncVal of 0, although CountToday shows 0
  // for it.
  return count && *count >= award.FuncVal;
}

bool PvpAwards::IsReached(const CSPvpNotifyAwardData& season, const CSPvpAwardDivisionCfgEntry& award) {
  return std::cmp_greater_equal(season.BestDivisionID, award.DivisionID);
}

bool PvpAwards::IsReached(const CSPvpNotifyAwardData& season, const CSPvpAwardSeasonBattleCfgEntry& award) {
  // Without a battle this season nothing is reached, even an award that asks for 0 battles.
  return season.SeasonBattleNum != 0 && std::cmp_greater_equal(season.SeasonBattleNum, award.SeasonBattleNum);
}

bool PvpAwards::IsTaken(const CSPvpNotifyAwardData& season, const CSPvpAwardDailyBattleCfgEntry& award) {
  return std::ranges::any_of(season.DailyDataList, [&](const CSPvpAwardDailyBattleDataEntry& taken) {
    // Counter and threshold must both match, because one counter can have several awards: taking
    // the one for 5 kills leaves the one for 10 open.
    return std::cmp_equal(taken.FuncID, award.PvpDailyFuncID) && taken.FuncValue == award.FuncVal;
  });
}

bool PvpAwards::IsTaken(const CSPvpNotifyAwardData& season, const CSPvpAwardDivisionCfgEntry& award) {
  return FindIn(season.DivisionDataList, &CSPvpAwardDivisionDataEntry::DivisionID, award.DivisionID) != nullptr;
}

bool PvpAwards::IsTaken(const CSPvpNotifyAwardData& season, const CSPvpAwardSeasonBattleCfgEntry& award) {
  return FindIn(season.SeasonBattleDataList, &CSPvpAwardSeasonBattleDataEntry::SeasonBattleNum,
                award.SeasonBattleNum) != nullptr;
}

}  // namespace net
