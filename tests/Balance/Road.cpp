/*
 * Takes a role through each kind of fight by sending the requests a client would send, and gives
 * what came of it as an Outcome. Begin or Load must come first, since they open the server and the
 * role that all else works on. Chapters and daily modes go straight to PlayChapter; a custom boss
 * or a seat needs a request of its own before it, and the cellar calls it once for each floor. A
 * match has its own path, on which two runs of the same battle are fed tick by tick. AllFights
 * pairs each fight with the test of whether a role can begin it.
 */
#include "Balance/Road.h"

#include <filesystem>

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/verify/BattleReport.h"
#include "GameProto/BattleCore/CSRelaySyncOneFrameData.h"
#include "GameProto/ResDef/CustomBossConfig.h"
#include "GameProto/ResDef/XianYuanRankConfig.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/PvpAwardsMessages.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "GameProto/net/WuXingDungeonMessages.h"
#include "GameProto/net/XianYuanMessages.h"
#include "standin/Players.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/modes/pvp/PvpMatches.h"
#include "standin/services/relay/ComputerFighters.h"
#include "standin/services/relay/RelayRooms.h"

namespace StandIn {
namespace {

namespace Files = std::filesystem;
using enum ResDef::FuncType;

// These modes are played as chapters with ids of their own, at difficulty 1. PlayChapter also
// looks up by id which field of the result is the score.
constexpr int kXiangYang = 102;
constexpr int kWorldBoss = 103;
constexpr int kRealm = 105;
constexpr int kCustomBoss = 106;
constexpr int kCellar = 107;
constexpr int kBlitz = 108;
constexpr int kXianYuan = 109;
constexpr int kSecondsUntilMatched = 5;

// The lambdas copy the chapter, since the Fight outlives this call. isDaily stays false, so one
// win settles a chapter.
Fight ChapterAt(const std::string& name, net::ChapterInfo chapter) {
  return {name, [=](Road& road, Manner manner) { return road.PlayChapter(chapter, manner); },
          [=](const Player& player) { return IsUnlocked(player, ChapterRow(chapter)); }};
}

auto OpensWith(ResDef::FuncType function) {
  return [function](const Player& player) { return IsFunctionOpen(player, function); };
}

Fight ModeAt(const std::string& name, ResDef::FuncType function, int chapterId, const std::string& unit) {
  return {name, [=](Road& road, Manner manner) { return road.PlayChapter({chapterId, 1}, manner); },
          OpensWith(function), /*isDaily=*/true, unit};
}

// The boss must have a row in the table, for it is read unchecked. Power is compared with
// cmp_greater_equal, so that the types' signs can't distort it, and a role with just the
// recommended power may go.
Fight CustomBossAt(uint32_t bossId) {
  return {Format("custom boss {0}", bossId),
          [=](Road& road, Manner manner) { return road.PlayCustomBoss(bossId, manner); },
          [=](const Player& player) {
            const auto& boss = *Table<ResDef::CustomBossConfig>().Get(static_cast<int>(bossId));
            return IsFunctionOpen(player, FUNC_TYPE_CUSTOM_BOSS) &&
                   std::cmp_greater_equal(player.Base().FightVal, boss.RecommendFightVal);
          }};
}

// Only the function is tested here. Whether the role is strong enough is left to PlaySeat, which
// answers with a refusal.
Fight SeatAt(uint32_t xianYuanId, uint32_t rank) {
  return {Format("seat {0} of XianYuan {1}", rank, xianYuanId),
          [=](Road& road, Manner manner) { return road.PlaySeat(xianYuanId, rank, manner); },
          OpensWith(FUNC_TYPE_XIANYUAN)};
}

// The range is half open: at 1300 points the match from 1300 to 2000 is open and the one from 0 to
// 1300 is not. Thus no score opens two of them.
Fight MatchAt(int score, int nextScore) {
  Fight match = {Format("match at {0} points", score), [](Road& road, Manner manner) { return road.PlayMatch(manner); },
                 [=](const Player& player) {
                   const int own = player.Synced<net::CSPvpNotifyAwardData>().Score;
                   return IsFunctionOpen(player, FUNC_TYPE_WLMZ) && score <= own && own < nextScore;
                 }};
  match.isDaily = true;
  return match;
}

}  // namespace

void Road::Begin(uint64_t seed) {
  Open(seed);
  m_server->State<Players>().LeaveFolder();  // or each request would write the role
}

// This replaces the object behind Role(), so a reference taken before is dead afterwards.
void Road::LogInAgain() {
  m_role.reset();
  m_role.emplace(*m_server);
}

// The old folder goes first, or files of an earlier save could remain among the new ones.
void Road::Save(const std::string& folder) {
  Files::remove_all(folder);
  m_server->State<Players>().SaveCopy(folder);
}

// The role goes before the server it was made on. The folder is emptied and filled before Open, so
// that the new server starts on the copied files alone. What KeepBooks hooked to the old server is
// gone with it, so it has to be called again after a Load.
void Road::Load(const std::string& folder, uint64_t seed, uint32_t time) {
  m_role.reset();
  m_server.reset();
  Files::remove_all(m_folder.Path());
  Files::copy(folder, m_folder.Path(), Files::copy_options::recursive);
  Open(seed, "ann", time);
  m_server->State<Players>().LeaveFolder();
}

// A role's attributes are summed at the end of each change.
void Road::KeepBooks(Ledger& ledger) {
  // The ledger is held by reference and must outlive the server's use of this callback. The id is
  // copied, to tell this role's changes from those of others.
  OnAttributes(*m_server, [&ledger, id = Base().RoleID](const Player& player, Attributes&) {
    if (player.Id() == id) Enter(player, ledger);
  });
  // The role's present state is entered at once, without waiting for its first change.
  Enter(m_role->Player(), ledger);
}

Outcome Road::PlayChapter(net::ChapterInfo chapter, Manner manner) {
  if (const std::string refusal = Start(chapter.ChapterID, chapter.Difficult); !refusal.empty()) return {refusal};
  // Zeroed for each run, so that the outcome counts this run's fights and seconds alone.
  m_fightCount = 0;
  m_playedSeconds = 0;
  const net::CSFinChapterRes result = PlayOn({.manner = manner});
  // A chapter that isn't listed here scores 0, so chapter 3 shows its success in isWon only.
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

// PlayChapter gets the same chapter whichever boss is meant, so the request has to name the boss
// before it.
Outcome Road::PlayCustomBoss(uint32_t bossId, Manner manner) {
  const std::string refusal = m_role->Refusal(net::CSCustomBossCustomReq{bossId, {}});
  return refusal.empty() ? PlayChapter({kCustomBoss, 1}, manner) : Outcome{refusal};
}

// As the window shows it: that of the role who holds the seat, or else of its guard.
uint32_t Road::PowerAt(uint32_t xianYuanId, uint32_t rank) {
  // The range starts and ends at the same rank, so at most the holder of this one seat is asked
  // for.
  const auto holders = m_role->Ask<net::CSNotifyGlobalXianYuanData>(
      net::CSNotifyGlobalXianYuanDataReq{.XianYuanID = xianYuanId, .MinXianYuanRank = rank, .MaxXianYuanRank = rank});
  if (!holders.DataList.empty()) return holders.DataList[0].FightVal;
  return Table<ResDef::XianYuanRankConfig>().Get(xianYuanId, rank)->MonsterFightVal;
}

Outcome Road::PlaySeat(uint32_t xianYuanId, uint32_t rank, Manner manner) {
  // Equal power is enough: with 5000 against 5000 he goes on, with 4999 he stops here and no
  // battle request is sent.
  if (std::cmp_less(m_role->Role().Base().FightVal, PowerAt(xianYuanId, rank))) return {"its holder is stronger"};
  const std::string refusal = m_role->Refusal(net::CSXianYuanBattleReq{xianYuanId, rank});
  return refusal.empty() ? PlayChapter({kXianYuan, 1}, manner) : Outcome{refusal};
}

// The battle is run here with all fighters, while the server's run gets only this role's commands.
// Both are given the same ticks, and the result is then sent as a client would send it.
Outcome Road::PlayMatch(Manner manner) {
  if (const std::string refusal = m_role->Refusal(net::CSPvpStartMatchReq{}); !refusal.empty()) return {refusal};
  m_role->Skip(kSecondsUntilMatched);
  EXPECT_EQ(m_role->Refusal(net::CSPvpConfirmMatchReq{}), "");
  for (int second = 0; second < kSecondsUntilMatched; ++second) m_role->Skip(1);

  const auto& match = m_role->Last<net::CSPvpNotifyEnterBattle>();
  std::vector<uint64_t> roleIds;
  for (const net::MatchPlayerData& fighter : match.PlayerData) roleIds.push_back(fighter.RoleBaseShowData.RoleID);
  ComputerFighters fighters(PvpRecordOf(match), roleIds, /*relives=*/0);
  fighters.Lead(Base().RoleID, PlayerOf(manner));
  const BattleCore::HeadlessBattle& battle = fighters.Battle();
  // The server believes its own run alone, in which it plays the others itself.
  ComputerFighters* serversRun = RelayRooms::OwnRunOf(m_role->Player().GetServer(), match.RelayRoomInfo);
  // Player ids count from 1 in the order of roleIds: a role at index 2 is player 3. The same list
  // went to the ComputerFighters above, so its order must stay that of the match.
  const auto own = std::ranges::find(roleIds, Base().RoleID) - roleIds.begin() + 1;
  for (uint32_t tick = 1; !battle.Context().IsBattleFinish; ++tick) {
    BattleCore::CSRelaySyncOneFrameData frame = {.FrameID = tick};
    fighters.Play(frame);
    // The server's run is fed on each tick, even when the frame holds no command of this role.
    BattleCore::CSRelaySyncOneFrameData ownFrame = {.FrameID = tick};
    for (const BattleCore::CSRelayOnePlayerFrameCmd& player : frame.PlayerFrameData) {
      if (player.PlayerID == own) ownFrame.PlayerFrameData.add() = player;
    }
    serversRun->Play(ownFrame);
  }

  // The win is read from the season's own count, as it stands before and after the result is sent:
  // from 4 to 5 is a win, from 4 to 4 is none. So winsBefore must be taken before the request.
  const auto wins = [&] { return m_role->Player().Synced<net::CSPvpNotifyStatisticData>().WinCnt; };
  const auto winsBefore = wins();
  net::CSPvpBattleFinReq result;
  BattleCore::BattleReport::FillCSPvpBattleResult(battle.Core().GetCurrSnap(), result.BattleResult);
  EXPECT_EQ(m_role->Refusal(result), "");
  return {.isWon = wins() > winsBefore, .fights = 1, .seconds = battle.Context().time.AsFloat()};
}

// Each round explores a floor, fights its boss and goes down. With two floors won and the third
// lost, the score is 2, the fights and seconds are those of all three, and lastFightSeconds is 0,
// as PlayChapter gives for a loss. isWon stays false, for the score tells how far he came.
Outcome Road::PlayCellar(Manner manner) {
  Outcome all;
  // Reads the latest floor message each time, so that after a descent the cards of the new floor
  // are counted.
  const auto floor = [&] { return m_role->Last<net::CSNotifyWXDungeonFloorData>(); };
  while (true) {
    m_role->Try(net::CSWXDungeonBeginExploreReq{});
    const auto cards = static_cast<int32_t>(floor().EventList.size());
    // Every place is tried, and a refused card doesn't stop the rest.
    for (int32_t place = 0; place < cards; ++place) m_role->Try(net::CSExploreWXDungeonReq{place});
    const Outcome fight = PlayChapter({kCellar, 1}, manner);
    if (!fight.refusal.empty()) break;
    all.fights += fight.fights;
    all.seconds += fight.seconds;
    all.lastFightSeconds = fight.lastFightSeconds;
    if (!fight.isWon) break;
    // Counted before the descent, so a floor that was won counts even if the next can't be
    // entered.
    ++all.score;
    if (!m_role->Try(net::CSEnterWXDungeonNextFloorReq{})) break;
  }
  m_role->Try(net::CSAwardWXDungeonFinalBossReq{});
  // Without a single fight the outcome becomes a refusal, so that a caller doesn't take it for a
  // run that was played.
  if (all.fights == 0) all.refusal = "no boss has been found";
  return all;
}

// The names serve as keys for wins, tries and save folders in the walk, so each must be unique.
// The three matches adjoin, so that any score from 0 up finds one of them, short of INT_MAX
// itself.
std::vector<Fight> AllFights() {
  return {ChapterAt("chapter 1", {1, 1}),
          ChapterAt("chapter 2", {2, 1}),
          ChapterAt("chapter 3", {3, 1}),
          ChapterAt("elite 1", {1, 2}),
          ChapterAt("elite 2", {2, 2}),
          ChapterAt("hell 1", {1, 3}),
          ChapterAt("chapter 4", {4, 1}),
          ChapterAt("hell 2", {2, 3}),
          ChapterAt("elite 3", {3, 2}),
          ChapterAt("chapter 5", {5, 1}),
          ChapterAt("elite 4", {4, 2}),
          ChapterAt("chapter 6", {6, 1}),
          ChapterAt("elite 5", {5, 2}),
          MatchAt(0, 1300),
          MatchAt(1300, 2000),
          MatchAt(2000, INT_MAX),
          ModeAt("XiangYang", FUNC_TYPE_XYC, kXiangYang, "stages"),
          ModeAt("secret realm", FUNC_TYPE_MIJING, kRealm, "score"),
          ModeAt("world boss", FUNC_TYPE_SJG, kWorldBoss, "damage"),
          ModeAt("guard blitz", FUNC_TYPE_SHOUWEISHANJI, kBlitz, "score"),
          {"cellar", [](Road& road, Manner manner) { return road.PlayCellar(manner); },
           OpensWith(FUNC_TYPE_WUXINGDUNGEON), /*isDaily=*/true, "floors"},
          CustomBossAt(1),
          CustomBossAt(2),
          CustomBossAt(3),
          SeatAt(5, 10),
          SeatAt(5, 9),
          SeatAt(5, 8),
          SeatAt(5, 7),
          SeatAt(5, 6),
          SeatAt(1, 10),
          SeatAt(5, 1),
          SeatAt(1, 5),
          SeatAt(1, 1)};
}

}  // namespace StandIn
