/*
 * Keeps each timer as a State that its handles share with one of five lists: two sorted by trigger
 * time, three run by frame. The Create methods allocate the State and file it, and Update and
 * LateFrameUpdate fire what is due. An empty action marks a timer as ended, whether it fired its
 * last time or was destroyed, and each pass uses that mark to decide what stays. Passes must
 * tolerate actions that add or destroy timers while they run.
 */
#include "GameLogic/app/GameTimerMgr.h"

#include <algorithm>
#include <string>

#include "Engine/Frame/Log.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {

constexpr float kShortestIntervalSeconds = 0.001f;

}  // namespace

struct GameTimer::State {
  // A timer lives exactly as long as it has an action with a living target.
  bool IsLive() const { return static_cast<bool>(action); }

  void Fire() {
    // An error does not end a loop timer, and a one-shot timer that fails is used up all the same.
    if (!Engine::Guarded(action)) DLogger::Warning("timer {0} failed", source);
    if (!loops) action = {};
  }

  // AllocTimer fills the first three fields by position, so their order matters.
  std::string source;
  Delegate<void()> action;
  bool loops = false;
  float interval = 0;
  float triggerTime = 0;
};

bool GameTimer::IsNull(const GameTimer& timer) { return !timer.m_state || !timer.m_state->IsLive(); }

GameTimer GameTimerMgr::CreateOnceTimer(std::string_view source, float elapse, const Action& action) {
  return AddTimeTimer(m_runningList, GameTime::time, elapse, AllocTimer(source, Repeat::Once, action));
}

GameTimer GameTimerMgr::CreateLoopTimer(std::string_view source, float interval, const Action& action) {
  return AddTimeTimer(m_runningList, GameTime::time, interval, AllocTimer(source, Repeat::Loop, action));
}

GameTimer GameTimerMgr::CreateUnscaleOnceTimer(std::string_view source, float elapse, const Action& action) {
  return AddTimeTimer(m_unscaledRunningList, GameTime::unscaledTime, elapse, AllocTimer(source, Repeat::Once, action));
}

GameTimer GameTimerMgr::CreateUnscaleLoopTimer(std::string_view source, float interval, const Action& action) {
  return AddTimeTimer(m_unscaledRunningList, GameTime::unscaledTime, interval,
                      AllocTimer(source, Repeat::Loop, action));
}

GameTimer GameTimerMgr::CreateLoopFrameTimer(std::string_view source, const Action& action) {
  return AddFrameTimer(m_frameUpdateList, AllocTimer(source, Repeat::Loop, action));
}

GameTimer GameTimerMgr::CreateLoopFrameLateTimer(std::string_view source, const Action& action) {
  return AddFrameTimer(m_frameLateUpdateList, AllocTimer(source, Repeat::Loop, action));
}

GameTimer GameTimerMgr::CreateOnceFrameTimer(std::string_view source, const Action& action) {
  return AddFrameTimer(m_frameOnceUpdateList, AllocTimer(source, Repeat::Once, action));
}

// A list of frame timers may be in the middle of its pass, which drops the destroyed ones at its end.
void GameTimerMgr::DestroyTimer(const GameTimer& timer) {
  const Timer state = timer.m_state;  // the handle may live inside the action that goes here
  if (!state) return;
  // For a frame timer, or a time timer already moved to m_dueRun, this alone ends it; the two
  // erasures below find nothing then.
  state->action = {};
  std::erase(m_runningList, state);
  std::erase(m_unscaledRunningList, state);
}

std::vector<std::string> GameTimerMgr::LiveSources() const {
  std::vector<std::string> sources;
  for (const TimerList* list :
       {&m_runningList, &m_unscaledRunningList, &m_frameUpdateList, &m_frameLateUpdateList, &m_frameOnceUpdateList}) {
    for (const Timer& timer : *list) {
      // A source appears once for each of its live timers, so repeats show work that was started
      // several times.
      if (timer->IsLive()) sources.push_back(timer->source);
    }
  }
  std::ranges::sort(sources);
  return sources;
}

void GameTimerMgr::Update() {
  UpdateTickTimer(m_runningList, GameTime::time);
  UpdateTickTimer(m_unscaledRunningList, GameTime::unscaledTime);
  UpdateFrameTimer(m_frameUpdateList);
  // Runs last, so a one-shot frame timer made by an action earlier in this Update still fires in
  // it.
  UpdateOnceFrameTimer();
}

void GameTimerMgr::LateFrameUpdate() { UpdateFrameTimer(m_frameLateUpdateList); }

GameTimer GameTimerMgr::AllocTimer(std::string_view source, Repeat repeat, const Action& action) {
  GameTimer timer;
  timer.m_state =
      std::make_shared<GameTimer::State>(GameTimer::State{std::string(source), action, repeat == Repeat::Loop});
  return timer;
}

GameTimer GameTimerMgr::AddTimeTimer(TimerList& list, float now, float seconds, GameTimer timer) {
  const Timer& state = timer.m_state;
  // A loop interval of 0 or less becomes 0.001 seconds. A one-shot timer keeps such a value and is
  // due at the next pass over its list.
  state->interval = state->loops ? std::max(seconds, kShortestIntervalSeconds) : seconds;
  AddSorted(list, state, now + state->interval);
  return timer;
}

GameTimer GameTimerMgr::AddFrameTimer(TimerList& list, GameTimer timer) {
  list.push_back(timer.m_state);
  return timer;
}

void GameTimerMgr::AddSorted(TimerList& list, const Timer& timer, float triggerTime) {
  timer->triggerTime = triggerTime;
  const auto isNotDueEarlier = [triggerTime](const Timer& other) { return other->triggerTime >= triggerTime; };
  // The list runs from latest to earliest. With trigger times 9, 5, 5, 2, a new 5 goes just before
  // the 2; the pass takes timers from the back, so the new one fires before the older two.
  list.insert(std::partition_point(list.begin(), list.end(), isNotDueEarlier), timer);
}

// The due timers leave the list before any of them runs, so one that is made or re-armed now waits for the next pass.
void GameTimerMgr::UpdateTickTimer(TimerList& list, float now) {
  while (!list.empty() && list.back()->triggerTime <= now) {
    m_dueRun.push_back(std::move(list.back()));
    list.pop_back();
  }
  for (const Timer& timer : m_dueRun) {
    timer->Fire();
    // Counts from `now`, not from the missed trigger time: a 2-second loop due at 10 but reached
    // at 15 fires once and is next due at 17. A timer destroyed during the pass is not live and
    // stays out.
    if (timer->IsLive()) AddSorted(list, timer, now + timer->interval);
  }
  m_dueRun.clear();
}

// A timer that an action appends runs in this same pass.
void GameTimerMgr::UpdateFrameTimer(TimerList& list) {
  // Goes by index and reads the size at each step, because an action may append and make the
  // vector reallocate. DestroyTimer leaves this list alone, so no index shifts during the pass.
  for (size_t i = 0; i < list.size(); ++i) list[i]->Fire();
  std::erase_if(list, [](const Timer& timer) { return !timer->IsLive(); });
}

void GameTimerMgr::UpdateOnceFrameTimer() {
  // The swap needs m_dueRun empty, as UpdateTickTimer leaves it. New one-shot timers then go into
  // the emptied list and wait for the next Update, rather than joining this pass.
  m_dueRun.swap(m_frameOnceUpdateList);
  for (const Timer& timer : m_dueRun) timer->Fire();
  m_dueRun.clear();
}

}  // namespace TzGame
