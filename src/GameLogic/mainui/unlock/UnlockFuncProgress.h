// Announces newly opened functions, one card after the other.
#pragma once

#include <deque>

#include "GameLogic/mainui/unlock/UnlockProgress.h"
#include "GameProto/ResDef/FuncType.h"

namespace TzGame {

class UnlockFuncProgress : public UnlockProgress {
 public:
  void Init() override;
  void OnRoleLogout() override { m_waitToShowQueue.clear(); }
  void StartProgress() override;

 private:
  void OnFuncOpen(ResDef::FuncType funcType);

  std::deque<ResDef::FuncType> m_waitToShowQueue;
};

}  // namespace TzGame
