/*
 * Runs one gift offer as a step of the queue. An Offer holds what differs between gifts: the
 * check, the way to open the window, and the events to listen to. Init adds the listeners,
 * StartProgress opens the window if the offer is still due, and the window's close event ends the
 * step.
 */
#include "GameLogic/welfare/offers/GiftOfferProgress.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/app/ServerDays.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

namespace TzGame {
namespace {

// Must name the same event that TargetGiftUI::OnDestroy sends for the type, or the step would wait
// without end. The default serves the role level.
Event<> CloseEventOf(ResDef::TargetGiftType type) {
  switch (type) {
    case ResDef::TargetGiftType::TARGET_GIFT_TYPE_CHAPTER: return ILevelUI::OnTargetGiftBreakChapterUIClose;
    case ResDef::TargetGiftType::TARGET_GIFT_TYPE_LOSE_CHAPTER: return ILevelUI::OnTargetGiftLoseChapterUIClose;
    default: return ILevelUI::OnTargetGiftBreakLevelUIClose;
  }
}

bool HasDayPassedSinceDailyGift() {
  const int lastShown = ClientSaveData::Instance().GetSaveData<ActorSaveData>().LastDailyAutoShowTime;
  return TimeUtil::ServerDaysFromNow(static_cast<uint32_t>(lastShown)) > 0;
}

}  // namespace

GiftOfferProgress::Offer GiftOfferProgress::OfTargetGift(ResDef::TargetGiftType type) {
  const auto isDue = [type] {
    const TargetGiftData& gifts = WelfareDataMgr::Instance().TargetGift;
    // TargetGiftUI clears the new mark when it shows the gift, so the step doesn't offer the same
    // one again.
    return gifts.IsNew(type) && gifts.CheckTargetGiftOpen(type);
  };
  return {.isDue = isDue,
          .show = [type] { IWelfareUI::ShowTargetGiftUI(type); },
          .closed = CloseEventOf(type),
          .changed = {IWelfareUI::TargetGiftDataChange}};
}

GiftOfferProgress::Offer GiftOfferProgress::OfDailyGift() {
  const auto isDue = [] {
    const DailyBuyGiftData& gift = WelfareDataMgr::Instance().DailyBuyGift;
    // The id is 0 until the server has told of today's gift.
    const bool isKnown = gift.GetDailyBuyActData()->TodayGoodID != 0;
    return isKnown && gift.CheckDailyBuyGiftOpen() && HasDayPassedSinceDailyGift();
  };
  return {.isDue = isDue,
          .show = [] { IWelfareUI::ShowDailyGiftUI(); },
          .closed = IWelfareUI::OnDailyGiftUIClose,
          .changed = {IWelfareUI::DailyBuyGiftDataChange}};
}

void GiftOfferProgress::Init() {
  GameEvent::AddListener(m_offer.closed, [this] { EndProgress(); });
  for (const Event<>& event : m_offer.changed) {
    GameEvent::AddListener(event, [this] {
      // The queue is only asked to look again when there is something to show.
      if (m_offer.isDue()) RequestReCheck();
    });
  }
}

void GiftOfferProgress::StartProgress() {
  // The offer may have run out or been seen since the queue was asked; ending at once lets the
  // queue go on.
  if (!m_offer.isDue()) return EndProgress();
  m_offer.show();
  TapGuard::LetBeSeen(TapGuard::Place::WholeScreen);
}

}  // namespace TzGame
