/*
 * Keeps what the server has told of the fireworks and derives from it what can be claimed or set
 * off. The Update methods for counts, taken stages and progress change the state and then raise
 * FireworksDataChange, on which the windows read it again; a new configuration is stored without
 * that event. The CheckCan methods combine the stored state with the number of fireworks the role
 * holds and, except for stage rewards, with whether the activity is open.
 */
#include "GameLogic/festival/fireworks/FireworksDataMgr.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IFireworksUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// Stands in when the configuration gives a batch of 0, which would otherwise let a batch pass the
// check with no fireworks held.
constexpr uint32_t kUsualBatch = 5;
// Where each line of the pool begins; the last has the rest.
constexpr size_t kPoolLines[] = {0, 2, 5};

bool IsFireworksOpen() { return ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_YANHUA); }

}  // namespace

void FireworksDataMgr::UpdateTotalItemCnt(uint32_t count) {
  m_state.serverCount = count;
  IFireworksUI::FireworksDataChange();
}

void FireworksDataMgr::UpdatePlayerItemCnt(uint32_t count) {
  m_state.playerCount = count;
  IFireworksUI::FireworksDataChange();
}

void FireworksDataMgr::UpdatePlayerBootyRecord(const net::CSNotifyPlayerStageBootyRecord& record) {
  if (record.StageList.empty()) m_state.takenStages.clear();
  // Nothing filters duplicates here; a stage listed twice still just counts as taken.
  m_state.takenStages.insert(m_state.takenStages.end(), record.StageList.begin(), record.StageList.end());
  IFireworksUI::FireworksDataChange();
}

void FireworksDataMgr::UpdateFireworksItemConData(const net::CSNotifyGetYanHuaItemCondition& progress) {
  if (progress.YanHuaGetItemList.empty()) m_state.progress.clear();
  for (const net::CSYanHuaGetItemEntry& entry : progress.YanHuaGetItemList) {
    // The old entry of the same kind goes first, so each kind that is pushed ends up with one
    // entry, the latest.
    std::erase_if(m_state.progress, [&](const auto& kept) { return kept.GetItemType == entry.GetItemType; });
    m_state.progress.push_back(entry);
  }
  IFireworksUI::FireworksDataChange();
}

const net::CSYanHuaActStageBootyCfgEntry* FireworksDataMgr::GetActStageBootyCfgEntry(uint32_t stage) const {
  const auto& stages = m_state.config.StageBootyCfgList;
  // The lower bound is tested before the subtraction, as stage 0 would wrap around to a huge
  // index.
  return stage >= 1 && stage <= stages.size() ? &stages[stage - 1] : nullptr;
}

// A stage that was taken stays so, whatever the counts fall to.
FireworksRewardState FireworksDataMgr::GetStageRewardState(uint32_t stage) const {
  if (std::ranges::count(m_state.takenStages, stage) > 0) return FireworksRewardState::HasGet;
  const net::CSYanHuaActStageBootyCfgEntry* goals = GetActStageBootyCfgEntry(stage);
  // Both targets must be met: with a personal target of 10 and a server target of 100, counts of
  // 12 and 90 are not enough.
  const bool isReached =
      goals != nullptr && m_state.playerCount >= goals->PersonalTarget && m_state.serverCount >= goals->SvrTarget;
  return isReached ? FireworksRewardState::NotGet : FireworksRewardState::NotReached;
}

std::span<const net::CSYanHuaActCellEntry> FireworksDataMgr::GetYanHuaCfgListByIndex(int line) const {
  const auto& cells = m_state.config.YanHuaActCellList;
  // A line outside 0 to 2 is moved to the nearest one. Nine cells split into 0-1, 2-4 and 5-8;
  // with only four, the second line has cells 2-3 and the third is empty. The span points into the
  // stored configuration, so it must not be kept across a new one.
  const size_t index = std::min<size_t>(std::max(line, 0), std::size(kPoolLines) - 1);
  const size_t begin = std::min(kPoolLines[index], cells.size());
  const size_t end = index + 1 < std::size(kPoolLines) ? std::min(kPoolLines[index + 1], cells.size()) : cells.size();
  return {cells.begin() + begin, cells.begin() + end};
}

uint32_t FireworksDataMgr::GetItemHasFinishCnt(uint32_t getType) const {
  const auto* entry = FindIn(m_state.progress, &net::CSYanHuaGetItemEntry::GetItemType, getType);
  // A kind with no entry has no progress yet.
  return entry != nullptr ? entry->RecordCnt : 0;
}

FireworksRewardState FireworksDataMgr::GetItemRewardState(uint32_t getType, uint32_t needed) const {
  // Compares counts only, so the answer is never HasGet: 5 done of 3 needed gives NotGet, 2 gives
  // NotReached.
  return GetItemHasFinishCnt(getType) >= needed ? FireworksRewardState::NotGet : FireworksRewardState::NotReached;
}

uint32_t FireworksDataMgr::GetHasFireworkdCnt() const {
  return static_cast<uint32_t>(ActorHelper::GetItemNum(m_state.config.YanHuaActParamCfg.YanHuaItemID));
}

uint32_t FireworksDataMgr::BatchCount() const {
  const uint32_t count = m_state.config.YanHuaActParamCfg.ChouJiangMulCnt;
  return count != 0 ? count : kUsualBatch;
}

bool FireworksDataMgr::CheckCanGetItem() const {
  return IsFireworksOpen() && std::ranges::any_of(m_state.config.GetItemCfgList, [this](const auto& way) {
           return GetItemRewardState(way.GetType, way.Param) == FireworksRewardState::NotGet;
         });
}

bool FireworksDataMgr::CheckCanGetReward() const {
  for (uint32_t stage = 1; stage <= m_state.config.StageBootyCfgList.size(); ++stage) {
    // One claimable stage is enough, so the search stops at the first.
    if (GetStageRewardState(stage) == FireworksRewardState::NotGet) return true;
  }
  return false;
}

bool FireworksDataMgr::CheckCanChouJiang(bool batch) const {
  return IsFireworksOpen() && GetHasFireworkdCnt() >= (batch ? BatchCount() : 1);
}

}  // namespace TzGame
