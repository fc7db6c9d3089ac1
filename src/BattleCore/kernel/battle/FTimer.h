// The handle of a battle timer; it may be kept, copied and tested at any later time of its battle.
#pragma once

#include <cstdint>

#include "QorFixLib/FP.h"

namespace BattleCore {

struct FTimerNode;

class FTimer {
 public:
  FTimer() = default;

  // True for an empty handle, and once the timer has fired for the last time or has been destroyed.
  bool IsNull() const;

  // The battle time at which a live once or loop timer fires next; zero for every other timer.
  FP TriggerTime() const;

 private:
  friend class FTimerMgr;

  explicit FTimer(FTimerNode& node);

  FTimerNode* m_node = nullptr;
  uint32_t m_generation = 0;
};

}  // namespace BattleCore
