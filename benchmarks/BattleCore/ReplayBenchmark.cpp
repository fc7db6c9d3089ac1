// The time to read and replay the record of three minutes on the sample map, in which a hero who runs, stands and
// strikes meets twenty monsters. Nobody has few enough HP to die.
#include <benchmark/benchmark.h>

#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "BattleCore/levels/input/BattleSimulateInput.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

// Plays a battle once with live commands, keeps them as bytes, and then times battles that take
// their commands from those bytes. Both kinds are built by CrowdedStage and differ only in the
// input they are given. The level that LayOutCrowd changes must be in place before either is
// built. The snapshot at the end of the first play is what each replay is compared with.
constexpr int32_t kSeconds = 180;
constexpr int32_t kTicksPerSecond = 30;

void LayOutCrowd(TestDriver& driver) {
  driver.UseSampleMap();
  driver.tables.PutJson<LevelBaseConfig>(R"([{"LevelID": 1, "HpAddRate": 1000}])");
  std::vector<MonsterData>& monsters = driver.levels.begin()->second.m_Monsters;
  monsters.clear();
  // Ten columns with one monster in row 17 and one in row 19 make the twenty, all in wave 1.
  for (int32_t column = 1; column <= 10; ++column) {
    monsters.push_back({.m_Id = 1, .m_Position = {column, 17}, .m_Wave = 1});
    monsters.push_back({.m_Id = 2, .m_Position = {column, 19}, .m_Wave = 1});
  }
}

// The options keep the input's address, so the input must outlive the battle that is built with
// them.
TestBattleOptions CrowdedStage(BattleInput& input) {
  TestBattleOptions options{.gameRules = true, .input = &input};
  options.start.m_levelID = options.start.m_mapID = 1;
  options.start.m_needRecordInputSet = true;
  PlayerCreateParam& hero = options.start.m_playerCreateParam.emplace_back(NewHero());
  hero.HP = hero.m_baseAttrData.MaxHP = 10'000'000;
  return options;
}

BattleRuntimeCheckSnap PlayAndRecord(PbWriteBuf& record) {
  BattleRuntimeInput input;
  TestBattle battle(CrowdedStage(input));
  TSRandom whim(1);
  for (int32_t second = 0; second < kSeconds; ++second) {
    // The flag is true in even seconds and false in odd ones, so a command holds for 30 ticks. The
    // fixed seed of whim gives the same numbers in every run.
    input.SetInputMoveCmd(battle.Actors().GetPlayerEntityList().front(), second % 2 == 0, whim.Next(0, 36'000));
    battle.Tick(kTicksPerSecond);
  }
  int32_t moveTicks = 0;
  battle.Core().InputSet().ToSerilizeData(record, moveTicks);
  return battle.Core().GetCurrSnap();
}

void ReplayThreeMinutes(benchmark::State& state) {
  TestDriver driver;
  LayOutCrowd(driver);
  PbWriteBuf bytes(204'800);
  const BattleRuntimeCheckSnap played = PlayAndRecord(bytes);

  for (auto _ : state) {
    InputCmdDataSet record;
    PbReadBuf in(bytes.getUsedBytes());
    record.FromSerilizeData(in);
    BattleSimulateInput input;
    input.BindRelayData(record);
    TestBattle battle(CrowdedStage(input));
    // 180 * 30 = 5400 ticks, as many as PlayAndRecord ran. With another count the two snapshots
    // would show different moments.
    battle.Tick(kSeconds * kTicksPerSecond);
    if (battle.Core().GetCurrSnap() != played) state.SkipWithError("the replay ended differently");
  }
  state.counters["monsters"] = played.m_monsterCount;
  state.counters["record bytes"] = static_cast<double>(bytes.getUsedSize());
}

BENCHMARK(ReplayThreeMinutes)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
}  // namespace BattleCore
