// The picture above an activity, with the time that it has left. Title, motto and emblem stand in the page's template.
//
//   m_itemBanner->CountDown(ActivityType::ACTIVITY_TYPE_CHARGE_GIFT);
#pragma once

#include <optional>

#include "GameLogic/app/TimeUtil.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/texts/CommonTexts.h"
#include "UI/common/ActivityPieces.ui.h"

namespace TzGame {

struct TimeLeftTexts {
  // Its place takes the time as one text.
  TextId running = TextDefine::ID_LABEL_WELFARE_TAB_TIME;
  // Takes the place of `running`, and stands before the time.
  TextId caption{};
  TextId over = TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END;
  // With it, an activity's countdown runs on through its grace period.
  TextId grace{};
  // Without one, the length of the time decides.
  std::optional<FormatTimeType> format = FormatTimeType::ChineseDayHourMinSecType;
  // For a running text that takes a colour before the time.
  std::string colour = {};
  // For a window that closes at 0. Never called from within the call that starts the countdown.
  Delegate<void()> onOver = {};
};

void ShowTimeLeft(UIBase& owner, const TextHandle& label, int64_t endServerTime, const TimeLeftTexts& texts = {});
// Follows the server's calendar, once for the owner's life. An activity that is always open has no clock.
void ShowTimeLeft(UIBase& owner, const ObjectHandle& clock, const TextHandle& label, ResDef::ActivityType type,
                  const TimeLeftTexts& texts = {});
// The same for a TimePill.
template <class Pill>
void ShowTimeLeft(UIBase& owner, const Pill& pill, ResDef::ActivityType type, const TimeLeftTexts& texts = {}) {
  ShowTimeLeft(owner, pill, pill.m_textTime, type, texts);
}

class Banner : public Banner_tpl {
 public:
  // It follows the server's calendar.
  void CountDown(ResDef::ActivityType type, const TimeLeftTexts& texts = {});
  // For an activity whose own data names its end.
  void CountDownTo(int64_t endServerTime, const TimeLeftTexts& texts = {});

 private:
  void OnCreate() override;

  Delegate<void()> m_restartCountdown;
};

}  // namespace TzGame
