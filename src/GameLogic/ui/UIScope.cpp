/*
 * Ties subscriptions, timers and closing actions to the life of one object, so that a single End()
 * finishes them all. Live() does not run a fill when an event is raised but puts it on a list that
 * all scopes share, which RunDueFills() empties. The pause count and the saved clock scale are
 * shared in the same way.
 */
#include "GameLogic/ui/UIScope.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Log.h"

namespace TzGame {
namespace {

constexpr std::string_view kTimerLabel = "UIScope";

std::vector<Delegate<void()>> g_dueFills;
int g_pauseCount = 0;
float g_scaleBeforePause = 1;

}  // namespace

void UIScope::Keep(EventSubscription subscription) {
  if (subscription && !HasEnded()) m_subscriptions.push_back(std::move(subscription));
}

void UIScope::AtEnd(std::function<void()> ending) {
  if (HasEnded()) return ending();
  m_endings.push_back(std::move(ending));
}

GameTimer UIScope::After(float seconds, Delegate<void()> action, TimeBase base) {
  GameTimerMgr& timers = GameTimerMgr::Instance();
  return base == TimeBase::Game ? timers.CreateOnceTimer(kTimerLabel, seconds, Owned(action))
                                : timers.CreateUnscaleOnceTimer(kTimerLabel, seconds, Owned(action));
}

GameTimer UIScope::Every(float seconds, Delegate<void()> action, TimeBase base) {
  GameTimerMgr& timers = GameTimerMgr::Instance();
  return base == TimeBase::Game ? timers.CreateLoopTimer(kTimerLabel, seconds, Owned(action))
                                : timers.CreateUnscaleLoopTimer(kTimerLabel, seconds, Owned(action));
}

void UIScope::PauseGame() {
  // Only the step from 0 to 1 saves the scale. A second pause would otherwise save the 0 set by
  // the first, and time would stay stopped.
  if (g_pauseCount++ == 0) g_scaleBeforePause = Clock::Scale();
  Clock::SetScale(0);
  AtEnd([] {
    if (--g_pauseCount == 0) Clock::SetScale(g_scaleBeforePause);
  });
}

bool UIScope::IsGamePaused() { return g_pauseCount > 0; }

void UIScope::Live(const Delegate<void()>& fill, std::span<const EventId> events) {
  const Delegate<void()> markDue = [owned = Owned(fill)] {
    // Two events raised before the next run find the same delegate listed and lead to one fill.
    if (std::ranges::find(g_dueFills, owned) == g_dueFills.end()) g_dueFills.push_back(owned);
  };
  for (auto event = events.begin(); event != events.end(); ++event) {
    // A shared window may be handed an event that it names itself too.
    if (std::find(events.begin(), event, *event) == event) Keep(GameEvent::Subscribe(*event, markDue));
  }
  fill();
}

void UIScope::RunDueFills() {
  // The list is swapped out first, so a fill that raises an event adds to a new list for the next
  // call and leaves this loop intact.
  for (const Delegate<void()>& fill : std::exchange(g_dueFills, {})) Guarded(fill);
}

void UIScope::End() {
  // Comes first, so that an ending which calls AtEnd() or Keep() meets an ended scope and adds
  // nothing to the lists.
  ExpireRefs();
  for (EventSubscription& subscription : std::exchange(m_subscriptions, {})) subscription.End();
  const std::vector<std::function<void()>> endings = std::exchange(m_endings, {});
  for (auto ending = endings.rbegin(); ending != endings.rend(); ++ending) Guarded(*ending);
}

}  // namespace TzGame
