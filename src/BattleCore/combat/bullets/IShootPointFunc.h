// What a bullet does to the area around it: strike the enemies inside, or shield it against their bullets.
#pragma once

#include "QorFixLib/TSVector.h"

namespace BattleCore {

class IShootPointFunc {
 public:
  virtual void SetPosition(const TSVector& position) = 0;
  virtual void SetForward(const TSVector& forward) = 0;
  // Once a tick; false when the function is spent.
  virtual bool TryFire(FP nowTime) = 0;
  // The bullet ends before its time: an area that has never struck strikes now.
  virtual void CheckFirstFireOnFree(FP nowTime) = 0;
  virtual void Destroy() = 0;

 protected:
  ~IShootPointFunc() = default;
};

}  // namespace BattleCore
