// The one battle timer of a handle or a bullet, which must stop it before it ends.
#pragma once

#include <utility>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"

namespace BattleCore {

// Starting it again stops the earlier run.
class SkillTimer {
 public:
  template <class Action>
  void StartOnce(BattleContext& context, const char* label, FP delay, Action action) {
    Replace(context, context.timerMgr->CreateOnceTimer(label, delay, std::move(action)));
  }

  template <class Action>
  void StartLoop(BattleContext& context, const char* label, FP interval, Action action) {
    Replace(context, context.timerMgr->CreateLoopTimer(label, interval, std::move(action)));
  }

  template <class Action>
  void StartEveryTick(BattleContext& context, const char* label, Action action) {
    Replace(context, context.timerMgr->CreateLoopFrameTimer(label, std::move(action)));
  }

  bool IsRunning() const { return !m_timer.IsNull(); }

  void Stop() {
    if (m_timerMgr) std::exchange(m_timerMgr, nullptr)->DestroyTimer(m_timer);
  }

 private:
  void Replace(BattleContext& context, FTimer timer) {
    Stop();
    m_timerMgr = context.timerMgr;
    m_timer = timer;
  }

  FTimerMgr* m_timerMgr = nullptr;
  FTimer m_timer;
};

}  // namespace BattleCore
