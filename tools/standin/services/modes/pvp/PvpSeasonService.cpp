// The seasons of ranked battles: scores, divisions, rewards and the champion.
#include "GameProto/Params.h"
#include "GameProto/ResDef/PvpDivisionConfig.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "GameProto/net/PvpAwardsMessages.h"
#include "GameProto/rules/PvpAwards.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/DirectoryService.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/modes/pvp/PvpSeason.h"
#include "standin/services/pet/Fashions.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using namespace net;
using ResDef::PvpDivisionConfig;
using ResDef::PvpFuncID;
using Season = CSPvpNotifyAwardData;
using Record = CSPvpNotifyStatisticData;

constexpr int kOnlyZone = 1;
constexpr auto kScoreRanking = CSRankIDCommonList::RANKID_PVP_SCORE;

struct SeasonRules {
  std::string champion;  // until a player has won a season
  uint32_t statueLikes = 0;
  std::vector<int> scoreOfPlace;
  int scoreAtLevel60 = 0;  // which a computer role has won by then
  STORED(SeasonRules, champion, statueLikes, scoreOfPlace, scoreAtLevel60)
};
struct VeteranOfPvp {
  Season season;
  Record record;
  STORED(VeteranOfPvp, season, record)
};

const DataFile<CSPvpNotifyAwardCfg> kAwards("modes/pvpAwards");
const DataFile<SeasonRules> kRules("modes/pvpSeason");
const DataFile<VeteranOfPvp> kVeteran("modes/pvpVeteran");

struct Career {
  int day = 0;  // to which the day's counts belong
  uint32_t winsInRow = 0;
  STORED(Career, day, winsInRow)
};

struct Champion {
  int season = 0;  // the one that he has won; he stands for the next
  uint64_t roleId = 0;
  uint32_t likes = 0;
  STORED(Champion, season, roleId, likes)
};

int DaysOfSeason() { return std::max(IntParam(PvpFuncID::PvpSeasonTime), 1); }
int SeasonAt(uint32_t time) { return DayOf(time) / DaysOfSeason(); }

const PvpDivisionConfig& DivisionRow(int id) {
  return Require(Table<PvpDivisionConfig>().Find(id), Refusal::ServerFault);
}

// By score, and at the top by the place among all.
int DivisionAt(int score, int place) {
  int division = 0;
  for (const PvpDivisionConfig& row : Table<PvpDivisionConfig>()) {
    const bool hasPlace = row.MaxRank == 0 || (place != 0 && place <= row.MaxRank);
    if (score >= row.MinScore && hasPlace) division = std::max(division, row.DivisionID);
  }
  return division;
}

// Where no player has won the last season, the computer's champion has.
Champion ChampionOf(const Player& player) {
  const int lastSeason = SeasonAt(player.Now()) - 1;
  const Champion& champion = player.Shared<Champion>();
  const bool hasPlayerWon = champion.season == lastSeason && !player.GetServer().IsGone(champion.roleId);
  return hasPlayerWon ? champion : Champion{lastSeason, ComputerRoleIdOf(kRules->champion)};
}

// The client needs the zone only where its windows are open to the role.
std::optional<CSPvpNotifyAreaInfo> DescribeZone(const Player& player) {
  if (!IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_WLMZ)) return std::nullopt;
  CSPvpNotifyAreaInfo zone = {.AreaID = kOnlyZone,
                              .EndTime = StartOfDay((SeasonAt(player.Now()) + 1) * DaysOfSeason())};
  const int own = static_cast<int>(player.Base().WorldID);
  zone.WorldList.push_back({own});
  for (const World& world : player.GetServer().State<Worlds>().all) {
    const bool hasRoom = std::ssize(zone.WorldList) < IntParam(PvpFuncID::PvpAreaSvrCount);
    if (hasRoom && world.id != own) zone.WorldList.push_back({world.id});
  }
  const Player champion = player.Other(ChampionOf(player).roleId);
  zone.HasWuliZhiZun = 1;
  zone.WuliZhiZunPlayer.BaseData = ShowDataOf(champion);
  zone.WuliZhiZunPlayer.SpecParam.assign(RankScore{champion.Synced<Season>().Score, champion.Base().WorldID});
  return zone;
}

