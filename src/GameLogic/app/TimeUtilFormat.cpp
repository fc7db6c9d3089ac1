// The texts of durations and dates.
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame::TimeUtil {
namespace {

constexpr int64_t kHoursPerDay = 24;
constexpr int64_t kMinutesPerHour = 60;

// A duration cut into units, where each part holds only what the larger units leave over.
struct Duration {
  int64_t days, hours, minutes, seconds, milliseconds;

  // For formats that show no days: 1 day and 2 hours are 26 hours.
  int64_t TotalHours() const { return days * kHoursPerDay + hours; }
};

// Rounds once, to milliseconds, and then divides whole numbers, so 59.9996 carries into 1 minute
// and 0 seconds. 93784.5 splits into 1 day, 2 hours, 3 minutes, 4 seconds and 500 milliseconds.
Duration SplitDuration(double totalSeconds) {
  const auto milliseconds = Saturate<int64_t>(RoundHalfEven(totalSeconds * 1000));
  const int64_t seconds = milliseconds / 1000;
  return {.days = seconds / kSecondsPerDay,
          .hours = seconds % kSecondsPerDay / kSecondsPerHour,
          .minutes = seconds % kSecondsPerHour / kSecondsPerMinute,
          .seconds = seconds % kSecondsPerMinute,
          .milliseconds = milliseconds % 1000};
}

std::string TwoDigits(int64_t number) { return Format("{0:D2}", number); }

// The separator is argument 0, so that the longer overload can repeat it; the numbers count from
// 1.
std::string JoinPadded(std::string_view separator, int64_t first, int64_t second) {
  return Format("{1:D2}{0}{2:D2}", separator, first, second);
}

std::string JoinPadded(std::string_view separator, int64_t first, int64_t second, int64_t third) {
  return Format("{1:D2}{0}{2:D2}{0}{3:D2}", separator, first, second, third);
}

}  // namespace

std::string GetFormatTime(double seconds, FormatTimeType formatType, std::string_view separator) {
  const Duration time = SplitDuration(seconds);
  // Both texts that use this must take their places in the same order: days, hours, minutes,
  // seconds. Only the days go in without padding.
  const auto withDaysAndSeconds = [&time](TextId text) {
    return Tr(text, time.days, TwoDigits(time.hours), TwoDigits(time.minutes), TwoDigits(time.seconds));
  };

  switch (formatType) {
    // This format and the next two leave out whole days: 90000 seconds read 01:00:00 here, but
    // 25:00:00 as DayToHourMinSecType.
    case FormatTimeType::HourMinSecType: return JoinPadded(separator, time.hours, time.minutes, time.seconds);
    case FormatTimeType::HourMinType: return JoinPadded(separator, time.hours, time.minutes);
    case FormatTimeType::MinSecType:
      // Hours fold into the minutes, so 5400 seconds read 90:00.
      return JoinPadded(separator, time.hours * kMinutesPerHour + time.minutes, time.seconds);
    // Two digits hold hundredths, cut and not rounded: 3.456 seconds read 03:45.
    case FormatTimeType::SecMillType: return JoinPadded(separator, time.seconds, time.milliseconds / 10);
    case FormatTimeType::DayToHourMinSecType:
      return JoinPadded(separator, time.TotalHours(), time.minutes, time.seconds);
    case FormatTimeType::DayHourMinType:
      return Tr(TextDefine::ID_LABEL_DAY_HOUR_MIN_TEXT, time.days, TwoDigits(time.hours), TwoDigits(time.minutes));
    case FormatTimeType::ChineseHourMinType:
      return Tr(TextDefine::ID_LABEL_COMMON_HOUR_MIN_TEXT, TwoDigits(time.TotalHours()), TwoDigits(time.minutes));
    case FormatTimeType::DayHourMinSecType: return withDaysAndSeconds(TextDefine::ID_LABEL_DAY_HOUR_MIN_SEC_TEXT);
    case FormatTimeType::ChineseDayHourMinSecType:
      return withDaysAndSeconds(TextDefine::ID_LABEL_CHINESE_DAY_HOUR_MIN_SEC_TEXT);
  }
  // Each enumerator returns above, so only a value outside the enum comes here.
  return {};
}

std::string GetFormatTimeAuto(float seconds, std::string_view separator) {
  // Exactly one hour still belongs here and reads 60:00.
  if (seconds <= kSecondsPerHour) return GetFormatTime(seconds, FormatTimeType::MinSecType, separator);
  // The hours of this format include the days, so exactly one day reads 24:00:00.
  if (seconds <= kSecondsPerDay) return GetFormatTime(seconds, FormatTimeType::DayToHourMinSecType, separator);
  // Beyond a day the seconds are dropped, and the separator has no effect because the table's text
  // joins the units.
  return GetFormatTime(seconds, FormatTimeType::DayHourMinType, separator);
}

std::string GetDateFormat(uint32_t time, const DateFormatParam& param, Zone zone) {
  const DateTime date = zone == Zone::Server ? UTCToSvrLocalDateTime(time) : DateTime::FromSeconds(time);
  std::string text;
  // Adds one unit and its suffix, or neither when the mask lacks the unit. `digits` matters only
  // for plain numbers; Chinese numerals are not padded.
  const auto append = [&](DateFormatParam::Unit unit, int number, std::string_view digits, const std::string& suffix) {
    if ((param.mask & unit) == 0) return;
    if (!param.numToChinese) {
      text += Format(digits, number);
    } else if (unit == DateFormatParam::kYear) {
      // A year is read digit by digit, while the other units are read as numbers, with a word for
      // ten.
      text += TextConfigMgr::Instance().NumToChineseLikeYear(number);
    } else {
      text += TextConfigMgr::Instance().NumberToChinese(number);
    }
    text += suffix;
  };

  // The order of these calls is the order in the text. Date units are unpadded and clock units
  // have two digits, as in 3, 5, 07, 09.
  append(DateFormatParam::kYear, date.Year, "{0}", param.strYear);
  append(DateFormatParam::kMonth, date.Month, "{0}", param.strMonth);
  append(DateFormatParam::kDay, date.Day, "{0}", param.strDay);
  append(DateFormatParam::kHour, date.Hour, "{0:D2}", param.strHour);
  append(DateFormatParam::kMinute, date.Minute, "{0:D2}", param.strMin);
  append(DateFormatParam::kSecond, date.Second, "{0:D2}", param.strSec);
  return text;
}

std::string GetTimeLeftFormat(uint32_t secondsLeft, const DateFormatParam& param, std::string_view format,
                              LeadingZeroUnits leadingZeroUnits) {
  if (format.empty()) format = "{0}";
  std::string text;
  bool skipsZero = leadingZeroUnits == LeadingZeroUnits::Skip;
  const auto append = [&](DateFormatParam::Unit unit, uint32_t secondsPerUnit, const std::string& suffix) {
    // Returning before `secondsLeft` changes is what folds a missing unit into the next: without
    // kDay, 93784 seconds give 26 hours. Whatever is left after the smallest unit in the mask is
    // dropped.
    if ((param.mask & unit) == 0) return;
    const uint32_t count = secondsLeft / secondsPerUnit;
    secondsLeft %= secondsPerUnit;
    // Seconds are written even when 0, so that a mask with kSecond never gives an empty text.
    // Without kSecond, 30 seconds under Skip do give one.
    if (count == 0 && skipsZero && unit != DateFormatParam::kSecond) return;
    // Only zeros before the first written unit are skipped: 3605 seconds give hours 01, minutes 00
    // and seconds 05.
    skipsZero = false;
    text += unit == DateFormatParam::kDay ? Format(format, count) : Format(format, TwoDigits(count));
    text += suffix;
  };

  // The calls must run from the largest unit to the smallest, because each leaves its remainder to
  // the next.
  append(DateFormatParam::kDay, kSecondsPerDay, param.strDay);
  append(DateFormatParam::kHour, kSecondsPerHour, param.strHour);
  append(DateFormatParam::kMinute, kSecondsPerMinute, param.strMin);
  append(DateFormatParam::kSecond, 1, param.strSec);
  return text;
}

std::string GetSpanTimeFormat(uint32_t time) {
  // This clock lags the server's a little, so a fresh time may lie ahead of it.
  const auto now = static_cast<uint32_t>(GetServerSeconds());
  // Without the clamp the unsigned difference would wrap, and a time one second ahead would read
  // as some 49,710 days ago.
  const uint32_t age = now > time ? now - time : 0;

  // Each limit belongs to the larger unit, and the parts are cut: 59 seconds take this text, 60 to
  // 119 read as 1 minute.
  if (age < kSecondsPerMinute) return Tr(TextDefine::ID_LABEL_TIME_SPAN_SECOND);
  if (age < kSecondsPerHour) return Tr(TextDefine::ID_LABEL_TIME_SPAN_MINUTE, age / kSecondsPerMinute);
  if (age < kSecondsPerDay) {
    // Only this text takes two numbers: 7500 seconds give 2 hours and 5 minutes.
    return Tr(TextDefine::ID_LABEL_TIME_SPAN_HOUR, age / kSecondsPerHour, age % kSecondsPerHour / kSecondsPerMinute);
  }
  return Tr(TextDefine::ID_LABEL_TIME_SPAN_DAY, age / kSecondsPerDay);
}

}  // namespace TzGame::TimeUtil
