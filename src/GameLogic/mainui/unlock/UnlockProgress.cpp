/*
 * Passes a step's requests to the controller, which alone knows whose turn it is.
 */
#include "GameLogic/mainui/unlock/UnlockProgress.h"

#include "GameLogic/mainui/unlock/UnlockUIController.h"

namespace TzGame {

void UnlockProgress::RequestReCheck() { UnlockUIController::Instance().MakeDrity(); }

void UnlockProgress::EndProgress() {
  if (IsRunning()) UnlockUIController::Instance().MoveNext();
}

// With no run going on RunningStep is null, which no step equals.
bool UnlockProgress::IsRunning() const { return UnlockUIController::Instance().RunningStep() == this; }

}  // namespace TzGame
