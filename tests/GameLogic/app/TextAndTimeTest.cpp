/*
 * Checks how stored texts, numbers, durations and dates turn into what the player reads, and how
 * days are counted. The text tests put rows into the test tables and read them back through
 * TextConfigMgr, with the log showing which mismatches are reported. The time tests share the same
 * fixture under another name; where the server's clock or zone matters they call SetServerTime
 * first, since the later results are computed from it.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <ctime>

#include "Engine/Frame/Frame.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/ServerDays.h"
#include "GameLogic/app/TextConfigMgr.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameProto/ResDef/TextConfig.h"
#include "GameProto/net/ProtoResult.h"
#include "Support/GameLogic/GameLog.h"
#include "Support/GameProto/TestTables.h"

namespace TzGame {
namespace {

using enum FormatTimeType;
using namespace TimeUtil;

// The game's own text table, unless a test puts its rows in.
class Texts : public testing::Test {
 protected:
  static const TextConfigMgr& Mgr() { return TextConfigMgr::Instance(); }

  TestTables tables;
  GameLog log;
};

TEST_F(Texts, ColourTagsShrinkToTheirInnerTextWhenTheyAreWellFormed) {
  // A tag needs digits or nothing after the equals sign, and its text may not span lines. An
  // opening tag pairs with the nearest closing one, so in the nested case the inner opening tag
  // and the last closing tag are left over.
  const std::pair<std::string, std::string> cases[] = {
      {"a<cid=12>红</cid>b<cid=>蓝</cid>", "a红b蓝"},
      {"<cid=1>two\nlines</cid><cid=2>x</cid>", "<cid=1>two\nlines</cid>x"},
      {"<cid=red>x</cid>", "<cid=red>x</cid>"},
      {"<cid=1>a<cid=2>b</cid>c</cid>", "a<cid=2>bc</cid>"},
      {"<cid=1</cid>", "<cid=1</cid>"},
      {"open <cid=1", "open <cid=1"},
  };
  std::vector<ResDef::TextConfig> rows;
  // The row's id is the table's size before the row goes in, so ids match the indices of the
  // cases. The 0 is the number of arguments the text expects.
  for (const auto& [stored, shown] : cases) rows.push_back({static_cast<uint32_t>(rows.size()), 0, stored});
  tables.Put(rows);
  for (int id = 0; id < std::ssize(cases); ++id) EXPECT_EQ(Mgr().GetText(id), cases[id].second);
}

TEST_F(Texts, PlacesAreFilledOnlyByTheStatedNumberOfArguments) {
  tables.Put<ResDef::TextConfig>({{1, 2, "<cid=3>{1}</cid>/{0}"}});
  // Places are filled by their index, not by their order in the text: {1} comes first and takes
  // the second argument, 7.
  EXPECT_EQ(Mgr().GetText(1, "a", 7), "7/a");
  // Asking without arguments is a way to get the raw pattern and is not reported, although the row
  // states two.
  EXPECT_EQ(Mgr().GetText(1), "{1}/{0}");
  // An id without a row yields a visible substitute, also without an "invalid" line.
  EXPECT_EQ(Mgr().GetText(2, "a"), "id:2");
  EXPECT_EQ(log.Count("invalid"), 0);
  // One argument where two are stated: nothing is filled in, not even {0}, and the mismatch is
  // logged.
  EXPECT_EQ(Mgr().GetText(1, "a"), "{1}/{0}");
  EXPECT_EQ(log.Count("invalid string arg num, strId[1] config num[2] input num[1]"), 1);
}

TEST_F(Texts, AServerResultKeepsItsColourTags) {
  tables.Put<ResDef::TextConfig>({{5, 1, "<cid=3>{0}</cid>不足"}});
  // Id 0 means there is nothing to say. A result with too few parameters keeps its places
  // unfilled, and that case accounts for the one log line below.
  const std::pair<net::ProtoResult, std::string> cases[] = {
      {{0, {}}, ""},
      {{5, {"元宝"}}, "<cid=3>元宝</cid>不足"},
      {{5, {}}, "<cid=3>{0}</cid>不足"},
      {{6, {}}, "Error msg not in textConf, id:6"},
  };
  for (const auto& [result, text] : cases) EXPECT_EQ(Mgr().GetText(result), text);
  EXPECT_EQ(log.Count("invalid text [5] param count[1] server res param count[0]"), 1);
}

TEST_F(Texts, NumbersAreWrittenWithNumeralsInTheBaseBuild) {
  // From 10 to 19 the leading "one" is dropped, so 11 is ten-one; 30 has no trailing zero.
  const std::pair<int, const char*> cases[] = {{0, "零"},    {7, "七"},    {10, "十"},
                                               {11, "十一"}, {30, "三十"}, {35, "三十五"}};
  for (const auto& [number, text] : cases) EXPECT_EQ(Mgr().NumberToChinese(number), text);
  // A year is spelled digit by digit, without words for tens or thousands.
  EXPECT_EQ(Mgr().NumToChineseLikeYear(2024), "二零二四");
  // The area is static state that switches numerals off, so this comes after the checks that need
  // them.
  BaseConfigInfo::LocalAreaType = LocalAreaType::US;
  EXPECT_EQ(Mgr().NumberToChinese(25), "25");
}

TEST_F(Texts, CountsAreShortenedOnlyAboveTheirLimits) {
  EXPECT_EQ(Mgr().GetThousandFormatStr(100'000), "100000");
  // The limit itself is still written out; one more switches to units of ten thousand, cutting the
  // remainder: 100001 / 10000 gives 10.
  EXPECT_EQ(Mgr().GetThousandFormatStr(100'001), "10万");
  EXPECT_EQ(Mgr().GetMillionFormatStr(1'000'000), "1000000");
  EXPECT_EQ(Mgr().GetMillionFormatStr(1'000'000'000), "100000万");
  // Beyond a thousand million the unit becomes a hundred million, so 1000000001 / 100000000 gives
  // 10.
  EXPECT_EQ(Mgr().GetMillionFormatStr(1'000'000'001), "10亿");
}

using ServerTime = Texts;

TEST_F(ServerTime, RunsOnFromTheLastNotificationInTheServersZone) {
  Engine::Frame::Step(10.9);
  SetServerTime(1'000'000, 28800);
  // These 0.2 seconds carry the frame clock from 10.9 past 11. The whole-second time therefore
  // moves on by one, while the detailed time gains just 0.2.
  Engine::Frame::Step(0.2);
  EXPECT_EQ(GetServerSeconds(), 1'000'001);
  EXPECT_NEAR(GetServerDetailSeconds(), 1'000'000.2, 0.001);
  EXPECT_EQ(GetSvrDateTime(), (DateTime{1970, 1, 12, 21, 46, 41}));
  // 1000000.2 plus the zone's 28800 is 1028800.2; taking off eleven days of 86400 leaves 78400.2,
  // which is cut to 78400.
  EXPECT_EQ(GetServerTodaySeconds(Precision::Fractional), 78400u);
}

TEST_F(ServerTime, DaysAreCountedByTheirBoundaries) {
  struct Case {
    uint32_t from, to, dayBegins, days;
  };
  // Both times are shifted back by dayBegins before their day numbers are compared. With 18000,
  // 90000 becomes 72000 on day 0 and 104400 becomes 86400 on day 1, hence one day; 104399 still
  // falls on day 0.
  const Case cases[] = {{86399, 86400, 0, 1},
                        {86400, 172799, 0, 0},
                        {0, 3 * 86400, 0, 3},
                        {90000, 104400, 18000, 1},
                        {86399, 104399, 18000, 0}};
  for (const Case& c : cases) {
    EXPECT_EQ(CalcDiffDay(c.from, c.to, c.dayBegins), c.days) << c.from;
    EXPECT_EQ(CalcDiffDay(c.to, c.from, c.dayBegins), c.days) << c.from;
  }

  // POSIX counts zones westwards, so -8 is eight hours east of Greenwich and local midnight falls
  // on 57600. tzset makes the C library take up the change.
  setenv("TZ", "EAST-8", 1);
  tzset();
  EXPECT_EQ(GetSpanDay(57599, 57600, 0), 1);
  EXPECT_EQ(GetSpanDay(57600, 86400, 0), 0);
  // GetSpanDay is signed, unlike CalcDiffDay. With a day that begins 100 seconds late the boundary
  // is 57700, and going back across it gives -1.
  EXPECT_EQ(GetSpanDay(57700, 57699, 100), -1);
}

TEST_F(ServerTime, DaysAreThoseOfTheServersZone) {
  constexpr uint32_t kMidnight = 57'600;  // in a zone eight hours east of Greenwich
  constexpr uint32_t kDay = 86'400;
  // The next midnight already counts as one day away, yet something that ends at that moment still
  // ends today. In the last case 38 hours cross two midnights, so they count as two days.
  const struct {
    uint32_t now, time, days;
    bool endsToday;
  } cases[] = {{kMidnight, kMidnight - 1, 1, false},
               {kMidnight, kMidnight + kDay - 1, 0, true},
               {kMidnight, kMidnight + kDay, 1, true},
               {kMidnight + 10 * 3600, kMidnight + 2 * kDay, 2, false}};
  for (const auto& [now, time, days, endsToday] : cases) {
    SetServerTime(now, 28'800);
    EXPECT_EQ(ServerDaysFromNow(time), days) << time;
    EXPECT_EQ(EndsToday(time), endsToday) << time;
  }
}

TEST_F(ServerTime, DurationsDropOrFoldTheirDaysByFormat) {
  // One day, 1:02:05 and a fraction. Formats without a day either drop it, as in "01:02:05", or
  // fold it into the hours, as in "25:02:05"; MinSecType drops the day but folds the hour, giving
  // 62 minutes. The fraction is cut to two digits, not rounded.
  constexpr double kDayAndABit = 86400 + 3725.678;
  const std::pair<FormatTimeType, const char*> cases[] = {
      {HourMinSecType, "01:02:05"},
      {HourMinType, "01:02"},
      {MinSecType, "62:05"},
      {SecMillType, "05:67"},
      {DayToHourMinSecType, "25:02:05"},
      {DayHourMinType, "1天01小时02分"},
      {DayHourMinSecType, "1天 01:02:05"},
      {ChineseHourMinType, "25小时02分"},
      {ChineseDayHourMinSecType, "1天01时02分05秒"},
  };
  for (const auto& [format, text] : cases) EXPECT_EQ(GetFormatTime(kDayAndABit, format), text);

  // Exactly an hour and exactly a day still use the shorter format; the longer one starts a second
  // later.
  EXPECT_EQ(GetFormatTimeAuto(3600), "60:00");
  EXPECT_EQ(GetFormatTimeAuto(3601), "01:00:01");
  EXPECT_EQ(GetFormatTimeAuto(86400), "24:00:00");
  EXPECT_EQ(GetFormatTimeAuto(86401), "1天00小时00分");
}

TEST_F(ServerTime, DatesFollowTheMask) {
  constexpr uint32_t kMarchNinth2021 = 1615277107;
  SetServerTime(0, 3600);
  const DateFormatParam full = {DateFormatParam::kAllUnits, "-", "-", " ", ":", ":"};
  EXPECT_EQ(GetDateFormat(kMarchNinth2021, full, Zone::Utc), "2021-3-9 08:05:07");
  EXPECT_EQ(GetDateFormat(kMarchNinth2021, full, Zone::Server), "2021-3-9 09:05:07");
  EXPECT_EQ(
      GetDateFormat(kMarchNinth2021, {.mask = 3, .strYear = "年", .strMonth = "月", .numToChinese = true}, Zone::Utc),
      "二零二一年三月");
}

TEST_F(ServerTime, UnitsThatARemainingTimeLeavesOutFoldIntoTheNext) {
  struct Case {
    uint32_t seconds, mask;
    LeadingZeroUnits zeroes;
    const char* text;
  };
  // The mask's bits are 4 for days, 8 for hours, 16 for minutes and 32 for seconds. 90060 seconds
  // with mask 20 make one day and 3660 seconds, which without hours become 61 minutes. Skip omits
  // zero units just at the front: 3605 keeps its "[00]m", and 0 keeps its seconds.
  const Case cases[] = {
      {3725, 56, LeadingZeroUnits::Write, "[01]h[02]m[05]s"}, {3725, 48, LeadingZeroUnits::Write, "[62]m[05]s"},
      {65, 60, LeadingZeroUnits::Skip, "[01]m[05]s"},         {0, 60, LeadingZeroUnits::Skip, "[00]s"},
      {3605, 56, LeadingZeroUnits::Skip, "[01]h[00]m[05]s"},  {277200, 4, LeadingZeroUnits::Write, "[3]d"},
      {90060, 20, LeadingZeroUnits::Write, "[1]d[61]m"},
  };
  for (const Case& c : cases) {
    EXPECT_EQ(GetTimeLeftFormat(c.seconds, {c.mask, "", "", "d", "h", "m", "s"}, "[{0}]", c.zeroes), c.text);
  }
}

TEST_F(ServerTime, ATimeJustAheadOfTheClockIsJustNow) {
  constexpr int kNow = 1'000'000;
  Engine::Frame::Step();
  SetServerTime(kNow, 0);
  // A negative age is a time ahead of the clock, as when two clocks differ slightly; it reads as
  // "just now" instead of a negative count.
  const std::pair<int, const char*> cases[] = {
      {-1, "刚刚"}, {59, "刚刚"}, {60, "1分钟前"}, {3725, "1小时2分钟前"}, {86400, "1天前"}};
  for (const auto& [age, text] : cases) EXPECT_EQ(GetSpanTimeFormat(kNow - age), text);
}

}  // namespace
}  // namespace TzGame
