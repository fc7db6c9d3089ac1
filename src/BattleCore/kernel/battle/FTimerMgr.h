// Timers on battle time. Their order of firing is part of the battle's result.
#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "BattleCore/kernel/battle/BattleSystem.h"
#include "BattleCore/kernel/battle/FTimer.h"
#include "BattleCore/kernel/pool/FLinkList.h"

namespace BattleCore {

enum class FTimerType : uint8_t { TimerTime, TimerFrameUpdate, TimerFrameOnceUpdate };

struct FTimerNode : FLinkNode<FTimerNode> {
  std::function<void()> m_callAction;
  const char* m_sourceName = "";  // shows in a debugger whose timer this is
  FP m_triggerTime;
  FP m_interval;              // positive for a loop timer
  uint32_t m_generation = 0;  // moves on when the timer is destroyed
  FTimerType m_type = FTimerType::TimerTime;
  bool m_destroyed = false;
  bool m_inExeQueue = false;  // the walk that fires it will also release it
};

// A tick fires the due time timers (earliest first; of equal ones the newest first), then the every-tick timers, then
// the next-tick timers. Callbacks may create and destroy timers, their own included.
class FTimerMgr final : public BattleSystem {
 public:
  // A callback that captures no more than two pointers needs no allocation.
  using Action = std::function<void()>;

  FTimer CreateOnceTimer(const char* source, FP elapse, Action timerAction);
  // Each period starts at the tick that fired the last one, so it is stretched to whole ticks.
  FTimer CreateLoopTimer(const char* source, FP interval, Action timerAction);
  FTimer CreateLoopFrameTimer(const char* source, Action timerAction);
  FTimer CreateOnceFrameTimer(const char* source, Action timerAction);

  // Does nothing for a timer that IsNull.
  void DestroyTimer(FTimer timer);

  void FixedUpdate() override;

 private:
  using FTimerList = FLinkList<FTimerNode>;

  FTimerNode& NewTimer(const char* source, FTimerType type, Action timerAction);
  void AddSorted(FTimerNode& timer, FP triggerTime);
  FTimerList& ListOf(FTimerType type);
  void Release(FTimerNode& timer);

  FTimerList CutDueTimers();
  void UpdateTickTimer();
  void UpdateFrameTimer();
  void UpdateOnceFrameTimer();

  FTimerList m_runningList;
  FTimerList m_frameUpdateList;
  FTimerList m_frameOnceUpdateList;
  std::deque<FTimerNode> m_nodes;
  std::vector<FTimerNode*> m_freeNodes;
};

}  // namespace BattleCore
