/*
 * Keeps the latest pushes of the celebration in m_state and answers from them what the pages and
 * red dots ask. Each push of data replaces its own part, sets the open and end times that all
 * parts share, and raises its event last, so that listeners read the new state. The list of shown
 * tasks is derived from config and data together and is rebuilt when either arrives, so they may
 * come in any order.
 */
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

// The order of the values is the order on the page, as RefreshDisplayList sorts by them from low
// to high.
enum TaskRank { kClaimable, kBegun, kUntouched, kTaken };

// Dates turn at the server's daily reset.
int DateIn(int seconds) {
  // Taking off the reset's time makes the division step at the reset instead of at midnight. With
  // a reset at 18000 seconds, 04:59:59 still belongs to the day before and 05:00:00 begins the
  // next. Only differences between two such dates mean anything.
  const int sinceReset = TimeUtil::GetSvrLocalSec() - IntParam(ResDef::FuncIdDef::DayResetTime);
  return (sinceReset + seconds) / static_cast<int>(TimeUtil::kSecondsPerDay);
}

}  // namespace

bool IsFreeGift(const net::CSXianJieActGiftCfgEntry& gift) { return ParseNumber<double>(gift.SalePrice) == 0.0; }

void ImmortalCelebrationDataMgr::KeepTimes(const auto& data) {
  m_state.openTime = data.ActOpenTime;
  m_state.endTime = data.ActEndTime;
}

void ImmortalCelebrationDataMgr::UpdateImmortalCelebrationSignData(const net::CSNotifyXianJieActSignData& data) {
  constexpr int kSecondsLate = 60;  // as the server may count a new day before this clock does
  m_state.signData = data;
  // A push 30 seconds before the local reset is given the coming date, so passing the reset does
  // not count its new day a second time.
  m_state.signDataDate = DateIn(kSecondsLate);
  KeepTimes(data);
  IImmortalCelebrationUI::OnImmortalCelebrationSignDataChanged();
}

void ImmortalCelebrationDataMgr::UpdateImmortalCelebrationTaskCfg(const net::CSNotifyXianJieActTaskCfg& config) {
  m_state.taskCfg = config;
  RefreshDisplayList();
}

void ImmortalCelebrationDataMgr::UpdateImmortalCelebrationTaskData(const net::CSNotifyXianJieActTaskData& data) {
  // Another opening time means another run of the event, so the stage starts over. This must be
  // compared before taskData is overwritten. Within one run the stage never falls: a push of 2
  // after 3 leaves 3.
  if (data.ActOpenTime != m_state.taskData.ActOpenTime) m_state.highestStage = 0;
  m_state.taskData = data;
  m_state.highestStage = std::max(m_state.highestStage, data.Stage);
  KeepTimes(data);
  RefreshDisplayList();
  IImmortalCelebrationUI::OnImmortalCelebrationTaskDataChanged();
}

void ImmortalCelebrationDataMgr::NotifyShotArrowData(const net::CSNotifyXianJieActArcheryData& data) {
  m_state.archeryData = data;
  KeepTimes(data);
  IImmortalCelebrationUI::OnImmortalCelebrationArcheryDataChanged();
}

void ImmortalCelebrationDataMgr::UpdateGiftData(const net::CSNotifyXianJieActGiftData& data) {
  m_state.giftData = data;
  KeepTimes(data);
  IImmortalCelebrationUI::OnImmortalCelebrationGiftDataChanged();
}

bool ImmortalCelebrationDataMgr::IsImmortalCelebrationOpen() const {
  const int64_t now = TimeUtil::GetServerSeconds();
  return m_state.openTime < now && now < m_state.endTime;
}

uint32_t ImmortalCelebrationDataMgr::ActSignCurrentDay() const {
  const uint32_t day = m_state.signData.Day;
  const auto lastDay = std::max(day, static_cast<uint32_t>(m_state.signCfg.ConfigList.size()));
  // Day 3 with two resets since its push gives 5, but no more than the days in the config. Without
  // a config the pushed day stands. The inner max keeps a push that was dated ahead from taking a
  // day off.
  return day == 0 ? 0 : std::min(day + std::max(DateIn(0) - m_state.signDataDate, 0), lastDay);
}

bool ImmortalCelebrationDataMgr::IsSignAwarded(uint32_t day) const {
  const auto* record = FindIn(m_state.signData.DataList, &net::CSXianJieActSignDataEntry::Days, day);
  return record != nullptr && record->HaveDrawn == 1;
}

bool ImmortalCelebrationDataMgr::CheckSevenSignRedPoint() const {
  // Counts the records, whatever their HaveDrawn says: two records on day 3 turn it red.
  return !m_state.signCfg.ConfigList.empty() && m_state.signData.DataList.size() < ActSignCurrentDay();
}