RankedTime RunningSeason(const Player& player) {
  const int season = SeasonAt(player.Now());
  return {season, StartOfDay((season + 1) * DaysOfSeason())};
}

ClaimState StateOf(const Season& season, const auto& award) {
  if (PvpAwards::IsTaken(season, award)) return ClaimState::Taken;
  return PvpAwards::IsReached(season, award) ? ClaimState::Ready : ClaimState::Open;
}

void SendUnclaimed(Player& player, const auto& awards) {
  RewardList unclaimed;
  for (const auto& award : awards) {
    if (StateOf(player.Synced<Season>(), award) == ClaimState::Ready) Rewards::Add(unclaimed, award.BootyAwardList);
  }
  SendLeftovers(player, "论剑台", unclaimed);
}

void EndSeason(Player& player, int place, const FinalList& list) {
  SendUnclaimed(player, kAwards->DailyCfgList);
  SendUnclaimed(player, kAwards->DivisionCfgList);
  SendUnclaimed(player, kAwards->SeasonBattleCfgList);
  Season& season = player.Synced<Season>();
  const PvpDivisionConfig& division = DivisionRow(DivisionAt(season.Score, place));
  if (const auto* award =
          FindIn(kAwards->SeasonDivisionCfgList, &CSPvpAwardDivisionCfgEntry::DivisionID, division.DivisionID)) {
    SendMail(player, {.title = "论剑赛季奖励",
                      .content = Format("论剑赛季于{0}月{1}日落幕，少侠名列第 {2}，位居「{3}」。特奉薄礼，以贺佳绩。",
                                        list.lastDay.month, list.lastDay.day, place, division.Name),
                      .attachment = award->BootyAwardList});
  }
  if (place == 1) {
    player.Shared<Champion>() = {list.timeId, player.Id()};
    GrantFashion(player, IntParam(PvpFuncID::PvpChampionFashionID));
  }
  season = {.Score = division.SeasonBeginScore};
  season.DivisionID = season.BestDivisionID = DivisionAt(season.Score, 0);
}

// A battle also moves others up or down.
void UpdateDivisions(Player& player) {
  int place = 0;
  for (const RankedRole& ranked : RankList(player, kScoreRanking)) {
    ++place;
    if (ranked.role->isComputer) continue;
    Player other = player.Other(ranked.role->Base().RoleID);
    Season& season = other.Synced<Season>();
    season.DivisionID = DivisionAt(season.Score, place);
    season.BestDivisionID = std::max(season.BestDivisionID, season.DivisionID);
  }
}

void BeginDay(Player& player) {
  const int today = DayOf(player.Now());
  if (std::exchange(player.Kept<Career>().day, today) == today) return;
  SendUnclaimed(player, kAwards->DailyCfgList);
  Season& season = player.Synced<Season>();
  season.DailyBattleNum = season.DailyKillNum = season.DailyAssistNum = 0;
  season.DailyDamage = 0;
  season.DailyDataList.clear();
}

void MarkTaken(Season& season, const CSPvpAwardDailyBattleCfgEntry& award) {
  season.DailyDataList.push_back({static_cast<uint32_t>(award.PvpDailyFuncID), award.FuncVal});
}
void MarkTaken(Season& season, const CSPvpAwardDivisionCfgEntry& award) {
  season.DivisionDataList.push_back({award.DivisionID});
}
void MarkTaken(Season& season, const CSPvpAwardSeasonBattleCfgEntry& award) {
  season.SeasonBattleDataList.push_back({award.SeasonBattleNum});
}

RewardList TakeAward(Player& player, const auto* award) {
  Season& season = player.Synced<Season>();
  RequireReady(StateOf(season, Require(award, "没有这项奖励")));
  MarkTaken(season, *award);
  return player.Grant(award->BootyAwardList);
}

