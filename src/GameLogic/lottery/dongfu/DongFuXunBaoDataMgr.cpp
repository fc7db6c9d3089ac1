/*
 * Keeps the last configuration and state received for the cave hunt and answers questions about
 * them. Nearly all answers are worked out on demand by looking up ids in the two, so there are no
 * derived values to keep in step. Pointers handed out lead into the stored messages and must not
 * be kept across the next push or a logout.
 */
#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"

#include <algorithm>

#include "GameLogic/events/IDongFuXunBaoUI.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// Joins the two ways of having no prize, an unknown pool and a pool without awards, into one null.
const net::CSBootyAwardItem* FirstAward(const net::CSCaveTreasurePoolCfgEntry* pool) {
  return pool != nullptr && !pool->BootyAwardList.AwardItem.empty() ? &pool->BootyAwardList.AwardItem[0] : nullptr;
}

}  // namespace

void DongFuXunBaoDataMgr::UpdataDongFuXunBaoData(const net::CSNotifyCaveTreasureData& data) {
  // Stored before the event is raised, because listeners read the new state back from here.
  m_state.data = data;
  IDongFuXunBaoUI::DongFuXunBaoDataChange();
}

const net::CSCaveTreasurePoolDataEntry* DongFuXunBaoDataMgr::FindOpenedCell(int cellId) const {
  return FindIn(m_state.data.PoolDataList, &net::CSCaveTreasurePoolDataEntry::CellID, static_cast<uint32_t>(cellId));
}

const net::CSBootyAwardItem* DongFuXunBaoDataMgr::AwardOf(const net::CSCaveTreasurePoolDataEntry& cell) const {
  // The cell's flag decides which list its pool id is looked up in, final prizes or ordinary ones.
  const auto& pools = cell.IsFianlPrize == 1 ? m_state.config.FinalPrizeCfgList : m_state.config.PoolCfgList;
  return FirstAward(FindIn(pools, &net::CSCaveTreasurePoolCfgEntry::PoolID, cell.PoolID));
}

// Searches the final prizes only; the id of an ordinary pool gives null.
const net::CSCaveTreasurePoolCfgEntry* DongFuXunBaoDataMgr::GetCaveTreasurePoolCfgEntryByPoolID(uint32_t poolId) const {
  return FindIn(m_state.config.FinalPrizeCfgList, &net::CSCaveTreasurePoolCfgEntry::PoolID, poolId);
}

const net::CSBootyAwardItem* DongFuXunBaoDataMgr::GetCSBootyAwardByPoolID() const {
  // Zero stands for no choice yet.
  const uint32_t chosen = m_state.data.FinalPoolID;
  return chosen != 0 ? FirstAward(GetCaveTreasurePoolCfgEntryByPoolID(chosen)) : nullptr;
}

bool DongFuXunBaoDataMgr::HasFinalPrizeCome() const {
  return FindIn(m_state.data.PoolDataList, &net::CSCaveTreasurePoolDataEntry::IsFianlPrize, 1) != nullptr;
}

bool DongFuXunBaoDataMgr::IsRewardReceived(uint32_t poolId) const {
  return HasFinalPrizeCome() ||
         FindIn(m_state.data.PoolDataList, &net::CSCaveTreasurePoolDataEntry::PoolID, poolId) != nullptr;
}

// A gift without an entry in the state counts as never bought.
uint32_t DongFuXunBaoDataMgr::BoughtGiftCount(uint32_t giftId) const {
  const auto* state = FindIn(m_state.data.GiftDataList, &net::CSCaveTreasureGiftDataEntry::GiftID, giftId);
  return state != nullptr ? state->BuyCnt : 0;
}

// Returned by value, so that a task the state does not list can still be answered, with just its
// id set.
net::CSCaveTreasureTaskDataEntry DongFuXunBaoDataMgr::GetTaskDataById(uint32_t taskId) const {
  const auto* state = FindIn(m_state.data.TaskDataList, &net::CSCaveTreasureTaskDataEntry::TaskID, taskId);
  return state != nullptr ? *state : net::CSCaveTreasureTaskDataEntry{.TaskID = taskId};
}

// What is bought with a currency never calls.
bool DongFuXunBaoDataMgr::CanClaimTask(const net::CSCaveTreasureTaskCfgEntry& task) const {
  // A task the state does not list cannot be claimed, whatever its goal. The comparison is by
  // value even where the two numbers differ in signedness.
  const auto* state = FindIn(m_state.data.TaskDataList, &net::CSCaveTreasureTaskDataEntry::TaskID, task.TaskID);
  return state != nullptr && task.BuyCurType == 0 && state->HaveDrawn == 0 &&
         std::cmp_greater_equal(state->Progress, task.MaxProgress);
}

bool DongFuXunBaoDataMgr::IsOpenCountClaimed(uint32_t openCount) const {
  return std::ranges::count(m_state.data.OpenCntDataList, openCount) > 0;
}

// With 25 openings, thresholds 10, 20 and 30, and 10 already claimed, the 20 makes this true.
bool DongFuXunBaoDataMgr::CanClaimAnyOpenCount() const {
  return std::ranges::any_of(m_state.config.OpenCntCfgList, [this](const net::CSCaveTreasureOpenCntCfgEntry& reward) {
    return reward.OpenCnt <= m_state.data.OpenCnt && !IsOpenCountClaimed(reward.OpenCnt);
  });
}

// Without tasks, or without rewards for openings, the activity is not complete and does not call.
bool DongFuXunBaoDataMgr::RefreshRedPoint() const {
  // Only answers and changes nothing, despite the name.
  const auto& tasks = m_state.config.TaskCfgList;
  if (tasks.empty() || m_state.config.OpenCntCfgList.empty()) return false;
  return CanClaimAnyOpenCount() || std::ranges::any_of(tasks, [this](const auto& task) { return CanClaimTask(task); });
}

bool DongFuXunBaoDataMgr::CheckTabRedPoint(int tabId) const {
  return std::ranges::any_of(m_state.config.TaskCfgList, [this, tabId](const net::CSCaveTreasureTaskCfgEntry& task) {
    return task.TabID == tabId && CanClaimTask(task);
  });
}

}  // namespace TzGame
