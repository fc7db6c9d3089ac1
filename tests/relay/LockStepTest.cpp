// Two whole clients, with real sockets, fight through the loopback relay on a clock that the test sets.
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/BattleRelayInput.h"
#include "BattleCore/levels/relay/BattleRelayStep.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "GameBase/battle/UdpSocket.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"
#include "Support/BattleCore/GameActors.h"
#include "relay/RelayServer.h"

namespace BattleCore {
namespace {

constexpr int32_t kHostFramesPerSecond = 60;
// A datagram takes 30 to 180 ms. The jitter is far longer than a host frame of about 17 ms, so
// later datagrams overtake earlier ones.
constexpr Relay::LineFaults kBadLine{.lossPercent = 20, .repeatPercent = 10, .delayMs = 30, .jitterMs = 150};

// A player who runs about, stands and strikes as his own dice say.
class Peer {
 public:
  // The role id seeds the dice, so the two peers behave differently, but the dice themselves fall
  // alike in each run.
  Peer(uint64_t roleId, uint16_t port) : m_roleId(roleId), m_whim(static_cast<int32_t>(roleId)) {
    EXPECT_TRUE(client.Connect({.server = "127.0.0.1", .port = port, .room = {1, 1}, .roleId = roleId}, frames));
  }

  // The client takes in what has arrived before the battle moves, the hero's command is given
  // before the step, and the late updates close the frame. Until the battle exists, the client's
  // update is all that runs.
  void RunFrame() {
    client.Update();
    // StartBattle builds the battle anew and then reports ready. The status has to move on after
    // that, or the running battle would be thrown away in the next frame.
    if (client.Status() == BattleClientStatus::StatusConnected) StartBattle();
    if (!battle) return;
    client.TryReReadyFromOffline();
    // The client may be in this state for a short while, so the flag remembers that it was seen at
    // all.
    hasCaughtUp |= client.IsTraceReady();
    Act();
    step.UpdateStep();
    client.LateUpdate();
    input.LateUpdate();
  }

  bool IsDone() const { return battle && battle->Context().IsBattleFinish; }

  // The order of these members matters: input and step keep references to the client and the
  // frames, and the battle is given pointers to input and step. Being declared after them, it is
  // destroyed before them.
  RelayFrameDataSet frames;
  BattleClient client{std::make_unique<TzGame::UdpSocket>()};
  BattleRelayInput input{client, frames};
  BattleRelayStep step{client, frames};
  std::optional<TestBattle> battle;
  bool hasCaughtUp = false;

 private:
  void StartBattle() {
    TestBattleOptions options{.gameRules = true, .input = &input, .step = &step};
    options.start.LevelType = LevelLogicType::PVPLevelType;
    options.start.m_levelID = options.start.m_mapID = 1;
    options.start.m_needRecordInputSet = true;
    // Both clients create both heroes in the same order and with the same values, whichever role
    // is their own. Any difference here would make the snapshots differ at the end.
    for (const uint64_t roleId : {1, 2}) {
      PlayerCreateParam& role = options.start.m_playerCreateParam.emplace_back(NewHero());
      role.roleId = roleId;
      role.MP = 100;
      role.m_baseAttrData.Damage = 150;
    }
    battle.emplace(options);
    client.SendReadyBattleData(0);
  }

