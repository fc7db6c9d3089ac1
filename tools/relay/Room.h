// The rules of one relay room. Once all its players are ready it gathers their commands into frames, and sends each
// client the frames that it has not acknowledged.
#pragma once

#include <functional>
#include <limits>
#include <vector>

#include "BattleCore/levels/relay/CSRelayPkg.h"
#include "Engine/Net/Network.h"

namespace Relay {

struct RoomOptions {
  BattleCore::CSRelayRoomInfo room{.RoomID = 1, .RoomSeq = 1};
  std::vector<uint64_t> roleIds{1, 2};  // at most six
  bool slowMode = false;
  // Those who have no client. They are always ready; their commands come from `playSeats`, which is called with every
  // new frame and adds them to it. A player's number is his place among the roles, from 1.
  std::vector<uint64_t> seats{};
  std::function<void(BattleCore::CSRelaySyncOneFrameData& frame)> playSeats{};
  // Those for whom nobody waits, unless they log in.
  std::vector<uint64_t> absent{};
  // Once a client is ready, the others have so long before the frames start without them.
  double longestWaitSeconds = std::numeric_limits<double>::infinity();
};

class Room {
 public:
  using Send = std::function<void(const Engine::IpEndPoint& peer, const BattleCore::CSRelayPkg& package)>;

  // What a login gets that names another room, or a role that is not of this one.
  static constexpr uint32_t kRefused = 1;

  Room(const RoomOptions& options, Send send);

  void Receive(const Engine::IpEndPoint& sender, const BattleCore::CSRelayPkg& package, double now);
  void Update(double now);
  // No more frames are made, and whoever asks is told that the room is over.
  void End() { m_hasEnded = true; }

  uint32_t FrameId() const { return static_cast<uint32_t>(m_frames.size()); }
  // When a client last said something; 0 before.
  double LastHeard() const;

 private:
  struct Player {
    uint8_t number = 0;
    uint64_t roleId = 0;
    bool isSeat = false;
    bool isAwaited = true;
    std::optional<Engine::IpEndPoint> address{};
    bool isReady = false;
    bool isToldOfStart = false;  // before that he would refuse the frames
    double lastHeard = 0;
    uint32_t acknowledgedFrame = 0;
    std::optional<BattleCore::BattleFrameCmd> move{};  // goes into every frame until he stops
    std::vector<BattleCore::BattleFrameCmd> commands{};
  };

  bool IsThisRoom(const BattleCore::CSRelayRoomInfo& room) const;
  Player* HearFrom(const Engine::IpEndPoint& sender, const BattleCore::CSRelayRoomInfo& room, uint8_t number,
                   double now);
  BattleCore::CSRelayRoomAllPlayerInfo ListPlayers() const;
  int32_t Status() const;
  bool IsComplete() const;

  void LogIn(const Engine::IpEndPoint& sender, const BattleCore::CSRelayLoginRoomReq& request);
  void GetReady(Player& player, uint32_t clientFrameId, double now);
  void Sync(Player& player, const BattleCore::CSRelaySyncFrameDataReq& request);
  void MakeFrame();
  void SendFrames(const Player& player);

  const RoomOptions m_options;
  const Send m_send;
  std::vector<Player> m_players;
  std::optional<double> m_firstReadyTime;
  std::optional<double> m_startTime;
  bool m_hasEnded = false;
  std::vector<BattleCore::CSRelaySyncOneFrameData> m_frames;
};

}  // namespace Relay
