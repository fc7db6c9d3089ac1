/*
 * Holds the seven days' configs, which come in separate pushes, and the role's progress, which
 * comes through UpdateTaskData. Sub-tasks and their progress are kept under the same pair of ids,
 * and the getters join them by it. The checks for a red dot climb from sub-task to task to day and
 * are worked out at each call. The dot for the whole event is worked out once in each progress
 * push and then kept.
 */
#include "GameLogic/welfare/sevenday/SevenDayHappyDataMgr.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameProto/net/CarnivalMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void SevenDayHappyDataMgr::UpdateTaskData(const net::CSNotifyCarnivalTaskData& data) {
  m_state.taskCompleteCnt = data.TaskProgressCnt;
  m_state.curDay = data.ActDayIdx;
  m_state.startTime = data.ActOpenTime;
  m_state.endTime = data.ActEndTime;
  // Only a full list clears what was known. A partial one overwrites the entries it names: if
  // sub-tasks 1 and 2 are known, a push with 2 alone leaves 1 as it was.
  if (data.FullList == 1) {
    m_state.progress.clear();
    m_state.giftBuyCounts.clear();
    m_state.drawnTiers.clear();
  }
  for (const auto& entry : data.TaskList) m_state.progress[{entry.TaskID, entry.TaskSubID}] = entry;
  for (const auto& gift : data.GiftRecord) m_state.giftBuyCounts[gift.GiftID] = gift.BuyCnt;
  for (const auto& tier : data.AwardRecord) {
    m_state.drawnTiers[static_cast<int32_t>(tier.TaskCnt)] = tier.HaveDrawn != 0;
  }
  // This has to follow the updates above, because the checks read the day, the progress and the
  // gift counts.
  m_state.showsRed =
      std::ranges::any_of(m_state.tasks, [this](const auto& task) { return CheckTaskHasRed(task.first); });
  IWelfareUI::CheckSevenDayEntrance();
}

void SevenDayHappyDataMgr::UpdateSubTaskCfg(const net::CSNotifyCarnivalSubTaskCfg& config) {
  m_state.subTasks.clear();
  for (const auto& subTask : config.CfgList) m_state.subTasks[{subTask.TaskID, subTask.TaskSubID}] = subTask;
}

void SevenDayHappyDataMgr::UpdateTaskCfg(const net::CSNotifyCarnivalTaskCfg& config) {
  m_state.tasks.clear();
  for (const auto& task : config.CfgList) m_state.tasks[static_cast<uint32_t>(task.TaskID)] = task;
}

void SevenDayHappyDataMgr::UpdateTaskAwardCfg(const net::CSNotifyCarnivalTaskCntAwardCfg& config) {
  m_state.tiers.Clear();
  for (const auto& tier : config.CfgList) m_state.tiers.Set(tier.TaskCnt, tier.BootyList);
}

void SevenDayHappyDataMgr::UpdateIconCfg(const net::CSNotifyCarnivalIconCfg& config) {
  for (const auto& icon : config.CfgList) m_state.icons[icon.Day] = icon.IconName;
}

bool SevenDayHappyDataMgr::CheckActivityIsOpen() const {
  const int64_t now = TimeUtil::GetServerSeconds();
  // Both ends are exclusive. Before the first push both times are 0, so the activity counts as
  // closed.
  return m_state.startTime < now && now < m_state.endTime;
}

std::vector<uint32_t> SevenDayHappyDataMgr::GetTaskIDListByDay(int day) const {
  std::vector<uint32_t> ids;
  // The map is ordered by id, so the tabs of a day come in ascending order of their task ids.
  for (const auto& [id, task] : m_state.tasks) {
    if (task.Days == day) ids.push_back(id);
  }
  return ids;
}

const net::CSCarnivalTaskCfgEntry* SevenDayHappyDataMgr::GetTaskCfg(uint32_t taskId) const {
  return FindIn(m_state.tasks, taskId);
}