  void Act() {
    // At 60 frames a second this lets the hero act about twice a second. If he does not run, the
    // move command stops him first, and then he strikes.
    if (m_whim.Next(0, kHostFramesPerSecond / 2) != 0) return;
    ActorEntity* hero = battle->Actors().FindPlayerEntityByRoleId(m_roleId);
    const bool runs = m_whim.Next(0, 3) == 0;
    input.SetInputMoveCmd(hero, runs, m_whim.Next(0, 36'000));
    if (!runs) input.SendSkillCmd(hero, m_whim.Next(1002, 1006));
  }

  const uint64_t m_roleId;
  TSRandom m_whim;
};

void PrepareArena(TestDriver& driver) {
  driver.UseSampleMap();
  driver.tables.PutJson<LevelBaseConfig>(R"([{"LevelID": 1, "TimeLimit": 60}])");
  driver.tables.PutJson<PvpParamConfig>(R"([{"PvpFuncID": 12, "FuncVal": 99}])");
  driver.tables.PutJson<PvpBornPosConfig>(R"([{"PosId": 1, "PosX": 4, "PosY": 8}, {"PosId": 2, "PosX": 6, "PosY": 12},
                                              {"PosId": 3, "PosX": 5, "PosY": 16}])");
}

// The time is worked out from the frame count and not added up, so no rounding gathers: frame 300
// is exactly second 5.
void StartFrame(TestDriver& driver) { driver.time = static_cast<double>(++driver.frameCount) / kHostFramesPerSecond; }

TEST(LockStep, WhoStallsForSomeSecondsCatchesUpWithoutGettingReadyAgain) {
  TestDriver driver;
  PrepareArena(driver);
  Relay::RelayServer relay({});
  Peer steady(1, relay.Port());
  Peer stalling(2, relay.Port());
  while (driver.time < 15) {
    StartFrame(driver);
    relay.Step(driver.time);
    steady.RunFrame();
    // The second peer misses about 300 host frames, while the relay and the first peer go on. From
    // second 5 he must be ready in each frame, so catching up may not cost him that state.
    if (driver.time < 5 || driver.time > 10) stalling.RunFrame();
    ASSERT_TRUE(driver.time < 5 || stalling.client.IsReady());
  }
  EXPECT_NEAR(stalling.step.CurrFrameId(), steady.step.CurrFrameId(), 15);
}

TEST(LockStep, TwoClientsEndWithEqualSnapshotsDespiteABadLineAndAnOutage) {
  TestDriver driver;
  PrepareArena(driver);
  Relay::RelayServer relay({.faults = kBadLine});
  Peer first(1, relay.Port());
  Peer second(2, relay.Port());

  constexpr int32_t kOutageStart = 20 * kHostFramesPerSecond;
  constexpr int32_t kOutageEnd = 26 * kHostFramesPerSecond;
  while (driver.time < 90 && !(first.IsDone() && second.IsDone())) {
    StartFrame(driver);
    // The outage is set by frame count, so each switch happens once: all datagrams are lost from
    // frame 1200 to frame 1560, six seconds.
    if (driver.frameCount == kOutageStart) relay.SetFaults({.lossPercent = 100});
    if (driver.frameCount == kOutageEnd) relay.SetFaults(kBadLine);
    relay.Step(driver.time);
    first.RunFrame();
    second.RunFrame();
  }

  // The loop also ends after 90 seconds, so a battle that hangs fails here and does not run on for
  // ever.
  ASSERT_TRUE(first.IsDone() && second.IsDone());
  EXPECT_TRUE(first.hasCaughtUp && second.hasCaughtUp);
  EXPECT_FALSE(first.battle->Context().IsFaulted());
  const BattleRuntimeCheckSnap& snapshot = first.battle->Core().GetCurrSnap();
  EXPECT_TRUE(snapshot == second.battle->Core().GetCurrSnap());
  EXPECT_TRUE(first.battle->Core().InputSet().Compare(second.battle->Core().InputSet()));
  for (const size_t player : {0, 1}) {
    const BattlePlayRuntimeData& record = snapshot.m_playerData[player];
    // Two battles in which nothing happened would be equal as well, so both players must have made
    // a kill and sent commands.
    EXPECT_GT(record.m_pvpExtraData.KillCnt, 0);
    EXPECT_GT(first.battle->Core().InputSet().OtherCmdCount(record.m_actorID), 0u);
  }
}

TEST(UdpSocket, TakesAllThatTheRelaySentHoweverLargeAndNothingFromAStranger) {
  const Engine::IpAddress loopback = *Engine::IpAddress::Parse("127.0.0.1");
  Engine::UdpPort relay;
  Engine::UdpPort stranger;
  ASSERT_FALSE(relay.Open(loopback.family, 0) || stranger.Open(loopback.family, 0));
  TzGame::UdpSocket socket;
  Bytes buffer(1);
  EXPECT_FALSE(socket.Send(buffer));
  ASSERT_TRUE(socket.Open("127.0.0.1", relay.LocalPort()) && socket.Send(buffer));
  Engine::IpEndPoint client;
  // The relay learns the client's address from this first datagram, as the client's port is not
  // known beforehand.
  ASSERT_EQ(relay.Receive(buffer, client).count, 1u);

  stranger.SendTo(client, Bytes(5));
  for (const size_t size : {3, 0, 40'000, 7, 9}) relay.SendTo(client, Bytes(size));
  std::vector<size_t> sizes;
  socket.Poll([&](IRelayLink::Datagram datagram) {
    sizes.push_back(datagram.size());
    if (datagram.size() == 7) socket.Close();
  });
  // The stranger's 5 bytes were sent first and must not show up. The empty datagram is passed
  // over, 40,000 bytes arrive in one piece, and the 9 never come, because the handler closes the
  // socket at 7, in the middle of Poll.
  EXPECT_EQ(sizes, (std::vector<size_t>{3, 40'000, 7}));
}

TEST(FaultyLine, LosesRepeatsDelaysAndReorders) {
  Relay::FaultyLine line(/*seed=*/1);
  for (uint8_t number = 0; number < 200; ++number) line.Put({{}, {number}}, kBadLine, /*now=*/0);
  EXPECT_FALSE(line.TakeArrived(0.029));
  std::vector<uint8_t> arrived;
  while (const auto datagram = line.TakeArrived(0.18)) arrived.push_back(datagram->bytes.front());
  const size_t distinct = std::set(arrived.begin(), arrived.end()).size();
  // Of 200 datagrams 20% are lost, which leaves about 160, and a tenth of these come twice, about
  // 16. By 0.18 s even the longest delay, 30 + 150 ms, is over, while at 0.029 s nothing could
  // have arrived.
  EXPECT_NEAR(distinct, 160, 20);
  EXPECT_NEAR(arrived.size() - distinct, 16, 10);
  EXPECT_FALSE(std::is_sorted(arrived.begin(), arrived.end()));
}

}  // namespace
}  // namespace BattleCore
