// The steps of the home screen's queue that offer a gift: each opens its gift's window once that is due, and ends when
// the window closes.
#pragma once

#include <vector>

#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/mainui/unlock/UnlockProgress.h"
#include "GameProto/ResDef/TargetGiftType.h"

namespace TzGame {

class GiftOfferProgress : public UnlockProgress {
 public:
  struct Offer {
    Delegate<bool()> isDue;
    Delegate<void()> show;
    Event<> closed;
    // After these events the offer may have become due.
    std::vector<Event<>> changed;
  };

  // Shown once for each new offer.
  static Offer OfTargetGift(ResDef::TargetGiftType type);
  // Shown once a day.
  static Offer OfDailyGift();

  explicit GiftOfferProgress(const Offer& offer) : m_offer(offer) {}

  void Init() override;
  void StartProgress() override;

 private:
  Offer m_offer;
};

}  // namespace TzGame