CSPvpGetAwardRes TakeOne(Player& player, const CSPvpGetAwardReq& request) {
  switch (static_cast<PvpAwardType>(request.AwardType)) {
    case PvpAwardType::DailyBattle: {
      const auto award = std::ranges::find_if(kAwards->DailyCfgList, [&](const auto& each) {
        return std::cmp_equal(each.PvpDailyFuncID, request.AwardParam) && each.FuncVal == request.AwardParamValue;
      });
      return {.BootyAwardList = TakeAward(player, award != kAwards->DailyCfgList.end() ? &*award : nullptr)};
    }
    case PvpAwardType::Division:
      return {.BootyAwardList = TakeAward(player, FindIn(kAwards->DivisionCfgList,
                                                         &CSPvpAwardDivisionCfgEntry::DivisionID, request.AwardParam))};
    case PvpAwardType::SeasonBattle:
      return {.BootyAwardList =
                  TakeAward(player, FindIn(kAwards->SeasonBattleCfgList,
                                           &CSPvpAwardSeasonBattleCfgEntry::SeasonBattleNum, request.AwardParam))};
  }
  Refuse("没有这项奖励");
}

CSPvpAllAwardRes TakeAll(Player& player, const CSPvpAllAwardReq& request) {
  RewardList rewards;
  const auto takeReady = [&](const auto& awards) {
    for (const auto& award : awards) {
      if (StateOf(player.Synced<Season>(), award) == ClaimState::Ready) {
        Rewards::Add(rewards, TakeAward(player, &award));
      }
    }
  };
  for (const uint8_t type : request.AwardTypeList) {
    if (type == PvpAwardType::DailyBattle) takeReady(kAwards->DailyCfgList);
    if (type == PvpAwardType::Division) takeReady(kAwards->DivisionCfgList);
    if (type == PvpAwardType::SeasonBattle) takeReady(kAwards->SeasonBattleCfgList);
  }
  Require(!rewards.AwardItem.empty(), "没有可领取的奖励");
  return {.BootyList = rewards};
}

int64_t LikesLeftToday(const Player& player) {
  return IntParam(PvpFuncID::PvpLikeDailyLimit) - player.Count(Period::Day, "pvpLikes");
}

CSPvpStatueLikeRes LikeStatue(Player& player, const CSPvpStatueLikeReq&) {
  Require(LikesLeftToday(player) > 0, "今日已经瞻仰过盟主");
  ++player.Count(Period::Day, "pvpLikes");
  Champion champion = ChampionOf(player);
  ++champion.likes;
  player.Shared<Champion>() = champion;
  return {.BootyAwardList = player.GrantBooty(IntParam(PvpFuncID::PvpLikeDailyBootyID))};
}

void ServeStatue(Server& server) {
  Serve<CSPvpStatueLikeReq>(server, LikeStatue);
  Serve<CSPvpStatueLikeDataReq>(server, [](Player& player, const auto&) {
    return CSPvpStatueLikeDataRes{kRules->statueLikes + ChampionOf(player).likes};
  });
  Serve<CSPvpPlayerLikeDataReq>(
      server, [](Player& player, const auto&) { return CSPvpPlayerLikeDataRes{LikesLeftToday(player) > 0}; });
}

// By level, up to the champion's score.
void RankComputerRole(Player& player) {
  const int level = player.Base().Level;
  Season& season = player.Synced<Season>();
  season.Score += level * level * kRules->scoreAtLevel60 / (60 * 60) + player.Luck().Between(0, 30);
  season.SeasonBattleNum = 10 + level;
  if (player.Base().RoleName != kRules->champion) return;
  GrantFashion(player, IntParam(PvpFuncID::PvpChampionFashionID));
  PutOnFashion(player, IntParam(PvpFuncID::PvpChampionFashionID));
}

void EnterInRecord(Record& record, CsPvpHisBattleDataEntry battle) {
  List<CsPvpHisBattleDataEntry>& history = record.HisBattleDataList;
  std::vector newest = {std::move(battle)};
  newest.insert(newest.end(), history.begin(), history.end());
  newest.resize(std::min<size_t>(newest.size(), IntParam(PvpFuncID::PvpHisBattleDataMaxCnt)));
  history.assign(newest);
}

}  // namespace

int ScoreDeltaOf(int place, int score, int divisionId) {
  const int delta = kRules->scoreOfPlace[std::min<size_t>(place, kRules->scoreOfPlace.size()) - 1];
  const PvpDivisionConfig& division = DivisionRow(divisionId);
  const int lowest = division.IsProtectDivision ? std::min(division.MinScore, score) : 0;
  return std::max(delta, lowest - score);
}

