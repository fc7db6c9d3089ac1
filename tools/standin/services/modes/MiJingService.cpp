// The secret realm: a few fights a day, paid by their score, and a mail for the day's place in the ranking.
#include "GameProto/Params.h"
#include "GameProto/ResDef/MiJingFuncID.h"
#include "GameProto/net/MiJingMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using ResDef::MiJingFuncID;
using RealmRecord = net::CSNotifyPlayerMiJingData;

constexpr auto kRealm = ResDef::ActivityType::ACTIVITY_TYPE_MIJING;
constexpr auto kRealmRanking = net::CSRankIDCommonList::RANKID_PLAYER_MIJING;

const DataFile<net::CSMiJingRankAwardConfigNotify> kRankAwards("mijing/rankAwards");
const DataFile<net::CSMiJingScoreAwardConfigNotify> kScoreAwards("mijing/scoreAwards");
const DataFile<RealmRecord> kVeteransRealm("mijing/veteran");

struct RealmMode : ChapterMode {
  void Admit(Player& player, const ResDef::ChapterConfig&) const override {
    RequireOpen(player, kRealm);
    auto& record = player.Kept<RealmRecord>();
    Require(record.FreeBattleNum + record.BattleCount < IntParam(MiJingFuncID::MiJingChallengeMaxCount),
            "今日入境次数已用尽");
    ++record.FreeBattleNum;
  }

  void OnStageWon(Player&, net::CSLevelFinStageRes&) const override {}

  void Finish(Player& player, net::CSFinChapterRes& result) const override {
    auto& record = player.Kept<RealmRecord>();
    const auto score = static_cast<uint32_t>(result.MiJingScore);
    record.BestScoreToday = std::max(record.BestScoreToday, score);
    record.BestScoreHis = std::max(record.BestScoreHis, score);
    for (const net::CSMiJingScoreAwardEntry& band : kScoreAwards->ConfigList) {
      if (band.MinScore > result.MiJingScore || result.MiJingScore > band.MaxScore) continue;
      Rewards::Add(result.BootyAwardList, band.BootyAwardList);
    }
  }

  int MaxRelives(const ResDef::ChapterConfig&) const override { return IntParam(MiJingFuncID::MiJingMaxReliveTime); }
};

void StartRealmDay(Player& player) {
  auto& record = player.Kept<RealmRecord>();
  record.FreeBattleNum = record.BattleCount = 0;
  record.BestScoreToday = 0;
}

// The list is of all days, but whoever has stayed away earns nothing for his old score.
void PayExplorer(Player& player, int place, const FinalList& list) {
  const auto& record = std::as_const(player).Kept<RealmRecord>();
  if (record.FreeBattleNum + record.BattleCount == 0) return;
  StartRealmDay(player);
  for (const net::CSMiJingRankAwardEntry& band : kRankAwards->ConfigList) {
    if (place < band.MinRank || place > band.MaxRank) continue;
    SendMail(player, {.sender = "太虚守境人",
                      .title = "秘境排名奖励",
                      .content = Format("{0}月{1}日秘境一行，少侠位列秘境榜第{2}名。薄礼奉上，聊表敬意。",
                                        list.lastDay.month, list.lastDay.day, place),
                      .attachment = band.BootyAwardList});
  }
}

}  // namespace

void RegisterMiJingService(Server& server) {
  SetChapterMode(server, ResDef::ChapterType::CHAPTER_TYPE_MIJING, std::make_shared<RealmMode>());
  Sync<RealmRecord>(server, [](const Player& player) {
    RealmRecord record = player.Kept<RealmRecord>();
    record.Ranking = static_cast<uint16_t>(PlaceOf(player, kRealmRanking));
    return record;
  });
  Sync<net::CSMiJingRankAwardConfigNotify>(server, [](const Player&) { return *kRankAwards; });
  Sync<net::CSMiJingScoreAwardConfigNotify>(server, [](const Player&) { return *kScoreAwards; });
  ServeSynced<net::CSPlayerMiJingDataReq>(server);
  // It wants no answer, and the score that counts is that of the server's own replay.
  server.Game().On<net::CSMiJingReportBattle>([](GameSession&, const net::CSMiJingReportBattle&) {});

  PayPlaces(server, kRealmRanking, RankedDay, PayExplorer);
  OnNewDay(server, StartRealmDay);
  OnVeteran(server, [](Player& player) { player.Kept<RealmRecord>() = *kVeteransRealm; });
  OnRankScore(server, kRealmRanking, [](const Player& player) {
    return RankScore{static_cast<int32_t>(player.Kept<RealmRecord>().BestScoreHis)};
  });
}

}  // namespace StandIn
