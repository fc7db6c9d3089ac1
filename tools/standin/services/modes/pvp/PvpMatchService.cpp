// The matching of ranked battles. Real players who wait at the same time meet; after a few seconds the computer's roles
// take the places that are left.
#include "GameProto/Params.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "GameProto/net/MatchPlayerStatus.h"
#include "GameProto/net/MatchTeamPlayerStatus.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/modes/pvp/PvpMatches.h"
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

Matching& MatchingOf(const Player& player) { return player.GetServer().State<Matching>(); }

std::map<int, FoundMatch>::iterator MatchOf(const Player& player) {
  return std::ranges::find_if(MatchingOf(player).found, [&](const auto& entry) {
    return std::ranges::count(entry.second.roleIds, player.Id()) > 0;
  });
}

bool IsWaiting(const Player& player) { return std::ranges::count(MatchingOf(player).waiting, player.Id()) > 0; }
bool HasMatch(const Player& player) { return MatchOf(player) != MatchingOf(player).found.end(); }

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
  for (Player& real : RealPlayersOf(player, match)) TellStatus(real, MATCH_PLAYER_STATUS_FREE);
  BeginPvpBattle(player, match.roleIds, kManners->attackOfComputer);
  matching.found.erase(found);
}

void WaitForOpponents(Player& player);

// Those who are not leaving wait for another match.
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

// Any of the computer's nine roles that are nearest to him in level. They fight with his strength anyway.
std::vector<uint64_t> ComputerOpponents(Player& player, size_t count) {
  constexpr size_t kNearest = 9;
  std::vector<Role*> roles = ComputerRoles(player.GetServer());
  std::ranges::stable_sort(
      roles, {}, [&](const Role* role) { return std::abs(int{role->Base().Level} - int{player.Base().Level}); });
  roles.resize(std::min(roles.size(), kNearest));
  std::vector<uint64_t> roleIds;
  while (roleIds.size() < count && !roles.empty()) {
    const auto opponent = roles.begin() + player.Luck().Below(std::ssize(roles));
    roleIds.push_back((*opponent)->Base().RoleID);
    roles.erase(opponent);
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
        {PvpFighterOf(player.Other(roleId)), static_cast<int32_t>(StatusIn(match, roleId))});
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
  const uint32_t punishedUntil = PvpPunishmentEnd(player);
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

void ForgetMatching(Player& player) {
  if (IsWaiting(player) || HasMatch(player)) StopMatching(player);
}

}  // namespace

bool IsInPvp(const Player& player) { return IsWaiting(player) || HasMatch(player) || IsFightingPvp(player); }

void RegisterPvpMatchService(Server& server) {
  Serve<CSPvpStartMatchReq>(server, StartMatching);
  Serve<CSPvpConfirmMatchReq>(server, [](Player& player, const auto&) {
    Require(HasMatch(player), "对手已经散去");
    Confirm(player, MatchOf(player)->first, player.Id());
  });
  Serve<CSPvpCancelMatchReq>(server, [](Player& player, const auto&) { StopMatching(player); });
  OnLogin(server, ForgetMatching);  // a client that was killed has not logged out
  OnLogout(server, ForgetMatching);
  // A server that was started anew knows nothing of his matching.
  OnReconnect(server, [](Player& player) {
    if (!IsWaiting(player) && !HasMatch(player)) TellStatus(player, MATCH_PLAYER_STATUS_INIT);
  });
}

}  // namespace StandIn
