/*
 * Keeps the server's last list of activities and answers from it, by the server's clock, what runs
 * now or is in its grace period. A push replaces the list and tells the listeners. From then on
 * NoteRunning compares once a second what runs with what ran before, and raises an event when that
 * differs, until the logout drops the list and stops the clock.
 */
#include "GameLogic/common/activity/ActivityDataMgr.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/ICommUI.h"

namespace TzGame {
namespace {

using Entry = net::CSActivityOpenEntry;

int64_t Now() { return TimeUtil::GetServerSeconds(); }

// Both ends count: an entry from 100 to 200 is open at 200 and closed at 201.
bool IsOpenUntil(const Entry& entry, uint32_t endTime) {
  return entry.OpenTime == 0 || (entry.OpenTime <= Now() && Now() <= endTime);
}

}  // namespace

void ActivityDataMgr::OnActivityOpenConfig(const net::CSNotifyActivityOpenConfig& config) {
  m_listOpenActivityList.assign(config.ActivityList.begin(), config.ActivityList.end());
  ICommUI::OnActivityOpenChg();
  NoteRunning();
  if (GameTimer::IsNull(m_clock)) {
    m_clock = GameTimerMgr::Instance().CreateUnscaleLoopTimer("ActivityDataMgr", 1, [this] { NoteRunning(); });
  }
}

void ActivityDataMgr::OnRoleLogout() {
  m_listOpenActivityList.clear();
  // With this empty too, the next push reports whatever runs then as a change.
  m_running.clear();
  GameTimerMgr::Instance().DestroyTimer(m_clock);
}

void ActivityDataMgr::NoteRunning() {
  std::vector<Running> running;
  for (const Entry& entry : m_listOpenActivityList) {
    const auto type = static_cast<ResDef::ActivityType>(entry.ActivityType);
    if (IsActivtyOpenAndDelay(type)) running.push_back({type, !IsActivtyOpen(type)});
  }
  // The new list is stored before the event goes out, so the next comparison starts from what was
  // reported.
  if (std::exchange(m_running, running) != running) ICommUI::OnRunningActivitiesChg();
}

bool ActivityDataMgr::IsActivtyOpen(ResDef::ActivityType type) const {
  const Entry* entry = FirstEntry(type);
  return entry && IsOpenUntil(*entry, entry->EndTime);
}

bool ActivityDataMgr::IsActivtyOpenAndDelay(ResDef::ActivityType type) const {
  const Entry* entry = FirstEntry(type);
  return entry && IsOpenUntil(*entry, entry->EndTime + entry->DelayTime);
}

const Entry* ActivityDataMgr::GetActivityEntry(ResDef::ActivityType type) const {
  // This looks past entries that don't run: if the first of two has ended and the second runs,
  // IsActivtyOpen says no, while this finds the second.
  return FirstEntry(type, [](const Entry& entry) { return entry.OpenTime != 0 && IsOpenUntil(entry, entry.EndTime); });
}

const Entry* ActivityDataMgr::GetDelayActivityEntry(ResDef::ActivityType type) const {
  return FirstEntry(type, [](const Entry& entry) { return entry.EndTime < Now() && entry.DelayTime != 0; });
}

const Entry* ActivityDataMgr::FirstEntry(ResDef::ActivityType type, EntryTest test) const {
  for (const Entry& entry : m_listOpenActivityList) {
    if (entry.ActivityType == type && (!test || test(entry))) return &entry;
  }
  return nullptr;
}

}  // namespace TzGame
