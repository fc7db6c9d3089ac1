// Shows what progress has brought, one window after the other and only on the home screen: a new chapter, new
// functions, gifts.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/mainui/unlock/UnlockProgress.h"

namespace TzGame {

class UnlockUIController : public BaseLogicSys<UnlockUIController> {
 public:
  UnlockUIController();

  bool OnInit() override;
  void OnUpdate() override;
  void OnRoleLogout() override;

  // Asks for a run through all steps: in the next frame, or after the one that is going on.
  void MakeDrity() { m_isCheckDue = true; }
  void Check();
  void MoveNext();
  bool IsInProgress() const { return m_runningIndex.has_value(); }
  const UnlockProgress* RunningStep() const;

 private:
  std::vector<std::unique_ptr<UnlockProgress>> m_unlockProgresses;
  std::optional<size_t> m_runningIndex;
  bool m_needsReCheck = false;
  bool m_isCheckDue = false;
};

}  // namespace TzGame
