/*
 * Runs the steps one at a time, with m_runningIndex naming the one whose turn it is. Check starts
 * at the first step, and each step that ends calls MoveNext, which starts the next or closes the
 * run. Steps with nothing to show end at once, so a run can pass through several within one call.
 */
#include "GameLogic/mainui/unlock/UnlockUIController.h"

#include "GameLogic/battle/windows/ResultWindows.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/mainui/unlock/UnlockChapterProgress.h"
#include "GameLogic/mainui/unlock/UnlockFuncProgress.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/offers/GiftOfferProgress.h"

namespace TzGame {

UnlockUIController::UnlockUIController() {
  // The order here is the order of showing: chapter, functions, then the gift offers.
  m_unlockProgresses.push_back(std::make_unique<UnlockChapterProgress>());
  m_unlockProgresses.push_back(std::make_unique<UnlockFuncProgress>());
  using enum ResDef::TargetGiftType;
  for (const auto type : {TARGET_GIFT_TYPE_CHAPTER, TARGET_GIFT_TYPE_ROLE_LEVEL, TARGET_GIFT_TYPE_LOSE_CHAPTER}) {
    m_unlockProgresses.push_back(std::make_unique<GiftOfferProgress>(GiftOfferProgress::OfTargetGift(type)));
  }
  m_unlockProgresses.push_back(std::make_unique<GiftOfferProgress>(GiftOfferProgress::OfDailyGift()));
}

bool UnlockUIController::OnInit() {
  for (const auto& step : m_unlockProgresses) step->Init();
  GameEvent::AddListener(ICommUI::MainUIShowed, [this] { Check(); });
  return true;
}

void UnlockUIController::OnUpdate() {
  // The flag is cleared first, because Check may set it again to retry in the next frame.
  if (std::exchange(m_isCheckDue, false)) Check();
}

void UnlockUIController::OnRoleLogout() {
  for (const auto& step : m_unlockProgresses) step->OnRoleLogout();
  m_runningIndex.reset();
  m_needsReCheck = m_isCheckDue = false;
}

void UnlockUIController::Check() {
  // The request is dropped here; MainUIShowed checks again when the home screen appears.
  if (!HomePages::IsOpen()) return;
  // A battle's result comes first. That of one given up at the login shows at home.
  const auto isOpen = [](std::string_view window) { return UISys::Mgr().GetUIWindowByType(window) != nullptr; };
  if (std::ranges::any_of(kResultWindows, isOpen)) return MakeDrity();
  // A check during a run is remembered, as steps already passed may have something new. MoveNext
  // repeats it at the end.
  m_needsReCheck = IsInProgress();
  if (IsInProgress()) return;
  // Set before the start, because a step that ends at once must already count as running, or its
  // EndProgress would do nothing and the run would hang.
  m_runningIndex = 0;
  m_unlockProgresses.front()->StartProgress();
}

// A battle that begins closes all windows. The run ends there, and the later steps keep what they have.
void UnlockUIController::MoveNext() {
  if (!IsInProgress()) return;
  // With six steps, the end of the one at index 5 raises the index to 6, which closes the run.
  if (++*m_runningIndex < m_unlockProgresses.size() && HomePages::IsOpen()) {
    return m_unlockProgresses[*m_runningIndex]->StartProgress();
  }
  // Must come before Check, which would otherwise take the run as still going on.
  m_runningIndex.reset();
  if (std::exchange(m_needsReCheck, false)) Check();
}

const UnlockProgress* UnlockUIController::RunningStep() const {
  return IsInProgress() ? m_unlockProgresses[*m_runningIndex].get() : nullptr;
}

}  // namespace TzGame
