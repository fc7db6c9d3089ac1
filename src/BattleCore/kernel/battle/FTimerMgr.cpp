/*
 * Fires callbacks at a battle time or by the tick, from nodes that are used again and again.
 * NewTimer takes a node from the free list, the create methods put it into the list of its type,
 * and Release brings it back. A handle remembers the node's generation, which is how it notices
 * that its timer is gone even when the node already serves another. While m_inExeQueue is set,
 * DestroyTimer only marks a node and leaves its release to the walk.
 */
#include "BattleCore/kernel/battle/FTimerMgr.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/Guarded.h"
#include "QorFixLib/TSMath.h"

namespace BattleCore {
namespace {

// Keeps a loop timer's interval above zero, since UpdateTickTimer takes an interval of zero for a
// once timer.
constexpr FP kShortestInterval = FP::EN3;

void MarkDestroyed(FTimerNode& timer) {
  timer.m_destroyed = true;
  // Empties every handle to this timer at once, even while its callback is still running.
  ++timer.m_generation;
}

// The callback stays in place while it runs: a timer that destroys itself is released by the walk, afterwards. An error
// must not end the walk, or the timers that it has taken off their list would never fire again.
void Fire(BattleContext& context, FTimerNode& timer) {
  timer.m_inExeQueue = true;
  if (!timer.m_destroyed) Guarded(context, timer.m_callAction);
  timer.m_inExeQueue = false;
}

}  // namespace

FTimer::FTimer(FTimerNode& node) : m_node(&node), m_generation(node.m_generation) {}

bool FTimer::IsNull() const { return !m_node || m_node->m_generation != m_generation; }

FP FTimer::TriggerTime() const { return IsNull() ? FP::Zero : m_node->m_triggerTime; }

FTimer FTimerMgr::CreateOnceTimer(const char* source, FP elapse, Action timerAction) {
  FTimerNode& timer = NewTimer(source, FTimerType::TimerTime, std::move(timerAction));
  // An elapse of zero or less is already due and fires at the next walk of the time timers.
  AddSorted(timer, Context().time + elapse);
  return FTimer(timer);
}

FTimer FTimerMgr::CreateLoopTimer(const char* source, FP interval, Action timerAction) {
  FTimerNode& timer = NewTimer(source, FTimerType::TimerTime, std::move(timerAction));
  timer.m_interval = TSMath::Max(interval, kShortestInterval);
  AddSorted(timer, Context().time + timer.m_interval);
  return FTimer(timer);
}

FTimer FTimerMgr::CreateLoopFrameTimer(const char* source, Action timerAction) {
  FTimerNode& timer = NewTimer(source, FTimerType::TimerFrameUpdate, std::move(timerAction));
  m_frameUpdateList.AddTail(&timer);
  return FTimer(timer);
}

FTimer FTimerMgr::CreateOnceFrameTimer(const char* source, Action timerAction) {
  FTimerNode& timer = NewTimer(source, FTimerType::TimerFrameOnceUpdate, std::move(timerAction));
  m_frameOnceUpdateList.AddTail(&timer);
  return FTimer(timer);
}

void FTimerMgr::DestroyTimer(FTimer timer) {
  if (timer.IsNull()) return;
  FTimerNode& node = *timer.m_node;
  MarkDestroyed(node);
  if (!node.m_inExeQueue) Release(node);
}

void FTimerMgr::FixedUpdate() {
  UpdateTickTimer();
  UpdateFrameTimer();
  UpdateOnceFrameTimer();
}

FTimerNode& FTimerMgr::NewTimer(const char* source, FTimerType type, Action timerAction) {
  // A deque does not move its elements when it grows at the end, so the pointers in lists and
  // handles stay valid.
  if (m_freeNodes.empty()) m_freeNodes.push_back(&m_nodes.emplace_back());
  FTimerNode& timer = *m_freeNodes.back();
  m_freeNodes.pop_back();

  // The generation is not among the fields reset here: starting it over could make an old handle
  // match the new timer.
  timer.m_callAction = std::move(timerAction);
  timer.m_sourceName = source;
  timer.m_type = type;
  timer.m_triggerTime = 0;
  timer.m_interval = 0;
  timer.m_destroyed = false;
  return timer;
}

void FTimerMgr::AddSorted(FTimerNode& timer, FP triggerTime) {
  timer.m_triggerTime = triggerTime;
  for (FTimerNode* other = m_runningList.m_head; other; other = other->m_next) {
    // Inserting before equal times puts the newest first: a new 5 in 2, 5, 5 lands right after the
    // 2. A strict comparison would reverse that order and change battle results.
    if (other->m_triggerTime >= triggerTime) return m_runningList.InsertBefore(&timer, other);
  }
  m_runningList.AddTail(&timer);
}

FTimerMgr::FTimerList& FTimerMgr::ListOf(FTimerType type) {
  if (type == FTimerType::TimerTime) return m_runningList;
  return type == FTimerType::TimerFrameUpdate ? m_frameUpdateList : m_frameOnceUpdateList;
}

void FTimerMgr::Release(FTimerNode& timer) {
  // A timer that fired for the last time was never marked, and its handles must become empty too.
  if (!timer.m_destroyed) MarkDestroyed(timer);
  ListOf(timer.m_type).Remove(&timer);
  // Drops what the callback captured now, not when the node is next used.
  timer.m_callAction = nullptr;
  m_freeNodes.push_back(&timer);
}

// What is created or re-armed while these fire goes into the live list, and so waits for the next tick at least.
FTimerMgr::FTimerList FTimerMgr::CutDueTimers() {
  FTimerList due;
  // The list is sorted, so the first timer that is not yet due ends the search.
  while (m_runningList.m_head && m_runningList.m_head->m_triggerTime <= Context().time) {
    FTimerNode* timer = m_runningList.m_head;
    m_runningList.Remove(timer);
    // Set while the timer still waits its turn: if an earlier callback destroys it, it is only
    // marked, Fire skips its callback, and UpdateTickTimer releases it.
    timer->m_inExeQueue = true;
    due.AddTail(timer);
  }
  return due;
}

void FTimerMgr::UpdateTickTimer() {
  FTimerList due = CutDueTimers();
  while (FTimerNode* timer = due.m_head) {
    due.Remove(timer);
    Fire(Context(), *timer);
    if (timer->m_interval > 0 && !timer->m_destroyed) {
      // Counted from the present tick, not from the missed due time. With ticks of 0.1, an
      // interval of 0.25 set at 0 fires at 0.3, is due again at 0.55 and fires at 0.6.
      AddSorted(*timer, timer->m_interval + Context().time);
    } else {
      Release(*timer);
    }
  }
}

// The link is read after the callback, so a timer that the callback adds fires in this very pass.
void FTimerMgr::UpdateFrameTimer() {
  for (FTimerNode* timer = m_frameUpdateList.m_head; timer;) {
    Fire(Context(), *timer);
    FTimerNode* next = timer->m_next;
    // Released only after the link has been read, as releasing takes the node out of the list.
    if (timer->m_destroyed) Release(*timer);
    timer = next;
  }
}

void FTimerMgr::UpdateOnceFrameTimer() {
  FTimerNode* timer = m_frameOnceUpdateList.m_head;
  // Emptied before the walk, so that next-tick timers created by these callbacks start a new list
  // and wait for the next tick. The walk goes on over the nodes' own links, which Clear must
  // therefore leave alone.
  m_frameOnceUpdateList.Clear();
  while (timer) {
    Fire(Context(), *timer);
    FTimerNode* next = timer->m_next;
    Release(*timer);
    timer = next;
  }
}

}  // namespace BattleCore
