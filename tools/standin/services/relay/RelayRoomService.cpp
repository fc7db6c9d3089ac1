// Runs the relay rooms with the server's loop.
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/start/LevelLogicType.h"
#include "BattleCore/verify/BattleReport.h"
#include "relay/RelayServer.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/relay/ComputerFighters.h"
#include "standin/services/relay/RelayRooms.h"

namespace StandIn {
namespace {

constexpr const char* kThisMachine = "127.0.0.1";
constexpr double kSecondsForAbsentPlayers = 20;
constexpr double kSecondsOfSilence = 5 * kMinute;

// The relay holds a bare pointer to the computer's fighters, so they must outlive it. Members are
// destroyed in reverse order, which ends the relay first; keep it declared after them. The
// fighters are null in a room that needs no run of the server's own.
struct HostedRoom {
  net::CSRoomInfo info;
  std::unique_ptr<ComputerFighters> computer;
  std::unique_ptr<Relay::RelayServer> relay;
  double openedAt = 0;
};

struct HostedRooms {
  double now = 0;  // of the loop: unlike the server's clock it never leaps
  uint32_t lastId = 0;
  std::map<uint32_t, HostedRoom> byId;
};

// The relays step before the silent rooms are dropped, so whatever is heard in this step still
// counts. The opening time stands in the comparison for rooms where nobody has spoken yet: one
// opened at 100 and last heard at 250 closes once the loop passes 550.
void RunRooms(Server& server, double seconds) {
  HostedRooms& rooms = server.State<HostedRooms>();
  rooms.now += seconds;
  for (auto& [id, room] : rooms.byId) room.relay->Step(rooms.now);
  std::erase_if(rooms.byId, [&](const auto& entry) {
    const HostedRoom& room = entry.second;
    return rooms.now > std::max(room.openedAt, room.relay->LastHeard()) + kSecondsOfSilence;
  });
}

}  // namespace

// The battle and the relay are built before the room is stored. If the battle does not start, the
// GameError leaves no room behind, only a number that is not used again.
net::CSRoomInfo RelayRooms::Open(Server& server, const net::CSBattleLevelStartParam& battle, int relivesOfComputer) {
  HostedRooms& rooms = server.State<HostedRooms>();
  const uint32_t id = ++rooms.lastId;
  Relay::RoomOptions options = {
      .room = {id, server.Now()}, .roleIds = {}, .longestWaitSeconds = kSecondsForAbsentPlayers};
  for (const net::CSBattleLevelPlayData& player : battle.PlayerData) {
    const uint64_t roleId = player.BaseData.RoleID;
    options.roleIds.push_back(roleId);
    // The computer's roles take seats that the server plays, so they are never listed as absent.
    // Only other roles without a connection are.
    if (IsComputerRoleId(roleId)) {
      options.seats.push_back(roleId);
    } else if (!server.IsConnected(roleId)) {
      options.absent.push_back(roleId);
    }
  }
  HostedRoom room = {.openedAt = rooms.now};
  // A match gets a run even when no seat is the computer's, as ResultOfMatch reads the outcome
  // from it.
  const bool isMatch = battle.BattleType == static_cast<int32_t>(BattleCore::LevelLogicType::PVPLevelType);
  if (isMatch || !options.seats.empty()) {
    room.computer = std::make_unique<ComputerFighters>(battle, options.seats, relivesOfComputer);
    // The bare pointer stays valid when the room is moved into the map, since only the unique_ptr
    // moves and not the fighters themselves.
    options.playSeats = [computer = room.computer.get()](auto& frame) { computer->Play(frame); };
  }
  room.relay = std::make_unique<Relay::RelayServer>(Relay::ServerOptions{.room = options});
  room.info = {id, options.room.RoomSeq, kThisMachine, room.relay->Port()};
  return rooms.byId.emplace(id, std::move(room)).first->second.info;
}

// The room keeps ownership. The pointer dies with Close or when RunRooms drops a silent room, so
// ask again instead of storing it.
ComputerFighters* RelayRooms::OwnRunOf(Server& server, const net::CSRoomInfo& room) {
  return IsOpen(server, room) ? server.State<HostedRooms>().byId.at(room.RoomID).computer.get() : nullptr;
}

// Gives nothing for a closed room or one without a run, as well as for a battle that still goes
// on. The result is filled from the run's current snapshot, so it must be fetched before the room
// closes.
std::optional<net::PvpBattleResult> RelayRooms::ResultOfMatch(Server& server, const net::CSRoomInfo& room) {
  const ComputerFighters* run = OwnRunOf(server, room);
  if (run == nullptr || !run->Battle().Context().IsBattleFinish) return std::nullopt;
  net::PvpBattleResult result;
  BattleCore::BattleReport::FillCSPvpBattleResult(run->Battle().Core().GetCurrSnap(), result);
  return result;
}

// The number alone is not enough: RoomSeq, the server's time at the opening, must match too, so an
// old room's info does not pass for a newer room of the same number.
bool RelayRooms::IsOpen(Server& server, const net::CSRoomInfo& room) {
  const auto& rooms = server.State<HostedRooms>().byId;
  const auto found = rooms.find(room.RoomID);
  return found != rooms.end() && found->second.info.RoomSeq == room.RoomSeq;
}

// Closing twice, or with the info of an older room, does nothing.
void RelayRooms::Close(Server& server, const net::CSRoomInfo& room) {
  if (IsOpen(server, room)) server.State<HostedRooms>().byId.erase(room.RoomID);
}

bool RelayRooms::IsAnyOpen(Server& server) { return !server.State<HostedRooms>().byId.empty(); }

// The handler keeps a reference to the server and passes on the seconds of each step, which add up
// to the rooms' own clock.
void RegisterRelayRoomService(Server& server) {
  OnStep(server, [&server](double seconds) { RunRooms(server, seconds); });
}

}  // namespace StandIn
