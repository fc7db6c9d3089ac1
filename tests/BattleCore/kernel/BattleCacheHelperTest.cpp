/*
 * Checks which models, templates, sounds and buffs are gathered from the monsters of a map and
 * from a weapon. Small tables with repeats and gaps go into the driver, several collecting calls
 * fill one result, and its lists are compared in the order of discovery.
 */
#include "BattleCore/kernel/start/BattleCacheHelper.h"

#include <gmock/gmock.h>

#include "GameProto/BattleCore/EquipConfig.h"
#include "GameProto/BattleCore/MapConfig.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "GameProto/BattleCore/WeaponConfig.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestDriver.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

TEST(BattleCacheHelperTest, CollectsWhatTheMonstersAndTheWeaponShowOnceEach) {
  BattleLog log;
  TestDriver driver;
  driver.tables.PutJson<MapConfig>(R"([{"MapID": 3, "LevelCfgPath": "Yard"}])");
  // Monster 2 comes first, so its model 12 precedes 11; its second entry adds nothing.
  driver.levels["Yard"].m_Monsters = {{2, {}, 1}, {1, {}, 1}, {2, {}, 2}};
  driver.tables.PutJson<MonsterCfg>(R"([{"MonsterID": 1, "ModelID": 11, "Skills": [50, 99]},
                                        {"MonsterID": 2, "ModelID": 12, "Skills": [50]}])");
  driver.tables.PutJson<SkillBaseConfg>(R"([{"SkillID": 50, "SkillDispID": 500, "BuffID": [7, -1]},
                                            {"SkillID": 60, "BuffID": [9]}])");
  driver.tables.PutJson<EquipConfig>(R"([{"ItemID": 4, "WeaponType": 1, "EquipModelID": 987}])");
  driver.tables.PutJson<WeaponConfig>(R"([{"WeaponType": 1, "AttackSkillID": 60}])");
  // Dust is named twice but listed once, and ahead of Dart, as effects are gathered before
  // bullets. Buff 66 is left out because its source type refers to the skill's own table row.
  driver.PutSkillDisp(500, R"({
      "m_allElemBullet": [{"m_bulletData": {"m_bulletEffect3": {"m_templatePath": "Dart"}}}],
      "m_allElemEffect": [{"m_effectInfo": {"m_templatePath": "Dust"}, "m_effectInfo5": {"m_templatePath": "Dust"}}],
      "m_allElemSound": [{"m_audioConfig": {"m_soundResId": 30}}],
      "m_allElemBuff": [{"m_buffId": 8}, {"m_buffId": 66, "m_buffIdSourceType": "FromSkillConfig"}]})");

  BattleCacheMetaData found;
  BattleCacheHelper collector(found);
  collector.CollectMonsterMeta(3);
  // There is no map 404, and the call adds nothing.
  collector.CollectMonsterMeta(404);
  collector.CollectPlayerWeaponMeta(4);
  EXPECT_THAT(found.m_modelIdList, ElementsAre(12, 11));
  EXPECT_THAT(found.m_templateList, ElementsAre("Dust", "Dart"));
  EXPECT_THAT(found.m_soundList, ElementsAre(30));
  // 7 comes from the row of skill 50, where -1 is skipped, 8 from its display data, and 9 from
  // skill 60, reached through weapon type 1.
  EXPECT_THAT(found.m_buffList, ElementsAre(7, 8, 9));
  EXPECT_TRUE(log.Has("invalid skil config: 99"));
}

}  // namespace
}  // namespace BattleCore
