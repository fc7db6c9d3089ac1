// The knock-back or pull that a hit sets off; an actor has at most one at a time.
#pragma once

#include "BattleCore/kernel/battle/FTimer.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;
class ActorMoveCmpt;

struct BackOffOrder {
  TSVector backDir;
  FP dist;
  FP durTime;
  FP minInterval;  // since the start of the last one
  FP accelTime;    // speeds up this long and slows down for the rest; 0: an even speed
  bool forceMove;  // even while a skill moves the actor
};

class BackOffMotion {
 public:
  // An actor that has no move component by now is never moved.
  void Init(ActorEntity* actor);

  void Start(const BackOffOrder& order);
  void Stop();

 private:
  void PlanSpeed(const BackOffOrder& order);
  void DisplayBackOff();

  ActorEntity* m_actor = nullptr;
  ActorMoveCmpt* m_moveCmpt = nullptr;
  FTimer m_backoffTimer;
  TSVector m_backDir;
  FP m_lastBackoffTime;
  FP m_backOffEndTime;
  FP m_backOffSpeed;
  FP m_accelerate;
  FP m_deAccelerate;
  FP m_accelEndTime;
};

}  // namespace BattleCore
