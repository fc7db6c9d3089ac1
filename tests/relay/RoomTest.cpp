/*
 * Drives a relay room without sockets, by handing it packages and the time directly. One client
 * logs in at time 0 and then reports ready again and again, and the room's frame number shows
 * whether and when the battle has started.
 */
#include <gtest/gtest.h>

#include "relay/Room.h"

namespace {

using namespace BattleCore;

constexpr CSRelayRoomInfo kRoom{1, 1};

// The first role's client, of which the room hears whatever the test says.
struct OneClient {
  explicit OneClient(const Relay::RoomOptions& options) : room(options, [](const auto&, const auto&) {}) {
    CSRelayPkg login;
    login.Select(CSRelayCmd::RELAY_LOGIN_ROOM_REQ).RelayLoginRoomReq = {kRoom, 1};
    room.Receive({}, login, 0);
  }
  void Say(double now) {
    CSRelayPkg ready;
    ready.Select(CSRelayCmd::RELAY_READY_BATTLE_REQ).ReadyBattleReq = {.RoomInfo = kRoom, .RoomPlayerID = 1};
    room.Receive({}, ready, now);
    room.Update(now);
  }

  Relay::Room room;
};

TEST(Room, StartsWithoutThoseWhoStayAway) {
  OneClient client({.longestWaitSeconds = 20});
  // The wait counts from the first ready report at 1, so at 21 it has lasted 20 seconds and is not
  // yet exceeded. The room starts at 22 and has made 30 frames by 23.
  for (double now = 1; now <= 21; ++now) client.Say(now);
  EXPECT_EQ(client.room.FrameId(), 0u);
  client.Say(22);
  client.Say(23);
  EXPECT_EQ(client.room.FrameId(), 30u);
}

TEST(Room, WaitsForNobodyWhoIsKnownToBeAbsent) {
  OneClient client({.absent = {2}});
  client.Say(1);
  client.Say(2);
  EXPECT_EQ(client.room.FrameId(), 30u);
}

TEST(Room, ASeatNeedsNoClientAndAddsToEveryFrame) {
  std::vector<uint32_t> frames;
  OneClient client(
      {.seats = {2}, .playSeats = [&](CSRelaySyncOneFrameData& frame) { frames.push_back(frame.FrameID); }});
  client.Say(1);
  client.Say(1.1);
  // At 30 frames a second, 0.1 seconds make three frames.
  EXPECT_EQ(frames, (std::vector<uint32_t>{1, 2, 3}));
}

}  // namespace