std::vector<const net::CSCarnivalSubTaskCfgEntry*> SevenDayHappyDataMgr::GetSubTasks(uint32_t taskId) const {
  std::vector<const net::CSCarnivalSubTaskCfgEntry*> subTasks;
  // The keys are ordered by task and then by sub-task, so the sub-tasks of one task lie side by
  // side. The walk starts at the lowest possible key and stops at the first other task.
  const auto first = m_state.subTasks.lower_bound({taskId, 0});
  for (auto it = first; it != m_state.subTasks.end() && it->first.first == taskId; ++it)
    subTasks.push_back(&it->second);
  // False sorts before true, so the order is complete but not drawn, then incomplete, then drawn.
  // With 1 drawn, 2 incomplete and 3 complete the result is 3, 2, 1. A sub-task without an entry
  // counts as incomplete, and the stable sort keeps equals in order of their ids.
  std::ranges::stable_sort(subTasks, {}, [this](const net::CSCarnivalSubTaskCfgEntry* subTask) {
    const auto* entry = GetTaskDataEntry(subTask->TaskID, subTask->TaskSubID);
    return std::tuple(entry != nullptr && entry->HaveDrawn != 0, entry == nullptr || entry->CompleteTime == 0);
  });
  return subTasks;
}

const net::CSCarnivalTaskDataEntry* SevenDayHappyDataMgr::GetTaskDataEntry(uint32_t taskId, uint32_t subTaskId) const {
  return FindIn(m_state.progress, std::pair(taskId, subTaskId));
}

bool SevenDayHappyDataMgr::HasDayCome(uint32_t taskId) const {
  const net::CSCarnivalTaskCfgEntry* task = GetTaskCfg(taskId);
  // On day 3 the tasks of days 1 to 3 have come and those of day 4 have not. An unknown task has
  // not come either.
  return task != nullptr && std::cmp_less_equal(task->Days, m_state.curDay);
}

int SevenDayHappyDataMgr::GetGiftBuyNum(uint32_t giftId) const {
  const auto count = m_state.giftBuyCounts.find(giftId);
  return count != m_state.giftBuyCounts.end() ? static_cast<int>(count->second) : 0;
}

bool SevenDayHappyDataMgr::TaskCntAwardIsTaked(int32_t taskCount) const {
  const auto tier = m_state.drawnTiers.find(taskCount);
  // A tier that the server has not mentioned counts as not taken, like one recorded as false.
  return tier != m_state.drawnTiers.end() && tier->second;
}

std::string SevenDayHappyDataMgr::GetDayAwardIcon(int day) const { return ValueOr(m_state.icons, day, std::string()); }

bool SevenDayHappyDataMgr::CheckDayTaskRed(int day) const {
  return std::ranges::any_of(GetTaskIDListByDay(day), [this](uint32_t taskId) { return CheckTaskHasRed(taskId); });
}

bool SevenDayHappyDataMgr::CheckTaskHasRed(uint32_t taskId) const {
  return std::ranges::any_of(GetSubTasks(taskId), [this](const auto* subTask) { return CheckSubTaskHasRed(*subTask); });
}

bool SevenDayHappyDataMgr::CheckSubTaskHasRed(const net::CSCarnivalSubTaskCfgEntry& subTask) const {
  if (!HasDayCome(subTask.TaskID)) return false;
  const auto* entry = GetTaskDataEntry(subTask.TaskID, subTask.TaskSubID);
  // Progress without a gift id is judged as a deed: drawn gives no dot, complete gives one. An
  // incomplete one falls through to the gift test below.
  if (entry != nullptr && entry->GiftID == 0) {
    if (entry->HaveDrawn != 0) return false;
    if (entry->CompleteTime != 0) return true;
  }
  // A free gift raises the dot while purchases are left: with a limit of 1 it shows at 0 bought
  // and goes at 1.
  return IsGift(subTask) && subTask.SalePrice == 0 && GetGiftBuyNum(subTask.GiftID) < subTask.LimitCnt;
}

}  // namespace TzGame
