// A relay client whose relay is the test itself.
#pragma once

#include <gmock/gmock.h>

#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "QorProtoBase/PbReadBuf.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestDriver.h"

namespace BattleCore {

// The far end of the client's line, without a network. What the client sends is unpacked and kept
// in `sent`; what it shall receive waits in `waiting` until it polls.
struct ScriptedLink final : IRelayLink {
  bool Open(const std::string&, uint16_t) override { return isOpen = true; }
  bool IsLookingUp() const override { return isLookingUp; }
  void Close() override { isOpen = false; }

  // The package is recorded before the result is given, so a test that clears `canSend` still sees
  // what the client tried to send. A datagram that can't be unpacked fails the test.
  bool Send(Datagram datagram) override {
    PbReadBuf in(datagram);
    EXPECT_EQ(sent.emplace_back().unpack(in), PbError::PB_NO_ERROR);
    return canSend;
  }

  void Poll(const OnHandleRead& handleRead) override {
    // The queue is emptied before the first datagram is handled, so a handler may add to `waiting`
    // without disturbing the loop; what it adds comes with the next poll.
    for (const Bytes& datagram : std::exchange(waiting, {})) handleRead(datagram);
  }

  bool isOpen = false;
  bool isLookingUp = false;
  bool canSend = true;
  std::vector<CSRelayPkg> sent;
  std::vector<Bytes> waiting;
};

class RelayFixture : public testing::Test {
 protected:
  static constexpr CSRelayRoomInfo kRoom{.RoomID = 7, .RoomSeq = 8};
  static constexpr uint8_t kOwnNumber = 4;

  static Bytes BytesOf(const CSRelayPkg& package) {
    PbWriteBuf out(4096);
    EXPECT_EQ(package.pack(out), PbError::PB_NO_ERROR);
    return {out.getUsedBytes().begin(), out.getUsedBytes().end()};
  }

  // The frames hold no commands. The server's frame number is never below the last frame sent, but
  // may be above it to feign a lag: (1, 1, 20) carries frame 1 and says the relay is at 20.
  static CSRelayPkg Broadcast(uint32_t firstFrame, uint32_t lastFrame, uint32_t svrFrameId = 0) {
    CSRelayPkg package;
    auto& broadcast = package.Select(CSRelayCmd::RELAY_BROADCAST_FRAME_DATA).RelayBroadcastFrameData;
    broadcast.RoomInfo = kRoom;
    broadcast.SvrFrameId = std::max(lastFrame, svrFrameId);
    for (uint32_t id = firstFrame; id <= lastFrame; ++id) broadcast.FrameList.add().FrameID = id;
    return package;
  }

  RelayFixture() { m_driver.time = 100; }

  void Receive(const Bytes& datagram) {
    m_link->waiting.push_back(datagram);
    m_client.LateUpdate();
  }

  void Receive(const CSRelayPkg& package) { Receive(BytesOf(package)); }

  // The client's own role, 1, stands second in the list, so its number 4 has to be found by role
  // and not by position. Role 2 plays as number 3.
  void AnswerLogin(uint32_t ret = 0, CSRelayRoomInfo room = kRoom) {
    CSRelayPkg package;
    package.Select(CSRelayCmd::RELAY_LOGIN_ROOM_RES).RelayLoginRoomRes = {
        .Ret = ret,
        .RoomInfo = room,
        .AllPlayerInfo = {{{.RoleID = 2, .PlayId = 3}, {.RoleID = 1, .PlayId = kOwnNumber}}},
        .SlowMode = 1};
    Receive(package);
  }

  // The server's frame comes first among the parameters, but the client's comes first in the
  // record.
  void AnswerReady(int32_t status, uint32_t serverFrameId = 0, uint32_t clientFrameId = 0, uint32_t ret = 0) {
    CSRelayPkg package;
    package.Select(CSRelayCmd::RELAY_READY_BATTLE_RES).ReadyBattleRes = {ret,           kRoom,         status,
                                                                         clientFrameId, serverFrameId, {}};
    Receive(package);
  }

  bool Connect() { return m_client.Connect({.server = "relay", .room = kRoom, .roleId = 1}, m_frames); }

  void AskToStart() {
    Connect();
    AnswerLogin();
    m_client.SendReadyBattleData(0);
  }

  void EnterBattle(uint32_t serverFrameId = 0) {
    AskToStart();
    AnswerReady(static_cast<int32_t>(RelayRoomStatus::Running), serverFrameId);
    // Login and ready request are forgotten, so tests count packages from the start of the battle.
    m_link->sent.clear();
  }

  // However many seconds pass, this is a single host frame with one update, so a large value acts
  // as one slow frame.
  void Pass(double seconds) {
    m_driver.time += seconds;
    ++m_driver.frameCount;
    m_client.Update();
  }

  // The newest package must be a sync request, and there must be one; neither is checked here.
  const CSRelaySyncFrameDataReq& LastSync() const { return m_link->sent.back().Body.RelaySyncFrameDataReq; }

  TestDriver m_driver;
  RelayFrameDataSet m_frames;
  // The client owns the link and deletes it; this pointer only looks in. It has to be declared
  // before the client, whose initializer reads it.
  ScriptedLink* m_link = new ScriptedLink;
  BattleClient m_client{std::unique_ptr<IRelayLink>(m_link)};
};

}  // namespace BattleCore
