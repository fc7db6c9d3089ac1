// What a window or widget has started and must not outlive it: subscriptions, timers, tweens, a pause, and anything
// else that names its own ending.
#pragma once

#include <functional>
#include <span>
#include <vector>

#include "Engine/Frame/Tween.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/app/events/GameEvent.h"

namespace TzGame {

enum class TimeBase { Game, Unscaled };

// Tweens::Value(scope, ...) ties a tween to it. What is started after its end is ended at once.
class UIScope : public RefTarget {
 public:
  void Keep(EventSubscription subscription);
  // Runs when the scope ends, the latest first: stop a sound, free an effect.
  void AtEnd(std::function<void()> ending);

  // GameTimerMgr::DestroyTimer ends one of these early.
  GameTimer After(float seconds, Delegate<void()> action, TimeBase base = TimeBase::Unscaled);
  GameTimer Every(float seconds, Delegate<void()> action, TimeBase base = TimeBase::Unscaled);

  // Game time stands still until the last scope that paused it has ended.
  void PauseGame();
  static bool IsGamePaused();

  // Runs `fill` now, and once more late in every frame in which one of the events was raised.
  void Live(const Delegate<void()>& fill, std::span<const EventId> events);
  void Live(const Delegate<void()>& fill, std::initializer_list<EventId> events) {
    Live(fill, std::span(events.begin(), events.size()));
  }
  static void RunDueFills();

  void End();

 private:
  bool HasEnded() const { return !Life().IsAlive(); }
  Delegate<void()> Owned(Delegate<void()> action) const {
    return {this, [action] { action(); }};
  }

  std::vector<EventSubscription> m_subscriptions;
  std::vector<std::function<void()>> m_endings;
};

}  // namespace TzGame
