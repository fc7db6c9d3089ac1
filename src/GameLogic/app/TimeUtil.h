// The server's clock, day boundaries, and the texts of durations and dates.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace TzGame {

// The fields of a wall clock, without a time zone.
struct DateTime {
  int Year = 1970;
  int Month = 1;
  int Day = 1;
  int Hour = 0;
  int Minute = 0;
  int Second = 0;
  int Millisecond = 0;

  // The wall clock that many seconds after 1970-01-01 00:00:00.
  static DateTime FromSeconds(double seconds);

  bool operator==(const DateTime&) const = default;
};

enum class FormatTimeType {
  HourMinSecType,
  HourMinType,
  MinSecType,
  SecMillType,
  DayHourMinType,
  DayHourMinSecType,
  ChineseHourMinType,
  ChineseDayHourMinSecType,
  DayToHourMinSecType,
};

// Which units to write, and the text that follows each.
struct DateFormatParam {
  enum Unit : uint32_t { kYear = 1, kMonth = 2, kDay = 4, kHour = 8, kMinute = 16, kSecond = 32, kAllUnits = 63 };

  uint32_t mask = 0;
  std::string strYear = {};
  std::string strMonth = {};
  std::string strDay = {};
  std::string strHour = {};
  std::string strMin = {};
  std::string strSec = {};
  bool numToChinese = false;
};

// Times are seconds since 1970 UTC unless a name says otherwise.
namespace TimeUtil {

inline constexpr uint32_t kSecondsPerMinute = 60;
inline constexpr uint32_t kSecondsPerHour = 3600;
inline constexpr uint32_t kSecondsPerDay = 86400;

enum class Precision { WholeSeconds, Fractional };
enum class Zone { Utc, Server };
enum class LeadingZeroUnits { Write, Skip };

// Takes a time notification. `zoneOffsetSeconds` is positive east of Greenwich.
void SetServerTime(uint64_t serverTime, int zoneOffsetSeconds);

// The last notified time plus the real time since.
int GetServerSeconds();
double GetServerDetailSeconds();

// The server's wall clock.
int GetSvrLocalSec();
DateTime GetSvrDateTime(Precision precision = Precision::WholeSeconds);
uint32_t GetServerTodaySeconds(Precision precision = Precision::WholeSeconds);
double UTCToSvrLocalSec(double utcTime);
DateTime UTCToSvrLocalDateTime(double utcTime);

// The device's wall clock, daylight saving included.
int64_t UTCToClientLocalSec(int64_t utcTime);

// The day boundaries between two times in any order, where a day begins `offsetZeroSecond` after UTC midnight.
uint32_t CalcDiffDay(uint32_t time1, uint32_t time2, uint32_t offsetZeroSecond);
inline uint32_t CalcPassTimes(uint32_t time1, uint32_t time2, uint32_t offsetZeroSecond) {
  return CalcDiffDay(time1, time2, offsetZeroSecond);
}
// Calendar days of the device's zone; negative when the second time is the earlier one.
int GetSpanDay(int preServerTime, int rearServerTime, int offsetZeroSecond);

std::string GetFormatTime(double seconds, FormatTimeType formatType, std::string_view separator = ":");
// Chooses the format by the length of the duration.
std::string GetFormatTimeAuto(float seconds, std::string_view separator = ":");
std::string GetDateFormat(uint32_t time, const DateFormatParam& param, Zone zone);
// Units that the mask leaves out fold into the next smaller one; `format`, when given, wraps each number.
std::string GetTimeLeftFormat(uint32_t secondsLeft, const DateFormatParam& param, std::string_view format = {},
                              LeadingZeroUnits leadingZeroUnits = LeadingZeroUnits::Write);
// How long ago a server time was.
std::string GetSpanTimeFormat(uint32_t time);

}  // namespace TimeUtil

}  // namespace TzGame
