// Tells the client which activities run, and lets a GM start and end them.
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using ResDef::ActivityType;

// The last second that the client can count to.
constexpr uint32_t kEndOfTime = INT32_MAX;

// One activity's timetable. A round is open for days, then comes graceDays, then pauseDays, and
// then the next round begins. The limits are off at 0, and FUNC_TYPE_NONE means that no function
// has to be open.
struct CalendarEntry {
  ActivityType type{};
  int param = 0;
  int waitDays = 0;
  int days = 0;  // 0: it never ends
  int graceDays = 0;
  int pauseDays = 0;
  int restMinutes = 0;
  int maxRoleDays = 0;
  bool onRequest = false;
  ResDef::FuncType function{};
  STORED(CalendarEntry, type, param, waitDays, days, graceDays, pauseDays, restMinutes, maxRoleDays, onRequest,
         function)
};

const DataFile<std::vector<CalendarEntry>> kCalendar("*/calendar");

// What a GM has done to one activity.
struct CalendarChange {
  uint32_t startTime = 0;
  int roundsBefore = 0;
  uint32_t endedAt = 0;
  std::optional<int> param;
  STORED(CalendarChange, startTime, roundsBefore, endedAt, param)
};

// Used for an activity that no GM has touched, so that RoundOfEntry can read a change without
// asking whether there is one.
const CalendarChange kNoChange;

// Shared by the players, unlike kept data. A startTime of 0 means that nobody has logged in yet.
struct CalendarState {
  uint32_t startTime = 0;
  std::map<ActivityType, CalendarChange> changes;
  STORED(CalendarState, startTime, changes)
};

// A round's id is its number, followed by two digits for the activity's type.
constexpr int kRoundIdFactor = 100;

// Works the round out from the clock each time; nothing about it is stored. Say the calendar
// starts on day 0 with 2 days of waiting, 3 open, 1 of grace and 1 of pause. The first round opens
// on day 2 and the period is 5. On day 9 the index is (9 - 2) / 5 = 1, so it is round 2, opened on
// day 7, on its 3rd day, ending with day 10, with grace until day 11 and the next round on day 12.
Round RoundOfEntry(const Player& player, const CalendarEntry& entry) {
  const CalendarState& state = player.Shared<CalendarState>();
  const auto changed = state.changes.find(entry.type);
  const CalendarChange& change = changed != state.changes.end() ? changed->second : kNoChange;
  // An activity on request has no round until a GM starts it.
  if (entry.onRequest && change.startTime == 0) return {};

  const uint32_t now = player.Now();
  const uint32_t today = StartOfDay(DayOf(now));
  // A GM's start goes before the calendar's, and it also drops the days of waiting below.
  const uint32_t wantedStart = change.startTime != 0 ? change.startTime : state.startTime;
  // The clock may have been set back, and the first login may still be ahead.
  const uint32_t firstDay = wantedStart != 0 ? std::min(wantedStart, today) : today;
  const uint32_t start = firstDay + (change.startTime != 0 ? 0 : entry.waitDays * kDay);
  // This must come before the subtraction further down: the times are unsigned, and now - start
  // would wrap round to a huge number.
  if (now < start) return {};
  const bool isEndless = entry.days == 0;
  // An endless activity is a single round that reaches exactly to kEndOfTime, whatever its start.
  const uint32_t period = isEndless ? kEndOfTime - start : (entry.days + entry.graceDays + entry.pauseDays) * kDay;
  const uint32_t index = isEndless ? 0 : (now - start) / period;
  // The role's age is taken on the day the round opened and not today, so a round does not vanish
  // halfway for a role that grows too old. A role made after the opening gives a negative age and
  // passes. A GM's start overrides the limit.
  const int roleDays = DayOf(start + index * period) - DayOf(player.Base().CreateTime);
  if (entry.maxRoleDays != 0 && roleDays > entry.maxRoleDays && change.startTime == 0) return {};

  Round round;
  round.number = change.roundsBefore + static_cast<int>(index) + 1;
  // Round 3 of type 7 has the id 307. The ids stay distinct only while the types are below 100.
  round.id = round.number * kRoundIdFactor + static_cast<int>(entry.type);
  round.param = change.param.value_or(entry.param);
  round.openTime = start + index * period;
  round.endTime = round.openTime + (isEndless ? period : entry.days * kDay - entry.restMinutes * kMinute);
  // A GM's end cuts short only the round in which it fell. Later rounds open after endedAt and
  // keep their full length, and the minimum keeps a late end from making a round longer.
  if (change.endedAt >= round.openTime) round.endTime = std::min(round.endTime, change.endedAt);
  // Grace follows the real end, so it comes early when a GM ends the round early. The next opening
  // stays where it was.
  round.graceEndTime = round.endTime + entry.graceDays * kDay;
  round.nextOpenTime = round.openTime + period;
  round.day = DayOf(now) - DayOf(round.openTime) + 1;
  round.isOpen = now < round.endTime;
  round.isOpenOrInGrace = now < round.graceEndTime;
  return round;
}

