/*
 * Keeps what the server pushes about the season and answers the windows from it. The handlers here
 * replace one part of m_season and then raise an event, so that listeners read the new state.
 * Claim states are not stored: StateOf works them out from the rewards and the role's data, which
 * come in separate pushes, and both the red marks and the display order build on it. A logout
 * clears everything, the announced divisions included.
 */
#include "GameLogic/modes/pvp/PvpDataMgr.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/modes/pvp/PvpConfigMgr.h"
#include "GameProto/ResDef/FuncType.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// The rewards and the role's data together decide what is ready, so a change to either must reach
// both the windows and the mark at the entrance.
void TellChange() {
  IPvpUI::PvpAwardDataChange();
  IFuncOpenLogic::UpdateEnterRedNote(ResDef::FuncType::FUNC_TYPE_WLMZ);
}

}  // namespace

void PvpDataMgr::HandPvpAwardRes(const net::CSPvpNotifyAwardCfg& awards) {
  m_season.awards = awards;
  TellChange();
}

void PvpDataMgr::HandPvpAwarGetInfo(const net::CSPvpNotifyAwardData& data) {
  m_season.data = data;
  // Reads the data just stored, so it must follow the assignment.
  AnnounceDivisionRise();
  TellChange();
}

// Only a new best counts, and none at a login.
void PvpDataMgr::AnnounceDivisionRise() {
  const int best = m_season.data.BestDivisionID;
  // The first push after a login sets both marks to the best division, so it announces nothing.
  // With best 5 and current 3 the marks are 5 and 5: a climb to 4 stays silent, and reaching 6
  // with best 6 is announced. A fall to 5 and a return to 6 is silent again, because the best has
  // not grown.
  if (!m_season.announced) m_season.announced = {best, best};
  if (GetCurDivisionID() <= m_season.announced->current || best <= m_season.announced->best) return;
  m_season.announced = {GetCurDivisionID(), best};
  IPvpUI::ShowPvpDivisionUpUI(GetCurDivisionID());
}

void PvpDataMgr::HandPvpAreaInfoRes(const net::CSPvpNotifyAreaInfo& area) {
  m_season.area = area;
  // The zone has no part in what can be claimed, so the mark at the entrance needs no update.
  IPvpUI::PvpAwardDataChange();
}

const ResDef::PvpDivisionConfig* PvpDataMgr::GetCurDuanWeiCfg() const {
  return PvpConfigMgr::GetPvpDivisionCfgById(GetCurDivisionID());
}

const ResDef::PvpDivisionConfig* PvpDataMgr::GetNextDuanWeiCfg() const {
  // Division 7 asks for 8. Past the highest id the look-up falls back to the highest row, but a
  // gap between ids would give null.
  return PvpConfigMgr::GetPvpDivisionCfgById(GetCurDivisionID() + 1);
}

uint32_t PvpDataMgr::GetCurDailyBattleTotalCount() const {
  std::vector<uint32_t> goals;
  for (const DailyAward& award : m_season.awards.DailyCfgList) {
    if (award.PvpDailyFuncID == net::PvpDailyCount::Battles) goals.push_back(award.FuncVal);
  }
  if (goals.empty()) return 0;
  std::ranges::sort(goals);
  // With goals 1, 3 and 5, three battles give 5, since a goal already reached is passed over; five
  // or more also give 5, the last. The sort above makes the first hit the smallest.
  const auto* next = FindIf(goals, [this](uint32_t goal) { return std::cmp_greater(goal, GetCurDailyBattleNum()); });
  return next != nullptr ? *next : goals.back();
}

std::vector<int> PvpDataMgr::GetAreaInfoList() const {
  std::vector<int> worldIds;
  for (const net::CSPvpWorldInfoEntry& world : m_season.area.WorldList) worldIds.push_back(world.WorldID);
  std::ranges::sort(worldIds);
  return worldIds;
}

const net::CSPlayerRankData* PvpDataMgr::GetWuliZunZhe() const {
  // Points into m_season, so the next zone push or a logout changes what it shows; callers must
  // not hold on to it.
  return m_season.area.HasWuliZhiZun == 1 ? &m_season.area.WuliZhiZunPlayer : nullptr;
}

int64_t PvpDataMgr::GetPvpAwardDailyDataCnt(const DailyAward& award) const {
  return net::PvpAwards::CountToday(m_season.data, award);
}

template <class Awards>
bool PvpDataMgr::HasReady(const Awards& awards) const {
  // False for an empty list, so no mark shows before the rewards have come.
  return std::ranges::any_of(awards, [this](const auto& award) { return StateOf(award) == ClaimState::Ready; });
}

bool PvpDataMgr::DailyAwardIsNeedRed() const { return HasReady(m_season.awards.DailyCfgList); }

bool PvpDataMgr::DuanweiAwardIsNeedRed() const { return HasReady(m_season.awards.DivisionCfgList); }

bool PvpDataMgr::HuoYueAwardIsNeedRed() const { return HasReady(m_season.awards.SeasonBattleCfgList); }

template <class Awards, class Key>
auto PvpDataMgr::InDisplayOrder(const Awards& awards, Key key) const {
  std::vector sorted(awards.begin(), awards.end());
  // The state leads the tuple, so the order of ClaimState's enumerators decides the groups.
  // Rewards for 5 battles taken, 10 ready and 20 not reached come out as 10, 20, 5.
  std::ranges::stable_sort(sorted, {}, [&](const auto& award) { return std::tuple(StateOf(award), key(award)); });
  return sorted;
}

std::vector<PvpDataMgr::DailyAward> PvpDataMgr::GetPvpDailyAwardcfg() const {
  return InDisplayOrder(m_season.awards.DailyCfgList,
                        [](const DailyAward& award) { return std::tuple(award.PvpDailyFuncID, award.FuncVal); });
}

std::vector<PvpDataMgr::DivisionAward> PvpDataMgr::GetPvpDuanWeiAwardcfg() const {
  return InDisplayOrder(m_season.awards.DivisionCfgList, [](const DivisionAward& award) { return award.DivisionID; });
}

std::vector<PvpDataMgr::SeasonAward> PvpDataMgr::GetPvpHuoYueAwardcfg() const {
  return InDisplayOrder(m_season.awards.SeasonBattleCfgList,
                        [](const SeasonAward& award) { return award.SeasonBattleNum; });
}

std::vector<PvpDataMgr::DivisionAward> PvpDataMgr::GetSaijiAwardcfg() const {
  // These are not claimed one by one, so the division alone orders them.
  const auto& awards = m_season.awards.SeasonDivisionCfgList;
  std::vector<DivisionAward> sorted(awards.begin(), awards.end());
  std::ranges::sort(sorted, {}, &DivisionAward::DivisionID);
  return sorted;
}

void PvpDataMgr::SetPvpStatueLikeNum(uint32_t count) {
  m_season.likeCount = count;
  IPvpUI::RefreshPvpStatueLike();
}

void PvpDataMgr::SetPvpPlayerStatueCanLike(bool canLike) {
  m_season.canLike = canLike;
  IPvpUI::RefreshPvpStatueLike();
}

}  // namespace TzGame
