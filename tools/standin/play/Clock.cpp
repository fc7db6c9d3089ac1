/*
 * Turns times into day and week numbers and back by shifting them, so that a plain division falls
 * on the resets in the worlds' zone.
 */
#include "standin/play/Clock.h"

#include <chrono>
#include <ctime>

#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace StandIn {
namespace {

constexpr int kDaysOfWeek = 7;
constexpr int kWeekdayOfDayZero = 4;  // Sunday is 0

// With a reset at 18000 seconds, 05:00, the shift is 28800 - 18000 = 10800, and day 1 starts at
// 86400 - 10800 = 75600, which is 05:00 on January 2nd.
int64_t DayShiftSeconds() { return int64_t{kZoneOffsetSeconds} - IntParam(ResDef::FuncIdDef::DayResetTime); }
int WeekShiftDays() { return kWeekdayOfDayZero - IntParam(ResDef::FuncIdDef::WeekResetWDay); }

}  // namespace

uint32_t SystemTime() { return static_cast<uint32_t>(std::time(nullptr)); }

int DayOf(uint32_t time) { return static_cast<int>((time + DayShiftSeconds()) / kDay); }
int WeekOf(uint32_t time) { return (DayOf(time) + WeekShiftDays()) / kDaysOfWeek; }
uint32_t StartOfDay(int day) { return static_cast<uint32_t>(int64_t{day} * kDay - DayShiftSeconds()); }
uint32_t StartOfWeek(int week) { return StartOfDay(week * kDaysOfWeek - WeekShiftDays()); }

Date DateOf(int day) {
  const std::chrono::year_month_day date{std::chrono::sys_days(std::chrono::days(day))};
  return {static_cast<int>(static_cast<unsigned>(date.month())), static_cast<int>(static_cast<unsigned>(date.day()))};
}

}  // namespace StandIn