net::CSNotifyActivityOpenConfig RunningActivities(const Player& player) {
  net::CSNotifyActivityOpenConfig running;
  for (const CalendarEntry& entry : *kCalendar) {
    const Round round = RoundOfEntry(player, entry);
    const bool isLocked = entry.function != ResDef::FuncType::FUNC_TYPE_NONE && !IsFunctionOpen(player, entry.function);
    // In the days of grace an activity is listed only if its feature has registered a check and
    // that check finds something left for this player.
    const auto* hasLeftovers = OnGrace.Find(player.GetServer(), entry.type);
    const bool isOver = !round.isOpen && !(hasLeftovers && (*hasLeftovers)(player));
    if (!round.isOpenOrInGrace || isOver || isLocked) continue;
    running.ActivityList.push_back({.ActivityID = round.id,
                                    .ActivityType = static_cast<int32_t>(entry.type),
                                    .ActivityTypeParam = round.param,
                                    .OpenTime = round.openTime,
                                    .EndTime = round.endTime,
                                    .DelayTime = round.graceEndTime - round.endTime});
  }
  return running;
}

// Refuses types that the calendar lacks before any change is stored for them.
ActivityType ActivityNamedIn(const GmLine& line) {
  const auto type = static_cast<ActivityType>(line.Number(0));
  Require(std::ranges::count(*kCalendar, type, &CalendarEntry::type) > 0, "the calendar has no such activity");
  return type;
}

void StartActivity(Player& player, GmLine& line) {
  const ActivityType type = ActivityNamedIn(line);
  // Read before the new change is stored, so that the numbering goes on: if round 3 was the
  // current one, the new one becomes 4 and gets a fresh id.
  const int roundsBefore = RoundOf(player, type).number;
  CalendarChange change = {StartOfDay(DayOf(player.Now())), roundsBefore};
  if (line.words.size() > 1) change.param = static_cast<int>(line.Number(1));
  // The whole change is replaced, which also forgets an earlier end and an earlier parameter.
  player.Shared<CalendarState>().changes[type] = change;
}

// Only the end is written, so a GM's earlier start and parameter stay. Where there was no change
// yet, the new one has startTime 0 and the calendar's own start goes on counting.
void EndActivity(Player& player, GmLine& line) {
  const ActivityType type = ActivityNamedIn(line);
  RequireOpen(player, type);
  player.Shared<CalendarState>().changes[type].endedAt = player.Now();
}

}  // namespace

// The first entry of that type counts. A type that is not in the calendar gives an empty round
// instead of an error.
Round RoundOf(const Player& player, ActivityType type) {
  const auto entry = std::ranges::find(*kCalendar, type, &CalendarEntry::type);
  return entry != kCalendar->end() ? RoundOfEntry(player, *entry) : Round();
}

// Refuses during the days of grace as well. The checked round is returned so that the caller need
// not work it out again.
Round RequireOpen(const Player& player, ActivityType type) {
  const Round round = RoundOf(player, type);
  Require(round.isOpen, "活动未开启或已结束");
  return round;
}

// The looser check, which lets a request through after the end until the grace is over.
Round RequireOpenOrInGrace(const Player& player, ActivityType type) {
  const Round round = RoundOf(player, type);
  Require(round.isOpenOrInGrace, "活动未开启或已结束");
  return round;
}

// The first login of all fixes the day from which the calendar counts, and later ones leave it
// alone. It is set before login because the list of activities goes out even before the login's
// answer.
void RegisterCalendarService(Server& server) {
  BeforeLogin(server, [](Player& player) {
    CalendarState& state = player.Shared<CalendarState>();
    if (state.startTime == 0) state.startTime = StartOfDay(DayOf(player.Now()));
  });
  Sync<net::CSNotifyActivityOpenConfig>(server, RunningActivities, Pushed::BeforeLoginAnswerToo);
  OnGm(server, "startact", StartActivity);
  OnGm(server, "endact", EndActivity);
}

}  // namespace StandIn
