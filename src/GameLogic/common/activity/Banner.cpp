/*
 * Turns an end time, or an activity's entry, into a countdown with the right words on a label. For
 * an activity it picks the running round, or else one that has ended, and can chain a second
 * countdown for the grace period. The clock is hidden for an activity that is always open. A new
 * push from the server starts the choice again.
 */
#include "GameLogic/common/activity/Banner.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/ICommUI.h"

namespace TzGame {
namespace {

// False for one that is always open.
bool CountDownActivity(UIBase& owner, const TextHandle& label, ResDef::ActivityType type, const TimeLeftTexts& texts) {
  const ActivityDataMgr& activities = ActivityDataMgr::Instance();
  const net::CSActivityOpenEntry* round = activities.GetActivityEntry(type);
  // GetActivityEntry skips entries without an OpenTime, so a type that is open and yet has no
  // round here has no end to count to.
  if (round == nullptr && activities.IsActivtyOpen(type)) return false;
  if (round == nullptr) round = activities.GetDelayActivityEntry(type);
  if (round == nullptr || texts.grace == TextId{}) {
    ShowTimeLeft(owner, label, round ? round->EndTime : 0, texts);
    return true;
  }

  TimeLeftTexts graceTexts = texts;
  graceTexts.running = texts.grace;
  // A caption would take the place of the grace text, so it is cleared.
  graceTexts.caption = {};
  // The end is worked out now and copied, because the entry may be gone when the round ends. An
  // EndTime of 1000 and a DelayTime of 600 count to 1000 first, then to 1600.
  const auto showGrace = [&owner, label, graceTexts, graceEnd = int64_t{round->EndTime} + round->DelayTime] {
    ShowTimeLeft(owner, label, graceEnd, graceTexts);
  };
  if (std::cmp_less(TimeUtil::GetServerSeconds(), round->EndTime)) {
    TimeLeftTexts roundTexts = texts;
    // The caller's onOver is put off, not lost: graceTexts still has it, for the end of the grace
    // period.
    roundTexts.onOver = showGrace;
    ShowTimeLeft(owner, label, round->EndTime, roundTexts);
  } else {
    showGrace();
  }
  return true;
}

}  // namespace

void ShowTimeLeft(UIBase& owner, const TextHandle& label, int64_t endServerTime, const TimeLeftTexts& texts) {
  const auto format = [texts](int secondsLeft) {
    if (secondsLeft <= 0) return Tr(texts.over);
    const std::string time = texts.format ? TimeUtil::GetFormatTime(secondsLeft, *texts.format)
                                          : TimeUtil::GetFormatTimeAuto(static_cast<float>(secondsLeft), " : ");
    if (texts.caption != TextId{}) return Format("{0} {1}", Tr(texts.caption), time);
    return texts.colour.empty() ? Tr(texts.running, time) : Tr(texts.running, texts.colour, time);
  };
  ShowCountdown(owner, label, endServerTime, {.format = format, .onEnd = texts.onOver});
}

void ShowTimeLeft(UIBase& owner, const ObjectHandle& clock, const TextHandle& label, ResDef::ActivityType type,
                  const TimeLeftTexts& texts) {
  const auto restart = [&owner, clock, label, type, texts] {
    clock.show(CountDownActivity(owner, label, type, texts));
  };
  owner.live(restart, ICommUI::OnActivityOpenChg);
}

void Banner::OnCreate() {
  AddUIEvent(ICommUI::OnActivityOpenChg, [this] { m_restartCountdown(); });
}

void Banner::CountDown(ResDef::ActivityType type, const TimeLeftTexts& texts) {
  m_restartCountdown = [this, type, texts] {
    m_itemTime.show(CountDownActivity(*this, m_itemTime.m_textTime, type, texts));
  };
  m_restartCountdown();
}

void Banner::CountDownTo(int64_t endServerTime, const TimeLeftTexts& texts) {
  // Emptied so that a later push doesn't put an activity's countdown back on this label.
  m_restartCountdown = {};
  m_itemTime.show(true);
  ShowTimeLeft(*this, m_itemTime.m_textTime, endServerTime, texts);
}

}  // namespace TzGame
