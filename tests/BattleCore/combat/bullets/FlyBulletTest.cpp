/*
 * Shoots bullets described in JSON through a real caster and checks whom they hit, for how much,
 * and when they vanish. BulletSkill wraps the fields of a flight into a skill, and SkillFixture
 * supplies the caster, enemies, walls and clock. Kinds of bullet that differ in their hits are
 * rows of one table run by a parameterized test; flight paths, random draws and time limits have
 * tests of their own.
 */
#include "BattleCore/combat/bullets/FlyBullet.h"

#include "BattleCore/combat/SkillFixture.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/battle/BattleContextGlobalAttr.h"
#include "BattleCore/kernel/config/ItemConfigMgr.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The bullet flies along z at 8 units a second.
std::string BulletSkill(std::string_view flight, std::string_view otherFields = "") {
  // Text in otherFields lands right before m_bulletData, so it must end with a comma. The effect
  // listens for scene hits, which is what makes them arrive at OnHitScene.
  return Format(R"("m_allElemBullet": [{{"m_triggleStart": {{"m_eventType": 1}}, {1}
                                         "m_bulletData": {{"m_initMoveSpeed": 8, {0}}}}}],
                   "m_allElemEffect": [{{"m_triggerType": 1, "m_triggleRepeat": {{"m_eventType": "HitSceneEvent"}}}}])",
                flight, otherFields);
}

// Positions are x and z with the caster at the origin. The expected hits are compared in order, so
// a row also fixes the sequence.
struct HitCase {
  const char* name;
  const char* flight;
  std::vector<TSVector2> enemies;
  // In order: the enemy's index and the damage, of which a plain hit deals 100.
  std::vector<std::pair<int, int32_t>> hits;
  // Without a value there is no wall.
  std::optional<FP> wallAt = {};
  int sceneHits = 0;
  const char* otherFields = "";
};

void PrintTo(const HitCase& test, std::ostream* out) { *out << test.name; }

// Piercing and bouncing bullets weaken with each hit, 100, 50, 25 and then 12.5 cut to 12; three
// reflections after the first hit make four hits. The wall bounce covers 4 out and 7 back to z =
// -3, within its range of 12. The stopped bullet strikes at 0.25, 1 and 1.75 seconds, and the next
// at 2.5 would come after its end.
const HitCase kHitCases[] = {
    {"APlainBulletEndsAtTheFirstEnemy", R"("m_shootRange": 9)", {{0, 6}, {0, 3}}, {{1, 100}}},
    {"AnEnemyBeyondTheRangeIsSafe", R"("m_shootRange": 2)", {{0, 3}}, {}},
    {"ALineMissesWhoStandsBesideIt", R"("m_shootRange": 9)", {{1, 3}}, {}},
    {"ASphereGrazesHim",
     R"("m_shootRange": 9)",
     {{1, 3}},
     {{0, 100}},
     {},
     0,
     R"("m_bulletTestParam": {"m_type": "SphereRay", "m_radius": 0.75},)"},
    {"AMaskWithoutActorsPassesThem",
     R"("m_shootRange": 9)",
     {{0, 3}},
     {},
     {},
     0,
     R"("m_layerMask": {"m_maskActor": false},)"},
    {"APiercingBulletHitsEachOnceAndWeakens",
     R"("m_shootRange": 9, "m_hitActorType": "HitThrough", "m_hitActorDamageRatio": 0.5)",
     {{0, 2}, {0, 4}, {0, 6}},
     {{0, 100}, {1, 50}, {2, 25}}},
    {"ABouncePrefersFreshEnemiesThenReturnsToOldOnes",
     R"("m_hitActorType": "HitReflect", "m_reflectEnemyCount": 3, "m_hitActorDamageRatio": 0.5)",
     {{0, 3}, {2, 3}, {7, 3}},
     {{0, 100}, {1, 50}, {2, 25}, {1, 12}}},
    {"ABounceNeedsAnEnemyInReach",
     R"("m_hitActorType": "HitReflect", "m_reflectEnemyCount": 3, "m_reflectEnemyDistance": 2)",
     {{0, 3}, {3, 3}},
     {{0, 100}}},
    {"AWallEndsTheBulletWithASceneHit", R"("m_shootRange": 9)", {{0, 6}}, {}, 4, 1},
    {"AWallBounceWeakensAndIsNoSceneHit",
     R"("m_shootRange": 12, "m_sceneReflectCount": 1, "m_hitSceneDamageRatio": 0.5)",
     {{0, -3}},
     {{0, 50}},
     4,
     0},
    {"AWallProtectsFromABulletBornBehindIt", R"("m_position": {"m_posOffset": [0, 0, 3]})", {{0, 3}}, {}, 1, 1},
    {"AnEnemyBetweenCasterAndMuzzleIsHit",
     R"("m_shootRange": 1, "m_position": {"m_posOffset": [0, 0, 4]})",
     {{0, 2}},
     {{0, 100}}},
    {"TheEndOfTheRangeMayCountAsASceneHit",
     R"("m_shootRange": 2, "m_outRangeAction": "ActionHitScene")",
     {},
     {},
     {},
     1},
    {"AReturningBulletHitsAgain",
     R"("m_shootRange": 7, "m_flyBack": true, "m_hitActorType": "HitThrough")",
     {{0, 2}, {0, 4}},
     {{0, 100}, {1, 100}, {1, 100}, {0, 100}}},
    {"AHomingBulletCurvesToItsTarget",
     R"("m_shootRange": 20, "m_lockTarget": true, "m_lockTargetDegreeSpeed": 180)",
     {{6, 4}},
     {{0, 100}}},
    {"AStoppedBulletsAreaStrikesUntilItsTimeIsUp",
     R"("m_shootRange": 2, "m_stopDurTime": 2)",
     {{2, 2}},
     {{0, 100}, {0, 100}, {0, 100}},
     {},
     0,
     R"("m_bulletTestParam": {"m_hasShootPoint": true,
                              "m_shootFireCount": {"m_fireCount": 0, "m_delayStart": 0.25, "m_fireInterval": 0.75}},)"},
};

