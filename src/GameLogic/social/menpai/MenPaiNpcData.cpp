// What the sect's state says of the NPCs and of those among them who have become partners.
#include <algorithm>
#include <cmath>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void MenPaiDataMgr::TakeNpcData(const net::CSMenPaiNpcData& data) {
  // A new day has begun.
  if (data.TodayTalkCnt < m_state.todayTalkCnt) m_state.npcTalkTimes.clear();
  // Stored only after the comparison above, which needs the old count: 5 followed by 0 drops the
  // local talk times, 5 followed by 6 keeps them.
  m_state.todayTalkCnt = data.TodayTalkCnt;
  m_state.todayQingAnCnt = data.TodayQingAnCnt;
  m_state.todayShuangXiuCnt = data.TodayShuangXiuCnt;
  // IsTotal tells the merge whether the list is the whole one or an update; entries are matched by
  // NPC id.
  MergeUnits(m_state.npcs, data.MenPaiNpcList, data.IsTotal == 1, &net::CSMenPaiNpcEntry::MenPaiNpcID);
  // Comes last, so that listeners read the new counters and entries.
  IMenPaiLogic::OnMenPaiNpcDataChange();
}

// Null for an NPC that the server has not sent. The pointer leads into m_state.npcs, so it must
// not be kept across the next TakeNpcData, which may move the entries.
const net::CSMenPaiNpcEntry* MenPaiDataMgr::GetNcpData(uint32_t npcId) const {
  return FindIn(m_state.npcs, &net::CSMenPaiNpcEntry::MenPaiNpcID, npcId);
}

// The server remembers the talks that it has counted, also of an earlier login.
uint32_t MenPaiDataMgr::TalkTimesOf(uint32_t npcId) const {
  const net::CSMenPaiNpcEntry* npc = GetNcpData(npcId);
  // Either count may be ahead, so the larger one holds: after a new login, 0 here and 2 from the
  // server give 2.
  return std::max(ValueOr(m_state.npcTalkTimes, npcId, 0), npc != nullptr ? npc->TodayTalkCnt : 0);
}

// Tells whether a talk may still go to the server, by the day's total over the NPCs and by a limit
// for this one. IsCanTalk has a limit of its own and leaves the total out, so the two can differ.
bool MenPaiDataMgr::IsCanReqTalk(uint32_t npcId) const {
  return m_state.todayTalkCnt < MenPaiCfgMgr::MenPaiParamCfg().DailyTalkCnt &&
         TalkTimesOf(npcId) < DailySvrTalkNpcCntLimit;
}

bool MenPaiDataMgr::IsCanTalk(uint32_t npcId) const {
  return TalkTimesOf(npcId) < MenPaiCfgMgr::MenPaiParamCfg().DailyNpcTalkCnt;
}

// Works on a copy, so the caller's list stays as it is when later data arrive.
std::vector<net::CSMenPaiNpcEntry> MenPaiDataMgr::GetXiaLvList() const {
  std::vector<net::CSMenPaiNpcEntry> partners = m_state.npcs;
  std::erase_if(partners, [](const net::CSMenPaiNpcEntry& npc) { return npc.IsXiaLv != 1; });
  return partners;
}

std::vector<net::CSMenPaiNpcEntry> MenPaiDataMgr::GetNpcDataBySex(ResDef::RoleBodyType type,
                                                                  XiaLvNpcTabType tab) const {
  std::vector<net::CSMenPaiNpcEntry> candidates;
  for (const ResDef::MenPaiNpcConfig& npc : Table<ResDef::MenPaiNpcConfig>()) {
    if (!MenPaiCfgMgr::SuitsAsPartner(npc, type)) continue;
    const net::CSMenPaiNpcEntry* known = GetNcpData(npc.NpcID);
    // The walk goes through the config, so an NPC that the server has not sent is listed too, with
    // an entry that holds only its id.
    const net::CSMenPaiNpcEntry entry = known ? *known : net::CSMenPaiNpcEntry{.MenPaiNpcID = npc.NpcID};
    if (tab != XiaLvNpcTabType::all) {
      // The tab is that of the favour level after the present one. An NPC with no further level
      // therefore appears only under the tab for all.
      const auto* favour = MenPaiCfgMgr::GetNextHaoGanCfg(entry.HaoGanDuLv);
      if (favour == nullptr || favour->InPage != static_cast<uint8_t>(tab)) continue;
    }
    candidates.push_back(entry);
  }
  std::ranges::sort(candidates, [](const net::CSMenPaiNpcEntry& a, const net::CSMenPaiNpcEntry& b) {
    // Higher level first, then more favour, then the lower id; a and b are swapped for the first
    // two to make them descend. Level 3 with 10 favour comes before level 2 with 90.
    return std::tuple(b.HaoGanDuLv, b.HaoGanDu, a.MenPaiNpcID) < std::tuple(a.HaoGanDuLv, a.HaoGanDu, b.MenPaiNpcID);
  });
  return candidates;
}

bool MenPaiDataMgr::IsRest(uint32_t lastTime) {
  // Zero stands for no earlier time, which counts as rested.
  if (lastTime == 0) return true;
  const float resetTime = Param(ResDef::FuncIdDef::DayResetTime);
  // Both times are put into the server's local time, so the reset follows its clock and not the
  // device's. A fractional reset time is rounded up, 4.5 to 5.
  return TimeUtil::CalcPassTimes(static_cast<uint32_t>(TimeUtil::UTCToSvrLocalSec(lastTime)),
                                 static_cast<uint32_t>(TimeUtil::GetSvrLocalSec()),
                                 static_cast<uint32_t>(std::ceil(resetTime))) != 0;
}

// The day's limit is tested first, so once it is used up no partner is looked at. Without partners
// the answer is false.
bool MenPaiDataMgr::CheckShuangXiuRedPoint() const {
  return m_state.todayShuangXiuCnt < MenPaiCfgMgr::MenPaiParamCfg().DailyShuangXiuCnt &&
         std::ranges::any_of(
             m_state.npcs,
             [](const net::CSMenPaiNpcEntry& npc) {
               return npc.IsXiaLv == 1 && npc.TodayShuangXiu == 1 && IsRest(npc.LastShuangXiuTime);
             });
}

}  // namespace TzGame
