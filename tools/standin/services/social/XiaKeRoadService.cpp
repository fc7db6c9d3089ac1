// The XiaKe road, and what the passes on it bring.
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSNotifyXiaKeChapterConfig.h"
#include "GameProto/net/CSNotifyXiaKeChapterData.h"
#include "GameProto/net/CSSetXiaKeStateReq.h"
#include "standin/Service.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/social/XiaKeRoad.h"

namespace StandIn {
namespace {

using ResDef::CurrencyType;

// One stop on the road, known by its chapter and difficulty together. A single pass brings at most
// value, and all passes of one day bring at most max.
struct RoadChapter {
  int32_t chapter = 0;
  int32_t difficulty = 0;
  std::string name;
  uint32_t value = 0;
  uint32_t max = 0;
  STORED(RoadChapter, chapter, difficulty, name, value, max)
};
// dailyMax caps the sum over the chapters, on top of each chapter's own max. A chapter's place in
// the list also names its day counter, so reordering the list would credit today's gains to other
// chapters.
struct Road {
  uint32_t dailyMax = 0;
  std::vector<RoadChapter> chapters;  // their numbers in the messages count from 1
  STORED(Road, dailyMax, chapters)
};

const DataFile<Road> kRoad("social/xiakeRoad");

struct XiaKe {
  bool isOn = false;
  STORED(XiaKe, isOn)
};

// Whoever writes or reads a day counter must come here for its name, with a number that counts
// from 1.
std::string GainsOn(size_t number) { return "xiake road " + std::to_string(number); }

// No total is kept. It is summed anew from the day counters of the chapters that stand on the
// road.
uint32_t GainedToday(const Player& player) {
  int64_t sum = 0;
  for (size_t number = 1; number <= kRoad->chapters.size(); ++number) sum += player.Count(Period::Day, GainsOn(number));
  return static_cast<uint32_t>(sum);
}

net::CSNotifyXiaKeChapterConfig ListRoad(const Player&) {
  net::CSNotifyXiaKeChapterConfig road = {.DailyValueMax = kRoad->dailyMax};
  for (const RoadChapter& each : kRoad->chapters) {
    // The size is read before the entry goes in, so the first gets 0 + 1 = 1, the same number that
    // NumberOnRoad and ListGains use.
    road.ChapterID.push_back({.ID = static_cast<uint32_t>(road.ChapterID.size() + 1),
                              .ChapterID = static_cast<uint32_t>(each.chapter),
                              .Difficult = each.difficulty,
                              .Name = each.name,
                              .Value = each.value,
                              .ValueMax = each.max});
  }
  return road;
}

net::CSNotifyXiaKeChapterData ListGains(const Player& player) {
  net::CSNotifyXiaKeChapterData data = {
      .XiaKeValue = static_cast<uint32_t>(player.Balance(CurrencyType::CURRENCY_XIAKE_VALUE)),
      .DailyXiaKeValue = GainedToday(player),
      .IsXiaKe = player.Kept<XiaKe>().isOn};
  for (uint32_t number = 1; number <= kRoad->chapters.size(); ++number) {
    data.XiaKeValueList.push_back({number, static_cast<uint32_t>(player.Count(Period::Day, GainsOn(number)))});
  }
  return data;
}

// Its number; 0 for a chapter beside the road.
size_t NumberOnRoad(const net::ChapterInfo& chapter) {
  const auto found = std::ranges::find_if(kRoad->chapters, [&](const RoadChapter& each) {
    return each.chapter == chapter.ChapterID && each.difficulty == chapter.Difficult;
  });
  return found != kRoad->chapters.end() ? static_cast<size_t>(found - kRoad->chapters.begin()) + 1 : 0;
}

void RewardXiaKe(Player& player, net::CSFinChapterRes& result) {
  const int64_t value = XiaKeValueFor(player, result);
  if (value == 0) return;
  // The loot goes before the currency comes in. The other way round, this filter would take the
  // currency too, for only experience stays.
  EraseIf(result.BootyAwardList.AwardItem, [](const net::CSBootyAwardItem& award) {
    return award.AwardItemType != ResDef::BootyItemType::BOOTY_ITEM_TYPE_EXP;
  });
  // The number cannot be 0 here, since a chapter beside the road has already given the value 0.
  // XiaKeValueFor reads this counter, so it may grow only after the value is known.
  player.Count(Period::Day, GainsOn(NumberOnRoad(result.Chapter))) += value;
  Rewards::Add(result.BootyAwardList, Rewards::Money(CurrencyType::CURRENCY_XIAKE_VALUE, value));
}

}  // namespace

// The least of three amounts: the chapter's value, what is left of its max, and what is left of
// the day. With a value of 50, a max of 200 with 170 gained, and 500 a day with 480 gained, he
// gets min(50, 30, 20) = 20.
int64_t XiaKeValueFor(const Player& player, const net::CSFinChapterRes& result) {
  const size_t number = NumberOnRoad(result.Chapter);
  const bool isTeamsPass = result.IsFinChapter && result.PlayerStatDataList.size() > 1;
  if (!player.Kept<XiaKe>().isOn || !isTeamsPass || number == 0) return 0;
  const RoadChapter& chapter = kRoad->chapters[number - 1];
  const int64_t leftOfChapter = chapter.max - player.Count(Period::Day, GainsOn(number));
  // Widened first, because two unsigned numbers would wrap round instead of going below zero.
  const int64_t leftToday = int64_t{kRoad->dailyMax} - GainedToday(player);
  // A counter beyond its limit, say 120 of 100, leaves -20, which must count as nothing.
  return std::max<int64_t>(std::min({int64_t{chapter.value}, leftOfChapter, leftToday}), 0);
}

void RegisterXiaKeRoadService(Server& server) {
  Sync<net::CSNotifyXiaKeChapterConfig>(server, ListRoad);
  Sync<net::CSNotifyXiaKeChapterData>(server, ListGains);
  // Only the switch changes. The day's counters stay, so turning it off and on again renews no
  // limit.
  Serve<net::CSSetXiaKeStateReq>(
      server, [](Player& player, const auto& request) { player.Kept<XiaKe>().isOn = request.IsXiaKe; });
  OnChapterRewarded(server, RewardXiaKe);
}

}  // namespace StandIn
