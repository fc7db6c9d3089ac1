// Ranked battles from the matching to the result. Real players who wait at the same time meet; after a few seconds the
// computer's roles take the places that are left.
#include "BattleCore/kernel/start/LevelLogicType.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FashionConfig.h"
#include "GameProto/ResDef/FashionType.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/ResDef/LevelMapGroupConfig.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "GameProto/net/MatchPlayerStatus.h"
#include "GameProto/net/MatchTeamPlayerStatus.h"
#include "GameProto/net/PvpAwardsMessages.h"
#include "QorProtoBase/Find.h"
#include "standin/Login.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/level/ChapterRun.h"
#include "standin/services/level/StageCheck.h"
#include "standin/services/modes/pvp/PvpMatches.h"
#include "standin/services/modes/pvp/PvpSeason.h"
#include "standin/services/relay/RelayRooms.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/social/Teams.h"

namespace StandIn {
namespace {

using namespace net;
using ResDef::PvpFuncID;
using enum MatchPlayerStatus;
using enum MatchTeamPlayerStatus;

struct MatchingManners {
  int secondsUntilComputerJoins = 0;
  int secondsUntilComputerConfirms = 0;
  double attackOfComputer = 1;
  STORED(MatchingManners, secondsUntilComputerJoins, secondsUntilComputerConfirms, attackOfComputer)
};
const DataFile<MatchingManners> kManners("modes/pvpMatching");

// They confirm, and the battle begins when all have.
struct FoundMatch {
  std::vector<uint64_t> roleIds;
  std::set<uint64_t> confirmed;
};

// It lasts as long as the server runs: a restart ends all matching. A refused request doesn't undo its changes, so
// whatever may refuse comes before them.
struct Matching {
  std::vector<uint64_t> waiting;
  std::map<int, FoundMatch> found;
  int lastId = 0;
};

// His battle, until he has its result or has left it.
struct PvpBattle {
  CSPvpNotifyEnterBattle start;
  int relives = 0;
  std::set<uint64_t> deserters;
  STORED(PvpBattle, start, relives, deserters)
};
struct Punishment {
  uint32_t endTime = 0;
  STORED(Punishment, endTime)
};

Matching& MatchingOf(const Player& player) { return player.GetServer().State<Matching>(); }

std::map<int, FoundMatch>::iterator MatchOf(const Player& player) {
  return std::ranges::find_if(MatchingOf(player).found, [&](const auto& entry) {
    return std::ranges::count(entry.second.roleIds, player.Id()) > 0;
  });
}

bool IsWaiting(const Player& player) { return std::ranges::count(MatchingOf(player).waiting, player.Id()) > 0; }
bool HasMatch(const Player& player) { return MatchOf(player) != MatchingOf(player).found.end(); }

bool IsFightingPvp(const Player& player) {
  const CSPvpNotifyEnterBattle& start = player.Kept<PvpBattle>().start;
  return !start.PlayerData.empty() && RelayRooms::IsOpen(player.GetServer(), start.RelayRoomInfo);
}

void TellStatus(Player& player, MatchPlayerStatus status) {
  player.PushAfter(CSNotifyMatchPlayerStatus{static_cast<int32_t>(status)});
}

std::vector<Player> RealPlayersOf(const Player& player, const FoundMatch& match) {
  std::vector<Player> players;
  for (const uint64_t roleId : match.roleIds) {
    if (!IsComputerRoleId(roleId)) players.push_back(player.Other(roleId));
  }
  return players;
}

MatchTeamPlayerStatus StatusIn(const FoundMatch& match, uint64_t roleId) {
  return match.confirmed.contains(roleId) ? MATCH_TEAM_PLAYER_STATUS_TEAM_CONFIRMED
                                          : MATCH_TEAM_PLAYER_STATUS_TEAM_NOT_CONFIRM;
}

// Fights last longer than against monsters.
MatchPlayerData FighterOf(const Player& player) {
  const auto& season = player.Synced<CSPvpNotifyAwardData>();
  MatchPlayerData fighter = {.RoleBaseShowData = ShowDataOf(player),
                             .BattlePlayData = BattlePlayerOf(player),
                             .Score = season.Score,
                             .DivisionID = PvpDivisionOf(player)};
  int32_t& maxHp = fighter.BattlePlayData.AttrData.MaxHP;
  maxHp *= std::max(IntParam(PvpFuncID::PvpHpPromoteRatio), 1);
  fighter.BattlePlayData.ActorRunData.Hp = maxHp;
  return fighter;
}

// A role of the computer fights with the strength of the player whom it meets, but for a share of his attack, so that
// he finds a fair fight at every level. What shows, its gear, mount and companions, is its own.
void TakeStrengthOf(CSBattleLevelPlayData& computer, const CSBattleLevelPlayData& player) {
  computer.AttrData = player.AttrData;
  computer.AttrData.Damage = static_cast<int64_t>(player.AttrData.Damage * kManners->attackOfComputer);
  computer.ActorRunData = player.ActorRunData;
  computer.SkillList = player.SkillList;
  computer.BaseData.EquipBuffList = player.BaseData.EquipBuffList;
  computer.BaseData.ZhaoShiTotalList = player.BaseData.ZhaoShiTotalList;
  computer.BaseData.SpiritData = player.BaseData.SpiritData;
  computer.BaseData.TianGongData = player.BaseData.TianGongData;
  const auto& pets = player.BaseData.PetData;
  for (size_t index = 0; index < std::min(pets.size(), computer.BaseData.PetData.size()); ++index) {
    computer.BaseData.PetData[index].AttrData = pets[index].AttrData;
  }
}

// Those of about one level would all ride the same horse. Each gets another mount and other wings for the match.
void LookDifferent(MatchPlayerData& computer, size_t number) {
  const auto change = [number](uint32_t worn, ResDef::FashionType type) {
    const auto looks = Table<ResDef::FashionConfig>().Where(&ResDef::FashionConfig::FashionType, type);
    return worn == 0 || looks.empty() ? worn : static_cast<uint32_t>(looks[number % looks.size()]->FashionID);
  };
  net::CSLevelActorBaseData& seen = computer.BattlePlayData.BaseData;
  seen.Horse.HorseID = change(seen.Horse.HorseID, ResDef::FashionType::HorseFashionType);
  seen.WingData.WingID = change(seen.WingData.WingID, ResDef::FashionType::WingFashionType);
}

uint64_t RoleIdOf(const MatchPlayerData& fighter) { return fighter.RoleBaseShowData.RoleID; }

const ResDef::LevelBaseConfig& Arena() {
  const auto stages = Table<ResDef::LevelBaseConfig>().Where(&ResDef::LevelBaseConfig::LevelGroupID,
                                                             IntParam(PvpFuncID::PvpMapGroupID));
  Require(!stages.empty(), Refusal::ServerFault);
  return *stages.front();
}

int32_t DrawArena(Player& player) {
  using ResDef::LevelMapGroupConfig;
  const auto maps = Table<LevelMapGroupConfig>().Where(&LevelMapGroupConfig::GroupID, Arena().LevelGroupID);
  return static_cast<int32_t>(
      Require(player.Luck().ByWeight(maps, &LevelMapGroupConfig::Weight), Refusal::ServerFault)->MapID);
}

void BeginBattle(Player& player, const FoundMatch& match) {
  CSPvpNotifyEnterBattle start = {.RandSeed = static_cast<int32_t>(player.Luck().Below(INT32_MAX)),
                                  .MapID = DrawArena(player)};
  // The real players come first.
  for (const uint64_t roleId : match.roleIds) {
    MatchPlayerData fighter = FighterOf(player.Other(roleId));
    if (IsComputerRoleId(roleId)) {
      TakeStrengthOf(fighter.BattlePlayData, start.PlayerData[0].BattlePlayData);
      LookDifferent(fighter, start.PlayerData.size());
    }
    start.PlayerData.push_back(std::move(fighter));
  }
  start.RelayRoomInfo = RelayRooms::Open(player.GetServer(), PvpRecordOf(start), /*relivesOfComputer=*/0);
  for (Player& fighter : RealPlayersOf(player, match)) {
    fighter.Kept<PvpBattle>() = {.start = start};
    TellStatus(fighter, MATCH_PLAYER_STATUS_FREE);
    fighter.PushAfter(start);
  }
}

void Confirm(Player& player, int matchId, uint64_t roleId) {
  Matching& matching = MatchingOf(player);
  const auto found = matching.found.find(matchId);
  if (found == matching.found.end() || !found->second.confirmed.insert(roleId).second) return;
  const FoundMatch& match = found->second;
  CSPvpNotifyMatchTeamData news;
  for (const uint64_t each : match.roleIds) {
    news.PlayerStatus.PlayerData.push_back({each, static_cast<int32_t>(StatusIn(match, each))});
  }
  for (Player& real : RealPlayersOf(player, match)) real.PushAfter(news);
  if (match.confirmed.size() < match.roleIds.size()) return;
  BeginBattle(player, match);
  matching.found.erase(found);
}

void WaitForOpponents(Player& player);

// Who has not left it waits on.
void Dissolve(Player& player, int matchId, const std::set<uint64_t>& leaving) {
  Matching& matching = MatchingOf(player);
  const auto found = matching.found.find(matchId);
  if (found == matching.found.end()) return;
  const FoundMatch match = found->second;
  matching.found.erase(found);
  for (Player& real : RealPlayersOf(player, match)) {
    real.PushAfter(CSPvpNotifyMatchTeamCancel{});
    if (leaving.contains(real.Id())) {
      TellStatus(real, MATCH_PLAYER_STATUS_INIT);
    } else {
      WaitForOpponents(real);
    }
  }
}

// The computer's roles that are nearest to him in level.
std::vector<uint64_t> ComputerOpponents(const Player& player, size_t count) {
  std::vector<Role*> roles = ComputerRoles(player.GetServer());
  std::ranges::stable_sort(
      roles, {}, [&](const Role* role) { return std::abs(int{role->Base().Level} - int{player.Base().Level}); });
  std::vector<uint64_t> roleIds;
  for (const Role* role : roles) {
    if (roleIds.size() < count) roleIds.push_back(role->Base().RoleID);
  }
  return roleIds;
}

void AwaitConfirmations(Player& player, int matchId, const FoundMatch& match) {
  int seconds = 0;
  for (const uint64_t roleId : match.roleIds) {
    if (!IsComputerRoleId(roleId)) continue;
    seconds += kManners->secondsUntilComputerConfirms;
    player.Later(seconds, [=](Player& later) { Confirm(later, matchId, roleId); });
  }
  player.Later(IntParam(PvpFuncID::MatchConfirmMaxTime), [matchId](Player& later) {
    const auto& found = MatchingOf(later).found;
    if (!found.contains(matchId)) return;
    std::set<uint64_t> silent;
    for (const uint64_t roleId : found.at(matchId).roleIds) {
      if (!found.at(matchId).confirmed.contains(roleId)) silent.insert(roleId);
    }
    Dissolve(later, matchId, silent);
  });
}

void FormMatch(Player& player) {
  Matching& matching = MatchingOf(player);
  const size_t wanted = IntParam(PvpFuncID::PvpMatchPlayerCount);
  FoundMatch match;
  const size_t realCount = std::min(wanted, matching.waiting.size());
  match.roleIds.assign(matching.waiting.begin(), matching.waiting.begin() + realCount);
  for (const uint64_t roleId : ComputerOpponents(player, wanted - realCount)) match.roleIds.push_back(roleId);

  CSPvpNotifyMatchSucc news;
  for (const uint64_t roleId : match.roleIds) {
    news.TeamData.PlayerData.push_back(
        {FighterOf(player.Other(roleId)), static_cast<int32_t>(StatusIn(match, roleId))});
  }
  matching.waiting.erase(matching.waiting.begin(), matching.waiting.begin() + realCount);
  const int id = ++matching.lastId;
  matching.found[id] = match;
  for (Player& real : RealPlayersOf(player, match)) {
    real.PushAfter(news);
    TellStatus(real, MATCH_PLAYER_STATUS_TEAM);
  }
  AwaitConfirmations(player, id, match);
}

void WaitForOpponents(Player& player) {
  Matching& matching = MatchingOf(player);
  matching.waiting.push_back(player.Id());
  TellStatus(player, MATCH_PLAYER_STATUS_MATCH);
  if (std::cmp_greater_equal(matching.waiting.size(), IntParam(PvpFuncID::PvpMatchPlayerCount))) {
    return FormMatch(player);
  }
  player.Later(kManners->secondsUntilComputerJoins, [](Player& later) {
    if (IsWaiting(later)) FormMatch(later);
  });
}

CSPvpStartMatchRes StartMatching(Player& player, const CSPvpStartMatchReq&) {
  const uint32_t punishedUntil = player.Kept<Punishment>().endTime;
  if (punishedUntil > player.Now())
    return {.Result = Reason(PvpStartMatchResult::kPunished).AsResult(), .PunishEndTime = punishedUntil};
  Require(!IsBusy(player), "你正在队伍或战斗中，暂时无法论剑");
  WaitForOpponents(player);
  return {};
}

void StopMatching(Player& player) {
  std::erase(MatchingOf(player).waiting, player.Id());
  if (HasMatch(player)) return Dissolve(player, MatchOf(player)->first, {player.Id()});
  TellStatus(player, MATCH_PLAYER_STATUS_INIT);
}

// The real players who have neither left that battle nor got its result.
std::vector<Player> RivalsStillIn(const Player& player, const CSPvpNotifyEnterBattle& battle) {
  std::vector<Player> rivals;
  for (const MatchPlayerData& fighter : battle.PlayerData) {
    const uint64_t roleId = RoleIdOf(fighter);
    if (IsComputerRoleId(roleId) || roleId == player.Id()) continue;
    const Player rival = player.Other(roleId);
    const CSRoomInfo& room = rival.Kept<PvpBattle>().start.RelayRoomInfo;
    if (room.RoomID == battle.RelayRoomInfo.RoomID && room.RoomSeq == battle.RelayRoomInfo.RoomSeq) {
      rivals.push_back(rival);
    }
  }
  return rivals;
}

// The computer's fights end with the last real player's.
void CloseBattle(Player& player) {
  const CSPvpNotifyEnterBattle start = std::exchange(player.Kept<PvpBattle>(), {}).start;
  if (RivalsStillIn(player, start).empty()) RelayRooms::Close(player.GetServer(), start.RelayRoomInfo);
}

// The places are those in which the battle has ranked them, but whoever has left it is last.
CSPvpBattleFinRes FinishBattle(Player& player, const CSPvpBattleFinReq& request) {
  Require(IsFightingPvp(player), "没有进行中的论剑");
  const auto [start, relives, deserters] = std::as_const(player).Kept<PvpBattle>();
  CSPvpBattleFinRes answer;
  int placesTaken = 0;
  for (const PvpBattlePlayerData& fighter : request.BattleResult.PlayerData) {
    const auto* entrant = FindIn(start.PlayerData, RoleIdOf, fighter.RoleID);
    Require(entrant != nullptr, "他不在这场论剑之中");
    const bool hasLeft = deserters.contains(fighter.RoleID);
    const int place = hasLeft ? static_cast<int>(start.PlayerData.size()) : ++placesTaken;
    answer.StatisticResult.PlayerData.push_back({.RoleID = fighter.RoleID,
                                                 .ScoreDelta = ScoreDeltaOf(place, entrant->Score, entrant->DivisionID),
                                                 .Rank = place,
                                                 .AssistCnt = fighter.AssistCnt,
                                                 .Damage = fighter.Damage,
                                                 .KillCnt = fighter.KillCnt});
    if (fighter.RoleID == player.Id()) CountPvpBattle(player, fighter, place);
  }
  CloseBattle(player);
  return answer;
}

void LeaveBattle(Player& player, const CSPvpBattleLeaveReq&) {
  Require(IsFightingPvp(player), "没有进行中的论剑");
  const CSPvpNotifyEnterBattle start = std::as_const(player).Kept<PvpBattle>().start;
  CountPvpBattle(player, {.RoleID = player.Id()}, static_cast<int>(start.PlayerData.size()));
  for (Player& rival : RivalsStillIn(player, start)) rival.Kept<PvpBattle>().deserters.insert(player.Id());
  player.Kept<Punishment>().endTime = player.Now() + IntParam(PvpFuncID::PvpQuitMatchPunish);
  CloseBattle(player);
}

void ReliveAtOnce(Player& player, const CSPvpReliveReq&) {
  Require(IsFightingPvp(player), "没有进行中的论剑");
  player.Pay(Price::Ladder(IntParam(PvpFuncID::PvpReliveLadderPriceID), ++player.Kept<PvpBattle>().relives));
}

void AskWhetherToGoOn(Player& player) {
  if (!player.GetRole().isInGame) return;
  if (IsFightingPvp(player)) return player.PushAfter(CSNotifyUnfinishPvpBattleData{});
  if (!std::as_const(player).Kept<PvpBattle>().start.PlayerData.empty()) player.Kept<PvpBattle>() = {};
}

void ForgetMatching(Player& player) {
  if (IsWaiting(player) || HasMatch(player)) StopMatching(player);
}

}  // namespace

bool IsInPvp(const Player& player) { return IsWaiting(player) || HasMatch(player) || IsFightingPvp(player); }

CSBattleLevelStartParam PvpRecordOf(const CSPvpNotifyEnterBattle& start) {
  CSBattleLevelStartParam battle = {.MapID = static_cast<uint32_t>(start.MapID),
                                    .LevelID = Arena().LevelID,
                                    .Fps = 30,
                                    .RandomSeed = start.RandSeed,
                                    .BattleType = static_cast<int32_t>(BattleCore::LevelLogicType::PVPLevelType)};
  for (const MatchPlayerData& player : start.PlayerData) battle.PlayerData.push_back(player.BattlePlayData);
  return battle;
}

void RegisterPvpMatchService(Server& server) {
  Serve<CSPvpStartMatchReq>(server, StartMatching);
  Serve<CSPvpConfirmMatchReq>(server, [](Player& player, const auto&) {
    Require(HasMatch(player), "对手已经散去");
    Confirm(player, MatchOf(player)->first, player.Id());
  });
  Serve<CSPvpCancelMatchReq>(server, [](Player& player, const auto&) { StopMatching(player); });
  Serve<CSPvpBattleFinReq>(server, FinishBattle);
  Serve<CSPvpBattleLeaveReq>(server, LeaveBattle);
  Serve<CSPvpReliveReq>(server, ReliveAtOnce);
  Serve<CSContinuePvpBattleReq>(server, [](Player& player, const auto&) {
    Require(IsFightingPvp(player), "这场论剑已经结束");
    player.Kept<PvpBattle>().relives = 0;  // his client counts them anew, and shows the price by that
    player.PushAfter(std::as_const(player).Kept<PvpBattle>().start);
  });
  OnLogin(server, [](Player& player) {
    ForgetMatching(player);  // a client that was killed has not logged out
    player.Later(kSecondsUntilHome, AskWhetherToGoOn);
  });
  OnLogout(server, ForgetMatching);
  // A server that was started anew knows nothing of his matching.
  OnReconnect(server, [](Player& player) {
    if (!IsWaiting(player) && !HasMatch(player)) TellStatus(player, MATCH_PLAYER_STATUS_INIT);
    AskWhetherToGoOn(player);  // who is still in the battle does not hear it
  });
}

}  // namespace StandIn
