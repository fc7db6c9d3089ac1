// Deferred and repeated work, fired early in the frame.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "GameLogic/app/BehaviourSingleton.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

// The handle of a timer; empty by default. Dropping it does not cancel the timer.
class GameTimer {
 public:
  // True for an empty handle and for a timer that has finished or was destroyed.
  static bool IsNull(const GameTimer& timer);

 private:
  friend class GameTimerMgr;
  struct State;
  std::shared_ptr<State> m_state;
};

// Actions may create and destroy timers, their own included. An error in one is logged with the timer's `source` and
// the others still run. A timer whose action is bound to an object that has gone ends by itself.
class GameTimerMgr : public BehaviourSingleton<GameTimerMgr> {
 public:
  using Action = Delegate<void()>;

  // On game time. Of timers that are due at the same time, the one made last fires first.
  GameTimer CreateOnceTimer(std::string_view source, float elapse, const Action& action);
  // A late timer fires once and counts its next interval from that frame.
  GameTimer CreateLoopTimer(std::string_view source, float interval, const Action& action);

  // The same on unscaled time, which goes on during a pause.
  GameTimer CreateUnscaleOnceTimer(std::string_view source, float elapse, const Action& action);
  GameTimer CreateUnscaleLoopTimer(std::string_view source, float interval, const Action& action);

  GameTimer CreateLoopFrameTimer(std::string_view source, const Action& action);
  GameTimer CreateLoopFrameLateTimer(std::string_view source, const Action& action);
  GameTimer CreateOnceFrameTimer(std::string_view source, const Action& action);

  // Does nothing for an empty or finished timer.
  void DestroyTimer(const GameTimer& timer);
  // The source of each timer that will still fire, sorted: to find one that has outlived its purpose.
  std::vector<std::string> LiveSources() const;

  bool IsHaveLateUpdate() const override { return true; }
  void Update() override;
  void LateFrameUpdate() override;

 private:
  using Timer = std::shared_ptr<GameTimer::State>;
  using TimerList = std::vector<Timer>;
  enum class Repeat { Once, Loop };

  static GameTimer AllocTimer(std::string_view source, Repeat repeat, const Action& action);
  static GameTimer AddTimeTimer(TimerList& list, float now, float seconds, GameTimer timer);
  static GameTimer AddFrameTimer(TimerList& list, GameTimer timer);
  static void AddSorted(TimerList& list, const Timer& timer, float triggerTime);

  void UpdateTickTimer(TimerList& list, float now);
  static void UpdateFrameTimer(TimerList& list);
  void UpdateOnceFrameTimer();

  // The two lists of time timers end with the one that is due next.
  TimerList m_runningList;
  TimerList m_unscaledRunningList;
  TimerList m_frameUpdateList;
  TimerList m_frameLateUpdateList;
  TimerList m_frameOnceUpdateList;
  // The timers that the running pass has taken out of their list; kept for its memory.
  TimerList m_dueRun;
};

}  // namespace TzGame
