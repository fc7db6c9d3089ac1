// Ranked battles from the first blow to the result, which may come late, from who has left, or never.
#include "BattleCore/kernel/start/LevelLogicType.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FashionConfig.h"
#include "GameProto/ResDef/FashionType.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/ResDef/LevelMapGroupConfig.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/BattleFps.h"
#include "GameProto/net/PvpAwardsMessages.h"
#include "QorProtoBase/Find.h"
#include "standin/Log.h"
#include "standin/Login.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/modes/pvp/PvpMatches.h"
#include "standin/services/modes/pvp/PvpSeason.h"
#include "standin/services/relay/RelayRooms.h"
#include "standin/services/role/RoleViews.h"

namespace StandIn {
namespace {

using namespace net;
using ResDef::PvpFuncID;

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

// A role of the computer fights with the strength of the player whom it meets, but for a share of his attack, so that
// he finds a fair fight at every level. What shows, its gear, mount and companions, is its own.
void TakeStrengthOf(CSBattleLevelPlayData& computer, const CSBattleLevelPlayData& player, double attackShare) {
  computer.AttrData = player.AttrData;
  computer.AttrData.Damage = static_cast<int64_t>(player.AttrData.Damage * attackShare);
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

// The places are those in which the server's own run of the battle has ranked them, but whoever has left it is last.
CSPvpBattleFinRes Settle(Player& player, const PvpBattleResult& result) {
  const auto [start, relives, deserters] = std::as_const(player).Kept<PvpBattle>();
  CSPvpBattleFinRes answer;
  int placesTaken = 0;
  for (const PvpBattlePlayerData& fighter : result.PlayerData) {
    const MatchPlayerData& entrant = Require(FindIn(start.PlayerData, RoleIdOf, fighter.RoleID), Refusal::ServerFault);
    const bool hasLeft = deserters.contains(fighter.RoleID);
    const int place = hasLeft ? static_cast<int>(start.PlayerData.size()) : ++placesTaken;
    PvpBattlePlayerStatisticData& shown = answer.StatisticResult.PlayerData.push_back(
        {.RoleID = fighter.RoleID,
         .ScoreDelta = ScoreDeltaOf(place, entrant.Score, entrant.DivisionID),
         .Rank = place,
         .AssistCnt = fighter.AssistCnt,
         .Damage = fighter.Damage,
         .KillCnt = fighter.KillCnt});
    if (fighter.RoleID != player.Id()) continue;
    CountPvpBattle(player, fighter, place);
    // A season that has ended meanwhile has also changed it.
    shown.ScoreDelta = std::as_const(player).Synced<CSPvpNotifyAwardData>().Score - entrant.Score;
  }
  CloseBattle(player);
  return answer;
}

std::optional<PvpBattleResult> ResultFor(const Player& player) {
  Require(IsFightingPvp(player), "没有进行中的论剑");
  return RelayRooms::ResultOfMatch(player.GetServer(), player.Kept<PvpBattle>().start.RelayRoomInfo);
}

// A client that has lost the answer asks again, and is answered as before.
CSPvpBattleFinRes FinishBattle(Player& player, const CSPvpBattleFinReq& request) {
  const auto& last = std::as_const(player).Kept<CSPvpBattleFinRes>();
  if (!last.StatisticResult.PlayerData.empty()) return last;
  const auto result = ResultFor(player);
  Require(result.has_value(), "这场论剑尚未分出胜负");
  if (ToJson(*result) != ToJson(request.BattleResult)) {
    Log("{0} has seen another match than the server", player.Base().RoleName);
  }
  return player.Kept<CSPvpBattleFinRes>() = Settle(player, *result);
}

// Leaving a battle that is over counts as having fought it to the end.
void LeaveBattle(Player& player, const CSPvpBattleLeaveReq&) {
  if (const auto result = ResultFor(player)) {
    Settle(player, *result);
    return;
  }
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

}  // namespace

bool IsFightingPvp(const Player& player) {
  const CSPvpNotifyEnterBattle& start = player.Kept<PvpBattle>().start;
  return !start.PlayerData.empty() && RelayRooms::IsOpen(player.GetServer(), start.RelayRoomInfo);
}

uint32_t PvpPunishmentEnd(const Player& player) { return player.Kept<Punishment>().endTime; }

// Fights last longer than against monsters.
MatchPlayerData PvpFighterOf(const Player& player) {
  MatchPlayerData fighter = {.RoleBaseShowData = ShowDataOf(player),
                             .BattlePlayData = BattlePlayerOf(player),
                             .Score = PvpScoreOf(player),
                             .DivisionID = PvpDivisionOf(player)};
  int32_t& maxHp = fighter.BattlePlayData.AttrData.MaxHP;
  maxHp *= std::max(IntParam(PvpFuncID::PvpHpPromoteRatio), 1);
  fighter.BattlePlayData.ActorRunData.Hp = maxHp;
  return fighter;
}

CSBattleLevelStartParam PvpRecordOf(const CSPvpNotifyEnterBattle& start) {
  CSBattleLevelStartParam battle = {.MapID = static_cast<uint32_t>(start.MapID),
                                    .LevelID = Arena().LevelID,
                                    .Fps = BattleFps::kUsual,
                                    .RandomSeed = start.RandSeed,
                                    .BattleType = static_cast<int32_t>(BattleCore::LevelLogicType::PVPLevelType)};
  for (const MatchPlayerData& player : start.PlayerData) battle.PlayerData.push_back(player.BattlePlayData);
  return battle;
}

void BeginPvpBattle(Player& player, const std::vector<uint64_t>& roleIds, double attackOfComputer) {
  CSPvpNotifyEnterBattle start = {.RandSeed = static_cast<int32_t>(player.Luck().Below(INT32_MAX)),
                                  .MapID = DrawArena(player)};
  // The real players come first.
  for (const uint64_t roleId : roleIds) {
    MatchPlayerData fighter = PvpFighterOf(player.Other(roleId));
    if (IsComputerRoleId(roleId)) {
      TakeStrengthOf(fighter.BattlePlayData, start.PlayerData[0].BattlePlayData, attackOfComputer);
      LookDifferent(fighter, start.PlayerData.size());
    }
    start.PlayerData.push_back(std::move(fighter));
  }
  start.RelayRoomInfo = RelayRooms::Open(player.GetServer(), PvpRecordOf(start), /*relivesOfComputer=*/0);
  for (const uint64_t roleId : roleIds) {
    if (IsComputerRoleId(roleId)) continue;
    Player fighter = player.Other(roleId);
    fighter.Kept<PvpBattle>() = {.start = start};
    fighter.Kept<CSPvpBattleFinRes>() = {};
    fighter.PushAfter(start);
  }
}

void RegisterPvpBattleService(Server& server) {
  Serve<CSPvpBattleFinReq>(server, FinishBattle);
  Serve<CSPvpBattleLeaveReq>(server, LeaveBattle);
  Serve<CSPvpReliveReq>(server, ReliveAtOnce);
  Serve<CSContinuePvpBattleReq>(server, [](Player& player, const auto&) {
    Require(IsFightingPvp(player), "这场论剑已经结束");
    player.Kept<PvpBattle>().relives = 0;  // his client counts them anew, and shows the price by that
    player.PushAfter(std::as_const(player).Kept<PvpBattle>().start);
  });
  OnLogin(server, [](Player& player) { player.Later(kSecondsUntilHome, AskWhetherToGoOn); });
  OnReconnect(server, AskWhetherToGoOn);  // who is still in the battle does not hear it
}

}  // namespace StandIn