const net::CSXianJieActTaskDataEntry* ImmortalCelebrationDataMgr::GetTaskEntry(uint32_t stage, uint32_t taskId) const {
  return FindIf(m_state.taskData.DataList,
                [&](const auto& entry) { return entry.Stage == stage && entry.TaskID == taskId; });
}

int ImmortalCelebrationDataMgr::DisplayRank(const net::CSXianJieActTaskCfgEntry& task) const {
  const net::CSXianJieActTaskDataEntry* record = GetTaskEntry(task.Stage, task.TaskID);
  if (record == nullptr) return kUntouched;
  // Tested before the progress, since a taken task has usually reached its goal too and would
  // otherwise rank as claimable.
  if (record->HaveDrawn == 1) return kTaken;
  return std::cmp_greater_equal(record->Progress, task.MaxProgress) ? kClaimable : kBegun;
}

bool ImmortalCelebrationDataMgr::IsTaskIdContain(uint32_t taskId) const {
  return FindIn(m_state.shownTasks, &net::CSXianJieActTaskCfgEntry::TaskID, taskId) != nullptr;
}

void ImmortalCelebrationDataMgr::RefreshDisplayList() {
  auto& shown = m_state.shownTasks;
  shown.clear();
  for (const net::CSXianJieActTaskCfgEntry& task : m_state.taskCfg.CfgList) {
    // A task id that occurs in several open stages is shown once, with the entry that comes first
    // in the config.
    if (task.Stage <= m_state.highestStage && !IsTaskIdContain(task.TaskID)) shown.push_back(task);
  }
  std::ranges::sort(shown, {}, [this](const auto& task) { return std::pair(DisplayRank(task), task.TaskID); });
}

bool ImmortalCelebrationDataMgr::CheckTaskRedPoint() const {
  // The sort puts claimable tasks at the front, so the first one answers for the whole list.
  return !m_state.shownTasks.empty() && DisplayRank(m_state.shownTasks.front()) == kClaimable;
}

bool ImmortalCelebrationDataMgr::isReceived(uint32_t boxScore) const {
  return FindIn(m_state.archeryData.DataList, &net::CSXianJieActArcheryDataEntry::ScoreCnt, boxScore) != nullptr;
}

bool ImmortalCelebrationDataMgr::IsScoreCanHaveDrawn(uint32_t boxScore) const {
  const auto* record = FindIn(m_state.archeryData.DataList, &net::CSXianJieActArcheryDataEntry::ScoreCnt, boxScore);
  // True without a record as well, so it does not tell whether the score has been reached.
  return record == nullptr || record->HaveDrawn == 0;
}

bool ImmortalCelebrationDataMgr::IsLargeLastScore(uint32_t score) const {
  const auto& boxes = m_state.archeryCfg.RewardCfgList;
  return boxes.empty() || score >= boxes[boxes.size() - 1].ScoreCnt;
}

bool ImmortalCelebrationDataMgr::CheckShotArrowRedPoint() const {
  if (ActorHelper::GetItemNum(m_state.archeryCfg.ArcheryType) > 0) return true;
  const uint32_t score = m_state.archeryData.Score;
  // With boxes at 20, 40 and 60, a score of 50 reaches two; if one of them is taken, the dot is
  // red.
  const auto reached = std::ranges::count_if(m_state.archeryCfg.RewardCfgList,
                                             [score](const auto& box) { return box.ScoreCnt <= score; });
  const auto taken = std::ranges::count_if(
      m_state.archeryData.DataList, [score](const auto& box) { return box.ScoreCnt <= score && box.HaveDrawn == 1; });
  return taken < reached;
}

void ImmortalCelebrationDataMgr::UpdateArcheryOneShot(const net::CSBootyAwardList& awards, uint32_t score) {
  m_state.shotAwards = awards;
  m_state.shotScore = score;
  IImmortalCelebrationUI::StartShotArrowAnimation();
}

bool ImmortalCelebrationDataMgr::IsOnTarget(uint32_t score) const {
  const auto& rings = m_state.archeryCfg.CfgList;
  // Looks at the two ends only, so the rings must be listed from the lowest score to the highest.
  return !rings.empty() && rings[0].Score <= score && score <= rings[rings.size() - 1].Score;
}

uint32_t ImmortalCelebrationDataMgr::BoughtGiftCount(uint32_t giftId) const {
  const auto* record = FindIn(m_state.giftData.DataList, &net::CSXianJieActGiftDataEntry::GiftID, giftId);
  return record != nullptr ? record->BuyCnt : 0;
}

bool ImmortalCelebrationDataMgr::CheckGiftRedPoint() const {
  const auto* free = FindIf(m_state.giftCfg.CfgList, &IsFreeGift);
  return free != nullptr && BoughtGiftCount(free->GiftID) < free->LimitCnt;
}

}  // namespace TzGame
