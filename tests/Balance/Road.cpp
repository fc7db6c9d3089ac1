#include "Balance/Road.h"

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/verify/BattleReport.h"
#include "GameProto/BattleCore/CSRelaySyncOneFrameData.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/PvpAwardsMessages.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "GameProto/net/WuXingDungeonMessages.h"
#include "GameProto/net/XianYuanMessages.h"
#include "standin/play/Hooks.h"
#include "standin/services/modes/pvp/PvpMatches.h"
#include "standin/services/modes/pvp/PvpSeason.h"
#include "standin/services/relay/ComputerFighters.h"

namespace StandIn {
namespace {

constexpr int kXiangYang = 102;
constexpr int kWorldBoss = 103;
constexpr int kRealm = 105;
constexpr int kCustomBoss = 106;
constexpr int kCellar = 107;
constexpr int kBlitz = 108;
constexpr int kXianYuan = 109;
constexpr int kCellarFloors = 5;
constexpr int kSecondsUntilMatched = 5;

Fight ChapterAt(const std::string& name, int level, net::ChapterInfo chapter) {
  return {name, level, [chapter](Road& road, Manner manner) { return road.PlayChapter(chapter, manner); }};
}

Fight ModeAt(const std::string& name, int level, int chapterId, const std::string& unit) {
  Fight fight = ChapterAt(name, level, {chapterId, 1});
  fight.unit = unit;
  return fight;
}

Fight CustomBossAt(int level, uint32_t bossId) {
  return {Format("custom boss {0}", bossId), level,
          [bossId](Road& road, Manner manner) { return road.PlayCustomBoss(bossId, manner); }};
}

Fight SeatAt(int level, uint32_t xianYuanId, uint32_t rank) {
  return {Format("seat {0} of XianYuan {1}", rank, xianYuanId), level,
          [=](Road& road, Manner manner) { return road.PlaySeat(xianYuanId, rank, manner); }};
}

Fight MatchAt(int level, int score) {
  return {Format("match at {0} points", score), level,
          [score](Road& road, Manner manner) { return road.PlayMatch(score, manner); }};
}

}  // namespace

void Road::Begin(int level, uint64_t seed) {
  Open(seed, Format("role{0}-{1}", level, seed));
  if (level == 1) return;
  for (const char* line : {"finchapter 6", "finchapter 5 2", "finchapter 2 3", "additem 2102 20", "startact 51"})
    Gm(line);
  Gm(Format("setlevel {0}", level));
  Act([](Player& player) { OnComputerRole.Run(player.GetServer(), player); });
}

Outcome Road::PlayChapter(net::ChapterInfo chapter, Manner manner) {
  if (const std::string refusal = Start(chapter.ChapterID, chapter.Difficult); !refusal.empty())
    throw GameError(refusal);
  m_fightCount = 0;
  m_playedSeconds = 0;
  const net::CSFinChapterRes result = PlayOn({.manner = manner});
  const std::map<int, double> scores = {{kXiangYang, result.Stage},
                                        {kWorldBoss, result.WorldBossTotalDamage},
                                        {kRealm, result.MiJingScore},
                                        {kBlitz, result.GuardBlitzScore}};
  return {.isWon = result.IsFinChapter != 0,
          .score = ValueOr(scores, chapter.ChapterID, 0),
          .fights = m_fightCount,
          .seconds = m_playedSeconds,
          .lastFightSeconds = m_lastFight.isWon ? m_lastFight.seconds : 0};
}

Outcome Road::PlayCustomBoss(uint32_t bossId, Manner manner) {
  EXPECT_EQ(m_role->Refusal(net::CSCustomBossCustomReq{bossId, {}}), "");
  return PlayChapter({kCustomBoss, 1}, manner);
}

Outcome Road::PlaySeat(uint32_t xianYuanId, uint32_t rank, Manner manner) {
  EXPECT_EQ(m_role->Refusal(net::CSXianYuanBattleReq{xianYuanId, rank}), "");
  return PlayChapter({kXianYuan, 1}, manner);
}

Outcome Road::PlayMatch(int score, Manner manner) {
  Act([score](Player& player) {
    auto& season = player.Synced<net::CSPvpNotifyAwardData>();
    season.Score = score;
    season.DivisionID = PvpDivisionOf(player);
  });
  EXPECT_EQ(m_role->Refusal(net::CSPvpStartMatchReq{}), "");
  m_role->Skip(kSecondsUntilMatched);
  EXPECT_EQ(m_role->Refusal(net::CSPvpConfirmMatchReq{}), "");
  for (int second = 0; second < kSecondsUntilMatched; ++second) m_role->Skip(1);

  const auto& match = m_role->Last<net::CSPvpNotifyEnterBattle>();
  std::vector<uint64_t> roleIds;
  for (const net::MatchPlayerData& fighter : match.PlayerData) roleIds.push_back(fighter.RoleBaseShowData.RoleID);
  ComputerFighters fighters(PvpRecordOf(match), roleIds, /*relives=*/0);
  fighters.Lead(Base().RoleID, PlayerOf(manner));
  const BattleCore::HeadlessBattle& battle = fighters.Battle();
  for (uint32_t tick = 1; !battle.Context().IsBattleFinish; ++tick) {
    BattleCore::CSRelaySyncOneFrameData frame = {.FrameID = tick};
    fighters.Play(frame);
  }

  net::CSPvpBattleFinReq result;
  BattleCore::BattleReport::FillCSPvpBattleResult(battle.Core().GetCurrSnap(), result.BattleResult);
  EXPECT_EQ(m_role->Refusal(result), "");
  const double seconds = battle.Context().time.AsFloat();
  return {.isWon = m_role->Last<net::CSPvpNotifyStatisticData>().WinCnt > 0, .fights = 1, .seconds = seconds};
}

Outcome Road::PlayCellar(Manner manner) {
  Gm("addmoney 3 100000");
  Outcome all;
  for (int floor = 1; floor <= kCellarFloors; ++floor) {
    EXPECT_EQ(m_role->Refusal(net::CSWXDungeonBeginExploreReq{}), "");
    const size_t cards = m_role->Last<net::CSNotifyWXDungeonFloorData>().EventList.size();
    for (size_t place = 0; place < cards; ++place) {
      if (m_role->Last<net::CSNotifyWXDungeonFloorData>().HeZuiChu < 1) {
        EXPECT_EQ(m_role->Refusal(net::CSBuyWXDungeonExploreItemReq{1}), "");
      }
      EXPECT_EQ(m_role->Refusal(net::CSExploreWXDungeonReq{static_cast<int32_t>(place)}), "");
    }
    const Outcome fight = PlayChapter({kCellar, 1}, manner);
    all.fights += fight.fights;
    all.seconds += fight.seconds;
    all.lastFightSeconds = fight.lastFightSeconds;
    if (!fight.isWon) break;
    all.score = floor;
    if (floor < kCellarFloors) {
      EXPECT_EQ(m_role->Refusal(net::CSEnterWXDungeonNextFloorReq{}), "");
    }
  }
  return all;
}

std::vector<Fight> AllFights() {
  return {ChapterAt("chapter 1", 1, {1, 1}),
          ChapterAt("chapter 2", 2, {2, 1}),
          ChapterAt("chapter 3", 3, {3, 1}),
          ChapterAt("elite 1", 4, {1, 2}),
          ChapterAt("elite 2", 5, {2, 2}),
          ChapterAt("hell 1", 6, {1, 3}),
          MatchAt(6, 1000),
          ModeAt("XiangYang", 7, kXiangYang, "stages"),
          ChapterAt("hell 2", 7, {2, 3}),
          ChapterAt("chapter 4", 9, {4, 1}),
          CustomBossAt(9, 1),
          ModeAt("secret realm", 10, kRealm, "score"),
          ChapterAt("elite 3", 11, {3, 2}),
          ModeAt("world boss", 11, kWorldBoss, "damage"),
          {"cellar", 11, [](Road& road, Manner manner) { return road.PlayCellar(manner); }, "floors"},
          ChapterAt("guard blitz", 12, {kBlitz, 1}),
          ChapterAt("chapter 5", 13, {5, 1}),
          SeatAt(14, 5, 10),
          SeatAt(14, 1, 3),
          SeatAt(14, 5, 9),
          SeatAt(14, 5, 8),
          SeatAt(14, 5, 6),
          ChapterAt("elite 4", 15, {4, 2}),
          ChapterAt("chapter 6", 17, {6, 1}),
          ChapterAt("elite 5", 19, {5, 2}),
          MatchAt(22, 1300),
          CustomBossAt(25, 2),
          CustomBossAt(40, 3),
          MatchAt(41, 2000)};
}

}  // namespace StandIn