class FlyBulletHits : public SkillFixture, public testing::WithParamInterface<HitCase> {};

TEST_P(FlyBulletHits, AreThoseOfItsKind) {
  const HitCase& test = GetParam();
  ActiveSkill(1, BulletSkill(test.flight, test.otherFields));
  if (test.wallAt) WallAt(*test.wallAt);
  for (const TSVector2& position : test.enemies) Enemy(position.x, position.y);
  int sceneHits = 0;
  // Counts scene hits where the visual side would be told of them. It is set before the cast,
  // since a bullet can end very early.
  Caster().RepeatTriggerMgr().VisualInter.OnHitScene = [&](uint32_t, uint32_t, const auto&) { ++sceneHits; };

  // The first enemy is the target, which is what a homing bullet steers for; a case without
  // enemies casts at nobody.
  Cast(1, test.enemies.empty() ? nullptr : Enemies().front());
  // Ample time: at 8 units a second even the longest range in the table, 20, takes 2.5 seconds.
  RunUntil(5);
  EXPECT_EQ(EnemyHits(), test.hits);
  EXPECT_EQ(sceneHits, test.sceneHits);
  // Every case has to end with its bullet gone, whatever it hit.
  EXPECT_THAT(Bullets(), IsEmpty());
  EXPECT_THAT(Problems(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Bullets, FlyBulletHits, testing::ValuesIn(kHitCases));

class FlyBullets : public SkillFixture {};

TEST_F(FlyBullets, AnArcComesDownAtItsDestination) {
  ActiveSkill(1, BulletSkill(R"("m_hasGravity": true, "m_gravity": 20)", R"("m_layerMask": {"m_maskActor": false},)"));
  std::optional<TSVector> landing;
  Caster().RepeatTriggerMgr().VisualInter.OnHitScene = [&](uint32_t, uint32_t, const auto& hit) {
    landing = hit.hitPos;
  };
  Caster().PlaySkillToDestPosition(1, {0, 0, 8});
  RunUntil(0.5_fp);
  // At 8 a second the way to z = 8 takes one second, so after half of it the bullet is above z =
  // 4.
  EXPECT_THAT(Bullets().at(0)->transform.Position(), IsNear(TSVector(0, 3, 4), 0.25_fp));
  RunUntil(2);
  // A bullet that never came down would leave the optional empty, and value() would throw and fail
  // the test.
  EXPECT_THAT(landing.value(), IsNear(TSVector(0, 0, 8), 0.5_fp));
}

TEST_F(FlyBullets, ADriftDrawsItsAngleAndItsNextTimeAndEndsWithTheBullet) {
  ActiveSkill(1, BulletSkill(R"("m_shootRange": 6, "m_flyBulletMoveMode": {
    "m_flyBulletMoveType": "MoveRandomChangeDir", "m_minDegree": 10, "m_maxDegree": 12, "m_selectMinTime": 0.4, "m_selectMaxTime": 0.5})"));
  Cast(1);
  // One draw at the start; the change of direction after 0.4 to 0.5 seconds takes two more, for
  // the angle and for the next time.
  EXPECT_EQ(Draws(), 1u);
  RunUntil(0.625_fp);
  EXPECT_EQ(Draws(), 3u);
  EXPECT_GT(Bullets().at(0)->transform.Position().x, FP::EN1);
  RunUntil(5);
  // The next change could come at 0.4 + 0.4 = 0.8 seconds at the earliest, but the range of 6 is
  // used up after 6 / 8 = 0.75.
  EXPECT_EQ(Draws(), 3u);
}

TEST_F(FlyBullets, ADelayedBulletWaitsAndNoneFliesForEver) {
  ActiveSkill(1, BulletSkill(R"("m_delayMove": 1)"));
  Cast(1);
  Tick(kTicksPerSecond - 1);
  EXPECT_EQ(Bullets().at(0)->transform.Position().z, 0);
  // No range is set, so time alone ends this bullet: 1 second of waiting and 20 more, then the
  // next tick removes it and logs it.
  RunUntil(21);
  EXPECT_EQ(Bullets().size(), 1u);
  Tick();
  EXPECT_THAT(Bullets(), IsEmpty());
  EXPECT_TRUE(Logged("bullet is fly too long, SKillID[1]"));
}

TEST_F(FlyBullets, TheBattleSlowsOnlyTheBulletsThatAreAimedAtThePlayers) {
  ActiveSkill(1, BulletSkill(R"("m_shootRange": 0)"));
  Cast(1);
  Enemy(5, 0)->Caster->PlaySkill(1);
  // A slowdown of 0.5 leaves 8 * 0.5 = 4 and one of 1 stops the bullet. Beyond 1 it creeps on at a
  // hundredth, 0.08, instead of flying backwards, and a negative one does not speed it up.
  const std::pair<FP, FP> slowDownAndSpeed[] = {{0.5_fp, 4}, {1, 0}, {1.5_fp, 0.08_fp}, {-1, 8}};
  for (const auto& [slowDown, speed] : slowDownAndSpeed) {
    const FP ownStart = Bullets()[0]->transform.Position().z;
    const FP enemyStart = Bullets()[1]->transform.Position().z;
    // Lasts a little longer than the second measured below, so it cannot run out within it.
    Context().globalAttr->AddAttrData(BattleContextAttrType::ContextAttrBulletSpeed, slowDown, 1 + FP::EN3);
    Tick(kTicksPerSecond);
    EXPECT_THAT(Bullets()[0]->transform.Position().z - ownStart, IsNear(FP(8)));
    EXPECT_THAT(Bullets()[1]->transform.Position().z - enemyStart, IsNear(speed));
  }
}

TEST_F(FlyBullets, ARicochetStartsAtItsTargetWithoutHittingItAgain) {
  // The first bullet's hit fires the second, which starts at the enemy just struck and turns to
  // the nearest other one. Its ratio already applies to its first hit, 100 * 0.5 = 50.
  ActiveSkill(1, R"("m_allElemBullet": [
    {"m_triggleStart": {"m_eventType": 1}},
    {"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent"}, "m_impactData": {"m_shootId": 1},
     "m_bulletData": {"m_hitActorDamageRatio": 0.5, "m_position": {"m_type": "FromTarget", "m_fireDir": "FireAsNearEnemy"}}}])");
  Enemy(0, 3);
  Enemy(-4, 3);
  Cast(1);
  RunUntil(2);
  EXPECT_THAT(EnemyHits(), ElementsAre(std::pair(0, 100), std::pair(1, 50)));
}

TEST_F(FlyBullets, InPvpAPlayersWeaponLimitsTheirTime) {
  ActiveSkill(1, BulletSkill(R"("m_shootRange": 0)"));
  driver.tables.PutJson<EquipConfig>(R"([{"ItemID": 5, "WeaponType": 1}])");
  driver.tables.PutJson<WeaponConfig>(R"([{"WeaponType": 1, "PvpBulletDisappearTime": 1}])");
  // The weapon leads from item 5 to weapon type 1 and its limit of 1 second. It is set before the
  // cast, together with the PvP flag.
  heroSpec.player.emplace().weaponID = 5;
  Context().IsPvpBattle = true;
  Cast(1);
  RunUntil(1);
  // The bullet lives through the full second and goes with the tick after it.
  EXPECT_EQ(Bullets().size(), 1u);
  Tick();
  EXPECT_THAT(Bullets(), IsEmpty());
}

}  // namespace
}  // namespace BattleCore
