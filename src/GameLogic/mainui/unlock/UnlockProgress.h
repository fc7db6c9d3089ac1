// One kind of announcement in the queue of the home screen. UnlockUIController lists them in their order.
#pragma once

#include "QorProtoBase/Ref.h"

namespace TzGame {

class UnlockProgress : public RefTarget {
 public:
  virtual ~UnlockProgress() = default;

  // Called once. Subscribes to what it watches.
  virtual void Init() {}
  virtual void OnRoleLogout() {}
  // Shows its window and ends when that closes, or ends at once.
  virtual void StartProgress() = 0;

 protected:
  // It has something to show: the queue runs as soon as the home screen allows.
  void RequestReCheck();
  // Does nothing unless it is this step's turn, so its window may well be opened by a button too.
  void EndProgress();
  bool IsRunning() const;
};

}  // namespace TzGame
