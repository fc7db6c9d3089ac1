#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"
#include "BattleCore/kernel/config/BootyCfgMgr.h"
#include "BattleCore/kernel/config/BuffConfigMgr.h"
#include "BattleCore/kernel/config/GuardBlitzConfigMgr.h"
#include "BattleCore/kernel/config/HellLevelCfgMgr.h"
#include "BattleCore/kernel/config/ItemConfigMgr.h"
#include "BattleCore/kernel/config/LevelCfgMgr.h"
#include "BattleCore/kernel/config/MiJingConfigMgr.h"
#include "BattleCore/kernel/config/ModelConfigMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/config/PetCfgMgr.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/kernel/config/SummonConfigMgr.h"
#include "BattleCore/kernel/config/XianYuanConfigMgr.h"
#include "GameProto/BattleCore/FuncParamConfig.h"
#include "QorProtoBase/GameError.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestDriver.h"

namespace BattleCore {
namespace {

class BattleConfig : public testing::Test {
 protected:
  TestDriver driver;
  TestTables& tables = driver.tables;
};

TEST_F(BattleConfig, ALaterParameterWinsAndWholeOnesRoundDown) {
  tables.PutJson<FuncParamConfig>(R"([{"FuncID": 97, "FuncVal": 4}, {"FuncID": 97, "FuncVal": -0.5}])");
  EXPECT_EQ(ParamConfigMgr::Instance().GetIntParam(FuncIdDef::FlockStatusDistScale), -1);
  EXPECT_EQ(ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::CheckWallDist), 0);
}

TEST_F(BattleConfig, ABrokenRowIsLoggedWithoutThrowingAndLeavesItsTableEmpty) {
  tables.PutJson<MapConfig>(R"([{"MapID": 1}])");
  Bytes file = tables.File(TableFamily::Battle, MapConfig::kName);
  constexpr size_t kPathLengthPlace = ResFileHead::kSize + sizeof(MapConfig::MapID);
  std::fill_n(file.begin() + kPathLengthPlace, sizeof(uint32_t), 0);  // even an empty text counts its closing zero
  tables.PutFile<MapConfig>(file);
  const BattleLog log;
  EXPECT_EQ(LevelCfgMgr::Instance().GetMapCfg(1), nullptr);
  EXPECT_TRUE(log.Has("解析资源容器失败: MapConfig, 类型:MapConfig, Ret:PB_ERR_STR_LEN_TOO_SMALL"));
}

TEST_F(BattleConfig, OnlyTheMissesThatAreMistakesAreLogged) {
  driver.colliders["Level_12"] = std::nullopt;
  const std::pair<std::function<bool()>, std::string> cases[] = {
      {[] { return !ModelConfigMgr::Instance().GetModelConfig(0); }, ""},
      {[] { return !ModelConfigMgr::Instance().GetModelConfig(777); }, "get model config failed, id 777"},
      {[] { return !PetCfgMgr::Instance().GetPetCfg(777); }, ""},
      {[] { return !ItemConfigMgr::Instance().GetGoodsConfig(-1); }, ""},
      {[] { return !ItemConfigMgr::Instance().GetWeaponConfig(WeaponType::WeaponNone); },
       "WeaponConfig failed, key: 0!"},
      {[] { return BootyCfgMgr::Instance().GetBootyConfigByBootyID(-7).empty(); },
       "get config BattleCore.BootyConfig fail id -7!"},
      {[] { return !MiJingConfigMgr::Instance().CheckIsBoss(0); }, ""},
      {[] { return !PvpConfigMgr::Instance().GetPvpDieBuffCfg(777); }, ""},
      {[] { return !XianYuanConfigMgr::Instance().GetXianYuanRankConfig(777, 2); }, ""},
      {[] { return !HellLevelCfgMgr::Instance().GetMonsterWuXingAddAttrConfig(7, 2); }, "key: 30064771074!"},
      {[] { return !GuardBlitzConfigMgr::Instance().GetGuardBlitzLevelUpCfg(9, 8); }, "key1: 9, key2: 8!"},
      {[] { return !LevelCfgMgr::Instance().GetMapCfg(777); }, "MapConfig failed, key: 777!"},
      {[] { return SummonConfigMgr::Instance().GetSummonSpeed(777) == 1; }, "SummonBaseConfig failed, key: 777!"},
      {[] { return !BattleLevelConfigMgr::Instance().LoadLevelCollider(12, false); },
       "read collider path failed: Level_12"},
  };
  for (const auto& [misses, message] : cases) {
    const BattleLog log;
    EXPECT_TRUE(misses()) << message;
    EXPECT_TRUE(message.empty() ? !log.Has("ERROR") : log.Has(message)) << message << " / " << log.Text();
  }
}

TEST_F(BattleConfig, ABuffsStackLevelsEndAtTheFirstGap) {
  tables.PutJson<BuffConfig>(R"([{"BuffID": 5}])");
  tables.PutJson<BuffAttrConfig>(
      R"([{"BuffID": 5, "StackNum": 4}, {"BuffID": 5, "StackNum": 2}, {"BuffID": 5, "StackNum": 1}])");
  tables.PutJson<BuffStateForbidRule>(
      R"([{"StateID": 0}, {"StateID": 18}, {"StateID": 18, "MoveForbid": 1}, {"StateID": 19}])");
  const BattleLog log;
  const BuffConfigMgr& buffs = BuffConfigMgr::Instance();

  for (const auto& [stack, level] : {std::pair{0, 1}, {1, 1}, {2, 2}, {4, 2}}) {
    EXPECT_EQ(buffs.GetBuffConfig(5)->FindAttr(stack)->StackNum, level) << stack;
  }
  EXPECT_EQ(buffs.GetBuffForbidRule(18)->MoveForbid, 1);
  for (const int32_t state : {-1, 0, 1, 19}) EXPECT_EQ(buffs.GetBuffForbidRule(state), nullptr) << state;
  EXPECT_TRUE(log.Has("Invalid BuffStateId[0]") && log.Has("Invalid BuffStateId[19]"));
}

TEST_F(BattleConfig, ABuffWithoutAFirstLevelIsFatalAndEndsTheTable) {
  tables.PutJson<BuffConfig>(R"([{"BuffID": 1}, {"BuffID": 2}, {"BuffID": 3}])");
  tables.PutJson<BuffAttrConfig>(R"([{"BuffID": 1, "StackNum": 1}, {"BuffID": 3, "StackNum": 1}])");
  {
    const BattleLog log;
    EXPECT_THROW(BuffConfigMgr::Instance(), GameError);
    EXPECT_TRUE(log.Has("Inalid buff config, no attr config, BuffID[2]"));
  }
  // With the logger off nothing throws, and the second attempt keeps what came before the fault.
  EXPECT_NE(BuffConfigMgr::Instance().GetBuffConfig(1), nullptr);
  EXPECT_EQ(BuffConfigMgr::Instance().GetBuffConfig(3), nullptr);
}

TEST_F(BattleConfig, ARepeatedBuffEndsTheTable) {
  tables.PutJson<BuffConfig>(R"([{"BuffID": 1}, {"BuffID": 1}])");
  tables.PutJson<BuffAttrConfig>(R"([{"BuffID": 1, "StackNum": 1}])");
  const BattleLog log;
  EXPECT_NE(BuffConfigMgr::Instance().GetBuffConfig(1), nullptr);
  EXPECT_TRUE(log.Has("two buffs with the id 1"));
}

TEST_F(BattleConfig, ASecretRealmLibraryIsSearchedWhole) {
  tables.PutJson<MiJingMonsterConfig>(R"([{"WaveID": 1, "MonsterLibraryID": 4, "IsBoss": 1}])");
  tables.PutJson<MiJingMonsterLibraryConfig>(R"([
      {"MonsterLibraryID": 4, "MonsterID": 7, "MonsterType": 1, "RefreshNum": 2},
      {"MonsterLibraryID": 5, "MonsterID": 8, "MonsterType": 2, "RefreshNum": 9},
      {"MonsterLibraryID": 4, "MonsterID": 7, "MonsterType": 2, "RefreshNum": 3}])");
  const MiJingConfigMgr& realm = MiJingConfigMgr::Instance();
  EXPECT_TRUE(realm.CheckIsBoss(1));
  EXPECT_TRUE(realm.CheckIsElite(1, 7));
  EXPECT_FALSE(realm.CheckIsElite(1, 8));
  EXPECT_EQ(realm.GetMiJingMonsterLibraryCfg(4, 7)->MonsterType, 1);
  EXPECT_EQ(realm.GetMaxRefreshNum(4), 5u);
}

TEST_F(BattleConfig, ASummonsAiIsLookedUpWithinItsFourSlots) {
  tables.PutJson<SummonBaseConfig>(R"([{"SummonID": 1, "ModelID": 9, "SummonAI": [11, 12, 13, 14]}])");
  for (const auto& [index, ai] : {std::pair{-1, 0u}, {0, 11u}, {3, 14u}, {4, 0u}}) {
    EXPECT_EQ(SummonConfigMgr::Instance().GetSummonAI(1, index), ai) << index;
  }
}

}  // namespace
}  // namespace BattleCore
