// The clock and the calendar; the texts are in TimeUtilFormat.cpp.
#include "GameLogic/app/TimeUtil.h"

#include <algorithm>
#include <chrono>
#include <ctime>

#include "GameLogic/app/GameTime.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

/// The last time notification. It outlives logins and reconnections.
struct ServerClock {
  int64_t seconds = 0;
  int zoneOffsetSeconds = 0;
  // The real time since startup at which the notification came; what has passed since then is
  // added to `seconds`.
  float receivedAtRealTime = 0;
};

// Until the first notification all fields are 0, so the server's time reads as the seconds since
// startup.
ServerClock g_serverClock;

int64_t ClientCalendarDay(int64_t utcTime) {
  const std::chrono::seconds localTime(TimeUtil::UTCToClientLocalSec(utcTime));
  // Floor, unlike integer division, puts a moment before 1970 on the earlier day: -1 is day -1,
  // not day 0.
  return std::chrono::floor<std::chrono::days>(localTime).count();
}

}  // namespace

DateTime DateTime::FromSeconds(double seconds) {
  using namespace std::chrono;
  // The whole moment is rounded to milliseconds before it is split, so the carry reaches every
  // field: 59.9996 becomes 00:01:00.000.
  const sys_time<milliseconds> moment(milliseconds(Saturate<int64_t>(RoundHalfEven(seconds * 1000))));
  // The floor keeps the time of day from going negative: -1 is 23:59:59 on 1969-12-31.
  const sys_days midnight = floor<days>(moment);
  const year_month_day date(midnight);
  const hh_mm_ss clock(moment - midnight);
  return {.Year = static_cast<int>(date.year()),
          .Month = static_cast<int>(static_cast<unsigned>(date.month())),
          .Day = static_cast<int>(static_cast<unsigned>(date.day())),
          .Hour = static_cast<int>(clock.hours().count()),
          .Minute = static_cast<int>(clock.minutes().count()),
          .Second = static_cast<int>(clock.seconds().count()),
          .Millisecond = static_cast<int>(clock.subseconds().count())};
}

namespace TimeUtil {

void SetServerTime(uint64_t serverTime, int zoneOffsetSeconds) {
  g_serverClock = {static_cast<int64_t>(serverTime), zoneOffsetSeconds, GameTime::realtimeSinceStartup()};
}

// The two real times are cut to whole seconds one by one, so the result may be up to a second ahead.
int GetServerSeconds() {
  // Received at 10.9 and asked at 11.0, this counts 11 - 10 = 1 second.
  const int elapsed = Saturate<int>(GameTime::realtimeSinceStartup()) - Saturate<int>(g_serverClock.receivedAtRealTime);
  return static_cast<int>(g_serverClock.seconds + elapsed);
}

double GetServerDetailSeconds() {
  // Starting with the double keeps the whole sum in double; a float could not hold seconds since
  // 1970 exactly.
  return static_cast<double>(g_serverClock.seconds) + GameTime::realtimeSinceStartup() -
         g_serverClock.receivedAtRealTime;
}

int GetSvrLocalSec() { return static_cast<int>(int64_t{GetServerSeconds()} + g_serverClock.zoneOffsetSeconds); }

DateTime GetSvrDateTime(Precision precision) {
  if (precision == Precision::Fractional) return UTCToSvrLocalDateTime(GetServerDetailSeconds());
  return DateTime::FromSeconds(GetSvrLocalSec());
}

uint32_t GetServerTodaySeconds(Precision precision) {
  const DateTime now = GetSvrDateTime(precision);
  // Milliseconds are left out for either precision: 13:05:30 gives 46800 + 300 + 30 = 47130.
  return now.Hour * kSecondsPerHour + now.Minute * kSecondsPerMinute + now.Second;
}

double UTCToSvrLocalSec(double utcTime) { return utcTime + g_serverClock.zoneOffsetSeconds; }

DateTime UTCToSvrLocalDateTime(double utcTime) { return DateTime::FromSeconds(UTCToSvrLocalSec(utcTime)); }

int64_t UTCToClientLocalSec(int64_t utcTime) {
  const std::time_t time = utcTime;
  std::tm local{};
  localtime_r(&time, &local);
  // The offset is the one in force at `utcTime`, not the present one, so a summer date gets summer
  // time even in winter.
  return utcTime + local.tm_gmtoff;
}

uint32_t CalcDiffDay(uint32_t time1, uint32_t time2, uint32_t offsetZeroSecond) {
  const auto [earlier, later] = std::minmax(time1, time2);
  // The subtraction is unsigned, so neither time may be smaller than `offsetZeroSecond`. Counting
  // from the start of the first day turns elapsed time into boundaries: with offset 0, 86000 and
  // 87000 are 1000 seconds apart, and (1000 + 86000) / 86400 = 1.
  const uint32_t secondsIntoFirstDay = (earlier - offsetZeroSecond) % kSecondsPerDay;
  return (later - earlier + secondsIntoFirstDay) / kSecondsPerDay;
}

int GetSpanDay(int preServerTime, int rearServerTime, int offsetZeroSecond) {
  // Taking the offset off both times moves the start of the day: with 18000, 04:00 still belongs
  // to the day before. The 64-bit type keeps the subtraction from overflowing.
  const int64_t offset = offsetZeroSecond;
  return static_cast<int>(ClientCalendarDay(rearServerTime - offset) - ClientCalendarDay(preServerTime - offset));
}

}  // namespace TimeUtil
}  // namespace TzGame
