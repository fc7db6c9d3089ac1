// The XiaKe road: who has declared himself a XiaKe gets a currency of its own for a team's pass, and nothing else but
// experience.
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/net/CSNotifyXiaKeChapterConfig.h"
#include "GameProto/net/CSNotifyXiaKeChapterData.h"
#include "GameProto/net/CSSetXiaKeStateReq.h"
#include "standin/Service.h"
#include "standin/services/level/ChapterMode.h"

namespace StandIn {
namespace {

using ResDef::CurrencyType;

struct RoadChapter {
  int32_t chapter = 0;
  int32_t difficulty = 0;
  std::string name;
  uint32_t value = 0;
  uint32_t max = 0;
  STORED(RoadChapter, chapter, difficulty, name, value, max)
};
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

std::string GainsOn(size_t number) { return "xiake road " + std::to_string(number); }

uint32_t GainedToday(const Player& player) {
  int64_t sum = 0;
  for (size_t number = 1; number <= kRoad->chapters.size(); ++number) sum += player.Count(Period::Day, GainsOn(number));
  return static_cast<uint32_t>(sum);
}

net::CSNotifyXiaKeChapterConfig ListRoad(const Player&) {
  net::CSNotifyXiaKeChapterConfig road = {.DailyValueMax = kRoad->dailyMax};
  for (const RoadChapter& each : kRoad->chapters) {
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

void RewardXiaKe(Player& player, net::CSFinChapterRes& result) {
  if (!std::as_const(player).Kept<XiaKe>().isOn || result.PlayerStatDataList.size() < 2) return;
  EraseIf(result.BootyAwardList.AwardItem, [](const net::CSBootyAwardItem& award) {
    return award.AwardItemType != ResDef::BootyItemType::BOOTY_ITEM_TYPE_EXP;
  });
  if (!result.IsFinChapter) return;
  for (size_t index = 0; index < kRoad->chapters.size(); ++index) {
    const RoadChapter& each = kRoad->chapters[index];
    if (each.chapter != result.Chapter.ChapterID || each.difficulty != result.Chapter.Difficult) continue;
    const int64_t leftToday = int64_t{kRoad->dailyMax} - GainedToday(player);
    int64_t& gained = player.Count(Period::Day, GainsOn(index + 1));
    const int64_t gain = std::min({int64_t{each.value}, each.max - gained, leftToday});
    if (gain <= 0) return;
    gained += gain;
    Rewards::Add(result.BootyAwardList, Rewards::Money(CurrencyType::CURRENCY_XIAKE_VALUE, gain));
  }
}

}  // namespace

void RegisterXiaKeRoadService(Server& server) {
  Sync<net::CSNotifyXiaKeChapterConfig>(server, ListRoad);
  Sync<net::CSNotifyXiaKeChapterData>(server, ListGains);
  Serve<net::CSSetXiaKeStateReq>(
      server, [](Player& player, const auto& request) { player.Kept<XiaKe>().isOn = request.IsXiaKe; });
  OnChapterRewarded(server, RewardXiaKe);
}

}  // namespace StandIn
