// The stand-in's time, in seconds since 1970, and its calendar. It moves only with Server::Step and Server::Skip.
#pragma once

#include <cstdint>

namespace StandIn {

constexpr uint32_t kMinute = 60;
constexpr uint32_t kHour = 60 * kMinute;
constexpr uint32_t kDay = 24 * kHour;
constexpr uint32_t kWeek = 7 * kDay;
// The worlds lie east of Greenwich.
constexpr uint32_t kZoneOffsetSeconds = 8 * kHour;

uint32_t SystemTime();

// Days and weeks are numbered; they turn at the resets (parameters DayResetTime and WeekResetWDay).
int DayOf(uint32_t time);
int WeekOf(uint32_t time);
uint32_t StartOfDay(int day);
uint32_t StartOfWeek(int week);

struct Date {
  int month = 0;
  int day = 0;
};
Date DateOf(int day);

}  // namespace StandIn