// The computer's roles begin a season as everybody does, and have their full score on its last day.
int PvpScoreOf(const Player& player) {
  const int full = player.Synced<Season>().Score;
  if (!player.GetRole().isComputer) return full;
  const RankedTime ranked = RankedNow(player, kScoreRanking);
  const int64_t lastDay = int64_t{(ranked.id != 0 ? ranked : RunningSeason(player)).endTime} - kDay;
  const int64_t length = int64_t{DaysOfSeason()} * kDay;
  const int64_t left = std::clamp<int64_t>(lastDay - player.Now(), 0, length);
  const int begin = DivisionRow(DivisionAt(full, 0)).SeasonBeginScore;
  return full - static_cast<int>((full - begin) * left / length);
}

int PvpDivisionOf(const Player& player) {
  const int score = PvpScoreOf(player);
  return DivisionAt(score,
                    score >= IntParam(PvpFuncID::CalcDivisionByRankMinScore) ? PlaceOf(player, kScoreRanking) : 0);
}

void CountPvpBattle(Player& player, const PvpBattlePlayerData& result, int place) {
  Season& season = player.Synced<Season>();
  const int scoreDelta = ScoreDeltaOf(place, season.Score, season.DivisionID);
  season.Score += scoreDelta;
  ++season.DailyBattleNum;
  ++season.SeasonBattleNum;
  season.DailyDamage += result.Damage;
  season.DailyKillNum += result.KillCnt;
  season.DailyAssistNum += result.AssistCnt;
  UpdateDivisions(player);

  const bool isWin = place <= IntParam(PvpFuncID::PvpCumuWinMaxRank);
  uint32_t& winsInRow = player.Kept<Career>().winsInRow;
  winsInRow = isWin ? winsInRow + 1 : 0;
  Record& record = player.Synced<Record>();
  record.Rank1stCnt += place == 1;
  record.WinCnt += isWin;
  record.KillCnt += result.KillCnt;
  record.MaxCumuWin = std::max(record.MaxCumuWin, winsInRow);
  EnterInRecord(record, {.KillCnt = result.KillCnt,
                         .DiedCnt = result.DiedCnt,
                         .Score = season.Score,
                         .ScoreDelta = scoreDelta,
                         .Rank = place,
                         .RecordTime = player.Now()});

  player.Did({"foughtPvp"});
  if (place == 1) player.Did({"wonPvp"});
  if (result.KillCnt > 0) player.Did({"beatenInPvp", result.KillCnt});
}

void RegisterPvpSeasonService(Server& server) {
  Sync<CSPvpNotifyAwardCfg>(server, [](const Player&) { return *kAwards; });
  Sync<Season>(server, {.Score = IntParam(PvpFuncID::FirstSeasonInitScore), .DivisionID = 1, .BestDivisionID = 1},
               Pushed::AfterAnswer);
  Sync<CSPvpNotifyAreaInfo>(server, DescribeZone);
  Sync<Record>(server, {}, Pushed::AfterAnswer);
  Serve<CSPvpGetAwardReq>(server, TakeOne);
  Serve<CSPvpAllAwardReq>(server, TakeAll);
  ServeStatue(server);

  OnNewDay(server, BeginDay);
  PayPlaces(server, kScoreRanking, RunningSeason, EndSeason);
  OnRankScore(server, kScoreRanking, [](const Player& player) {
    const Season& season = player.Synced<Season>();
    return season.SeasonBattleNum > 0 ? RankScore{PvpScoreOf(player), player.Base().WorldID} : RankScore();
  });
  OnPublicData(server, [](const Player& player, CSPublicRoleData& shown) {
    const Season& season = player.Synced<Season>();
    if (season.SeasonBattleNum > 0) shown.PvpData.DivisionID = PvpDivisionOf(player);
  });
  OnVeteran(server, [](Player& player) {
    player.Kept<Career>().day = DayOf(player.Now());
    player.Synced<Season>() = kVeteran->season;
    player.Synced<Record>() = kVeteran->record;
  });
  OnComputerRole(server, RankComputerRole);
}

}  // namespace StandIn
