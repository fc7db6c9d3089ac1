/*
 * Keeps the players of a room and the whole list of frames made so far. A client logs in, which
 * ties an address to a player, then reports ready, and from then on sends commands and the number
 * of the last frame that it has. Update turns elapsed time into frames and sends each client what
 * follows its acknowledgement, so a lost broadcast needs no request: its frames go out again with
 * the next one. Time comes in only through the parameters, and answers leave through the callback.
 */
#include "relay/Room.h"

#include <algorithm>

#include "GameProto/BattleCore/FrameCmdType.h"
#include "GameProto/net/BattleFps.h"
#include "QorProtoBase/Find.h"

namespace Relay {

using namespace BattleCore;

namespace {

constexpr double kSilentSecondsBeforeStanding = 3;
// A phone that stalls for less only runs a little faster afterwards, and needs no loading screen.
constexpr double kSilentSecondsBeforeReReady = 10;
// More than one lets a player who lags catch up.
constexpr size_t kBroadcastsPerFrame = 10;

}  // namespace

Room::Room(const RoomOptions& options, Send send) : m_options(options), m_send(std::move(send)) {
  for (const uint64_t roleId : options.roleIds) {
    const bool isSeat = std::ranges::count(options.seats, roleId) > 0;
    m_players.push_back({.number = static_cast<uint8_t>(m_players.size() + 1),
                         .roleId = roleId,
                         .isSeat = isSeat,
                         .isAwaited = std::ranges::count(options.absent, roleId) == 0,
                         .isReady = isSeat});
  }
}

bool Room::IsThisRoom(const CSRelayRoomInfo& room) const {
  return room.RoomID == m_options.room.RoomID && room.RoomSeq == m_options.room.RoomSeq;
}

// Null unless the sender is the one who logged in as that player.
Room::Player* Room::HearFrom(const Engine::IpEndPoint& sender, const CSRelayRoomInfo& room, uint8_t number,
                             double now) {
  // A player who has not logged in has no address, and an empty optional equals no sender, so
  // nothing is accepted for him before his login.
  Player* player = FindIn(m_players, &Player::number, number);
  if (!IsThisRoom(room) || !player || player->address != sender) return nullptr;
  player->lastHeard = now;
  return player;
}

CSRelayRoomAllPlayerInfo Room::ListPlayers() const {
  CSRelayRoomAllPlayerInfo all;
  for (const Player& player : m_players) {
    all.PlayerInfo.push_back({.RoleID = player.roleId, .PlayId = player.number, .Status = player.isReady});
  }
  return all;
}

double Room::LastHeard() const {
  double last = 0;
  for (const Player& player : m_players) last = std::max(last, player.lastHeard);
  return last;
}

int32_t Room::Status() const {
  if (m_hasEnded) return static_cast<int32_t>(RelayRoomStatus::Resumed) + 1;
  return static_cast<int32_t>(m_startTime ? RelayRoomStatus::Running : RelayRoomStatus::WaitingForPlayers);
}

bool Room::IsComplete() const {
  // An absent player doesn't hold up the start, but once he logs in he is awaited like the others.
  return std::ranges::all_of(m_players, [](const Player& player) { return player.isReady || !player.isAwaited; });
}

void Room::Receive(const Engine::IpEndPoint& sender, const CSRelayPkg& package, double now) {
  if (package.Cmd() == CSRelayCmd::RELAY_LOGIN_ROOM_REQ) {
    LogIn(sender, package.Body.RelayLoginRoomReq);
  } else if (package.Cmd() == CSRelayCmd::RELAY_READY_BATTLE_REQ) {
    const CSRelayReadyBattleReq& request = package.Body.ReadyBattleReq;
    Player* player = HearFrom(sender, request.RoomInfo, request.RoomPlayerID, now);
    if (player) GetReady(*player, request.ClientFrameId, now);
  } else if (package.Cmd() == CSRelayCmd::RELAY_SYNC_FRAME_DATA_REQ) {
    const CSRelaySyncFrameDataReq& request = package.Body.RelaySyncFrameDataReq;
    Player* player = HearFrom(sender, request.RoomInfo, request.RoomPlayerID, now);
    if (player) Sync(*player, request);
  }
}

void Room::LogIn(const Engine::IpEndPoint& sender, const CSRelayLoginRoomReq& request) {
  Player* player = IsThisRoom(request.RoomInfo) ? FindIn(m_players, &Player::roleId, request.RoleID) : nullptr;
  if (player) {
    // The client that he had before is gone, and this one has yet to get ready.
    if (player->address != sender) {
      player->isReady = player->isToldOfStart = false;
      player->move.reset();
    }
    player->address = sender;
    player->isAwaited = true;
  }
  // A refused login is answered too, with the same list, so that the client need not wait for a
  // timeout.
  CSRelayPkg answer;
  answer.Select(CSRelayCmd::RELAY_LOGIN_ROOM_RES).RelayLoginRoomRes = {.Ret = player ? 0 : kRefused,
                                                                       .RoomInfo = m_options.room,
                                                                       .AllPlayerInfo = ListPlayers(),
                                                                       .SlowMode = m_options.slowMode};
  m_send(sender, answer);
}

void Room::GetReady(Player& player, uint32_t clientFrameId, double now) {
  player.isReady = true;
  // Set outright and not raised, since a client that starts afresh may have less than before. If
  // he had acknowledged 500 and now reports 0, he gets the frames again from the first.
  player.acknowledgedFrame = clientFrameId;
  if (!m_firstReadyTime) m_firstReadyTime = now;
  // This comes before the answer is built, so the player who completes the room already reads in
  // it that the battle runs.
  if (!m_startTime && IsComplete()) m_startTime = now;
  // Those who got ready earlier were answered while the room still waited. They get no frames
  // until they ask once more and this becomes true.
  player.isToldOfStart = m_startTime.has_value();
  CSRelayPkg answer;
  answer.Select(CSRelayCmd::RELAY_READY_BATTLE_RES).ReadyBattleRes = {.RoomInfo = m_options.room,
                                                                      .Status = Status(),
                                                                      .ClientFrameId = clientFrameId,
                                                                      .ServerFrameId = FrameId(),
                                                                      .AllPlayerInfo = ListPlayers()};
  m_send(*player.address, answer);
}

void Room::Sync(Player& player, const CSRelaySyncFrameDataReq& request) {
  // The commands in this request are dropped. The client must report ready again first, which also
  // says anew from which frame he goes on.
  if (!player.isReady) {
    CSRelayPkg notice;
    notice.Select(CSRelayCmd::RELAY_NOTIFY_NEED_REREADY).RelayNotifyNeedReReady = {
        .RoomInfo = m_options.room, .Status = Status(), .AllPlayerInfo = ListPlayers()};
    m_send(*player.address, notice);
    return;
  }
  // Datagrams overtake each other, so an older request may come last. Its smaller number must not
  // take back what a later one acknowledged.
  player.acknowledgedFrame = std::max(player.acknowledgedFrame, request.RevClientFrameID);
  for (const BattleFrameCmd& cmd : request.FrameData.FrameCmdData) {
    if (cmd.Type == FrameCmdType::FRAME_CMD_MOVE) {
      // A move is a state, and the newest replaces the one before. Other commands are events, so
      // they queue up and each goes into one frame.
      player.move = cmd;
    } else if (cmd.Type == FrameCmdType::FRAME_CMD_STOP_MOVE) {
      player.move.reset();
    } else {
      player.commands.push_back(cmd);
    }
  }
}

void Room::Update(double now) {
  for (Player& player : m_players) {
    // A seat has no client to be heard from, so its silence would grow without end and make it
    // unready.
    if (player.isSeat) continue;
    const double silence = now - player.lastHeard;
    // Otherwise the last move of a client that vanished would go into every further frame and he
    // would walk on for ever.
    if (silence > kSilentSecondsBeforeStanding) player.move.reset();
    if (silence > kSilentSecondsBeforeReReady) player.isReady = false;
  }
  // Only a first ready report starts this clock. With the default wait, which is infinite, the
  // comparison is never true and the room waits for all.
  if (!m_startTime && m_firstReadyTime && now > *m_firstReadyTime + m_options.longestWaitSeconds) m_startTime = now;
  if (!m_startTime || m_hasEnded) return;

  const int32_t fps = m_options.slowMode ? net::BattleFps::kSlow : net::BattleFps::kUsual;
  // Counted from the start and not from the last step, so that uneven steps add up to no drift. At
  // a rate of 20, for example, .26 seconds make 5.2, and five frames are due.
  const auto dueFrame = static_cast<uint32_t>((now - *m_startTime) * fps);
  // Nothing is sent between frames, so a client gets repeats no oftener than new frames come.
  // After a long step all the overdue frames are made first and then sent together.
  if (FrameId() >= dueFrame) return;
  while (FrameId() < dueFrame) MakeFrame();
  for (const Player& player : m_players) {
    if (player.isReady && player.isToldOfStart) SendFrames(player);
  }
}

void Room::MakeFrame() {
  CSRelaySyncOneFrameData& frame = m_frames.emplace_back();
  // The frame is already in the list, so numbers start at 1 and frame N lies at index N - 1.
  // SendFrames relies on this.
  frame.FrameID = FrameId();
  for (Player& player : m_players) {
    CSRelayOnePlayerFrameCmd entry;
    entry.PlayerID = player.number;
    if (player.move) entry.FrameCmdData.push_back(*player.move);
    // The held move takes one of the places. Commands that find none stay in the queue, in order,
    // for the next frame.
    while (!player.commands.empty() && entry.FrameCmdData.size() < CSRelayPkg::kMaxCmdsPerPlayer) {
      entry.FrameCmdData.push_back(player.commands.front());
      player.commands.erase(player.commands.begin());
    }
    // A player who did nothing is left out, but the frame itself is kept even when it is empty, as
    // it marks the passing of time.
    if (!entry.FrameCmdData.empty()) frame.PlayerFrameData.push_back(std::move(entry));
  }
  if (m_options.playSeats) m_options.playSeats(frame);
}

void Room::SendFrames(const Player& player) {
  // An acknowledgement of 7 skips indices 0 to 6 and begins with frame 8. The limit matters
  // because the number comes from the client, and one beyond the list would take the span out of
  // its bounds.
  auto missing = std::span(m_frames).subspan(std::min(player.acknowledgedFrame, FrameId()));
  CSRelayPkg package;
  CSRelayBroadcastFrameData& broadcast = package.Select(CSRelayCmd::RELAY_BROADCAST_FRAME_DATA).RelayBroadcastFrameData;
  broadcast.RoomInfo = m_options.room;
  broadcast.SvrFrameId = FrameId();
  // If a broadcast held 10 frames, 25 missing ones would go as 10, 10 and 5. What exceeds the
  // limit of broadcasts waits for the next frame, when counting begins again at the
  // acknowledgement.
  for (size_t sent = 0; sent < kBroadcastsPerFrame && !missing.empty(); ++sent) {
    const size_t count = std::min(missing.size(), CSRelayPkg::kMaxFramesPerBroadcast);
    broadcast.FrameList.assign(missing.first(count));
    m_send(*player.address, package);
    missing = missing.subspan(count);
  }
}

}  // namespace Relay
