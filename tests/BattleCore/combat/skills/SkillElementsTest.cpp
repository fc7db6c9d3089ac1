// The elements of a cast, each through a real cast.
#include "BattleCore/combat/SkillFixture.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "Support/BattleCore/BattleSpies.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class SkillElements : public SkillFixture {
 protected:
  // One element that runs from the cast's start for that long.
  void SkillWith(uint32_t skillId, std::string_view list, std::string_view fields, std::string_view seconds = "1",
                 std::string_view otherLists = "") {
    // Puts the JSON together from pieces: the element starts at 0, stops at the given second, and
    // takes the caller's fields as they are. The comma before the other lists is written only when
    // there are some, as an empty tail would otherwise break the text.
    ActiveSkill(skillId, "\"" + std::string(list) + R"(": [{"m_triggleStart": {"m_eventType": 1},
      "m_triggleStop": {"m_eventType": 1, "m_eventTime": )" +
                             std::string(seconds) + "}, " + std::string(fields) + "}]" +
                             (otherLists.empty() ? "" : ", ") + std::string(otherLists));
  }

  // Bullets that stand still where and when that event occurred.
  static std::string MarkersOn(std::string_view trigger, std::string_view position = "{}") {
    // These bullets are set off by an event instead of a time, once for each occurrence, so their
    // number tells how often the event came, and their places tell where.
    return R"("m_allElemBullet": [{"m_triggerType": 1, "m_impactData": {"m_shootId": 99}, "m_triggleRepeat": )" +
           std::string(trigger) + R"(, "m_bulletData": {"m_delayMove": 99, "m_position": )" + std::string(position) +
           "}}]";
  }
};

// Three degrees of 15 spread evenly round the front as -15, 0 and 15, and three parallel bullets
// at distance 1 stand at -1, 0 and 1. A count of 0 still fires one bullet, except when there is an
// offset, where none is fired.
TEST_F(SkillElements, AVolleySpreadsIntoItsDirectionsAndRows) {
  struct Shot {
    FP x, z, degrees;
  };
  const struct {
    const char* group;
    std::vector<Shot> shots;
    // How many random numbers the volley may take. A spread of 0.05 is too small to take one; a
    // spread from 30 to 30.2 takes one for each of its two bullets.
    uint64_t draws = 0;
  } cases[] = {
      {R"({"m_autoDegreeCount": 3, "m_autoDegreeDelta": 15})", {{0, 0, -15}, {0, 0, 0}, {0, 0, 15}}},
      {R"({"m_autoParallelBulletCount": 3})", {{-1, 0, 0}, {0, 0, 0}, {1, 0, 0}}},
      {R"({"m_autoParallelBulletCount": 0})", {{0, 0, 0}}},
      {R"({"m_autoParallelBulletCount": 0, "m_fireOffset": 2})", {}},
      {R"({"m_degreeRandomDeltaMax": 0.05})", {{0, 0, 0}}},
      {R"({"m_autoDegreeCount": 2, "m_degreeRandomDeltaMin": 30, "m_degreeRandomDeltaMax": 30.2})",
       {{0, 0, 30}, {0, 0, 30}},
       2},
      {R"({"m_groupType": "DirFixed", "m_fixedDir": ["DirLeftRight"], "m_fireOffset": 2})", {{-2, 0, -90}, {2, 0, 90}}},
      // The single bullet starts where the row before it ended.
      {R"({"m_groupType": "DirFixed", "m_fixedDir": ["DirForward", "DirBackward"], "m_fixDirParallelBulletNum": [2]})",
       {{-0.5_fp, 0, 0}, {0.5_fp, 0, 0}, {0.5_fp, 0, 180}}},
  };
  // All skills are registered before the first cast. Their numbers start at 1, as 0 means no
  // skill.
  for (uint32_t i = 0; i < std::size(cases); ++i) {
    SkillWith(i + 1, "m_allElemBullet",
              R"("m_bulletData": {"m_parallelBulletDist": 1, "m_shootRange": 1, "m_fireGroup": )" +
                  std::string(cases[i].group) + "}");
  }

  for (uint32_t i = 0; i < std::size(cases); ++i) {
    SCOPED_TRACE(cases[i].group);
    const uint64_t drawsBefore = Draws();
    Cast(i + 1);
    EXPECT_EQ(Draws() - drawsBefore, cases[i].draws);
    // Stops here on a wrong count, because the loop below indexes the expected shots by bullet.
    ASSERT_EQ(Bullets().size(), cases[i].shots.size());
    for (size_t k = 0; k < Bullets().size(); ++k) {
      const Shot& shot = cases[i].shots[k];
      EXPECT_THAT(Bullets()[k]->transform.Position(), IsNear(TSVector(shot.x, 1, shot.z)));
      EXPECT_THAT(Bullets()[k]->transform.Forward(),
                  IsNear(TSQuaternion::Euler(0, shot.degrees, 0) * TSVector::forward, FP::EN2));
    }
    // With a range of 1 the bullets are gone after two seconds, so the next case starts with none
    // in the air.
    Tick(2 * kTicksPerSecond);
  }
}

// The number in the sequence counts the shots after the first, so 2 gives three volleys. The
// second skill wants nine more but its element stops at 0.3, after those at 0 and 0.25. The third
// fires one listed direction at each step, and the left-right entry counts as two bullets.
TEST_F(SkillElements, ASequenceFiresOneStepAnIntervalUntilItIsDoneOrItsElementStops) {
  const std::string standing = R"("m_bulletData": {"m_delayMove": 99, "m_seqTimeBulletInterval": 0.25, )";
  SkillWith(1, "m_allElemBullet", standing + R"("m_seqTimeBulletNum": 2})");
  SkillWith(2, "m_allElemBullet", standing + R"("m_seqTimeBulletNum": 9})", "0.3");
  SkillWith(3, "m_allElemBullet", standing + R"("m_fireGroup": {"m_groupType": "DirFixed", "m_needSeqFire": true,
                                                                "m_fixedDir": [0, "DirLeftRight", 1]}})");
  const auto firedEachQuarterSecond = [this](uint32_t skillId) {
    std::vector<size_t> counts;
    size_t before = Bullets().size();
    Cast(skillId);
    for (int step = 0; step < 5; ++step) {
      // The count is taken before the clock moves, so the first entry holds what the cast fired at
      // once. The exchange makes the present number the base of the next step.
      counts.push_back(Bullets().size() - std::exchange(before, Bullets().size()));
      Tick(kTicksPerSecond / 4);
    }
    return counts;
  };
  EXPECT_THAT(firedEachQuarterSecond(1), ElementsAre(1, 1, 1, 0, 0));
  EXPECT_THAT(firedEachQuarterSecond(2), ElementsAre(1, 1, 0, 0, 0));
  EXPECT_THAT(firedEachQuarterSecond(3), ElementsAre(1, 2, 1, 0, 0));
}

// With gravity 20 and one second of flight the jump has to leave the ground at 10. At half time it
// is 10 * 0.5 - 20 * 0.25 / 2 = 2.5 high and half way along at z = 3.
TEST_F(SkillElements, AJumpFollowsItsParabolaAndReportsOneLanding) {
  SkillWith(1, "m_allElemTranslate",
            R"("m_transParam": {"m_destType": "SKILL_JUMP_TO_POS", "m_gravity": 20, "m_translateId": 4})", "1",
            MarkersOn(R"({"m_eventType": "TranslateFinishEvent", "m_translateId": 4})"));
  // The height of 7 in the target is ignored: the hero lands on the ground at z = 6.
  Caster().PlaySkillToDestPosition(1, {0, 7, 6});
  RunUntil(0.5_fp);
  EXPECT_EQ(Hero()->Position(), TSVector(0, 2.5_fp, 3));
  // A hero in the air can't be pushed back; the landing has to give that back, which is checked
  // below.
  EXPECT_FALSE(Hero()->BuffMgr->CanBeBackOff());

  RunUntil(2);
  EXPECT_EQ(Hero()->Position(), TSVector(0, 0, 6));
  EXPECT_TRUE(Hero()->BuffMgr->CanBeBackOff());
  // The clock has gone a full second beyond the landing, so a landing reported again in later
  // ticks would show as more markers.
  EXPECT_EQ(Bullets().size(), 1u);
}

// At a speed of 16 the hero would be at the wall after a quarter of a second. It has to stop short
// of 4, and with m_triggerSkillFinish off the skill goes on beside the wall; by default the
// blocked dash ends it.
TEST_F(SkillElements, ABlockedDashEndsTheSkillOnlyWhenItSaysSo) {
  SkillWith(1, "m_allElemTranslate", R"("m_transParam": {"m_initSpeed": 16, "m_triggerSkillFinish": false})");
  SkillWith(2, "m_allElemTranslate", R"("m_transParam": {"m_initSpeed": 16})");
  WallAt(4);
  Cast(1);
  RunUntil(0.5_fp);
  EXPECT_THAT(Hero()->Position().z, testing::AllOf(testing::Gt(3), testing::Lt(4)));
  EXPECT_EQ(Caster().CurrSkillId(), 1u);

  RunUntil(2);
  Cast(2);
  // The hero already stands at the wall, so the second dash is blocked at once and a few ticks are
  // enough.
  Tick(3);
  EXPECT_EQ(Caster().CurrSkillId(), 0u);
}

// The enemy is 90 degrees to the right. A speed of 573 turns the hero by 573 * pi / 180, about 10
// degrees, in the element's one second, so it is far from facing the enemy. A speed of -1 turns it
// completely within a tick.
TEST_F(SkillElements, ATurnIsInstantOrAsSlowAsOnTheServer) {
  SkillWith(1, "m_allElemRotate", R"("m_rotateAimSpeed": 573)");
  SkillWith(2, "m_allElemRotate", R"("m_rotateAimSpeed": -1)");
  ActorEntity* enemy = Enemy(5, 0);
  Cast(1, enemy);
  RunUntil(2);
  EXPECT_THAT(Hero()->Forward(), IsNear(TSQuaternion::Euler(0, 10, 0) * TSVector::forward, 0.02_fp));
  Cast(2, enemy);
  Tick();
  EXPECT_THAT(Hero()->Forward(), IsNear(TSVector::right));
}

// One second holds eight intervals of 0.125. A tick count of 3 ends after three, -1 sets no limit,
// and a delay of 0.5 leaves four. A rule without a random rate must take no number, or it would
// shift the draws of everything after it.
TEST_F(SkillElements, ALoopingSelfTriggerCountsItsTicksAndDrawsOnlyForAChance) {
  const struct {
    const char* rule;
    size_t firings;
    uint64_t draws;
  } cases[] = {{R"("m_tickCount": 3, "m_runWhenTrigger": true)", 3, 0},
               {R"("m_tickCount": 1, "m_runWhenTrigger": true)", 1, 0},
               {R"("m_tickCount": -1)", 8, 0},
               {R"("m_delayStartTime": 0.5)", 4, 0},
               {R"("m_randomRate": 0)", 0, 8},
               {R"("m_randomRate": 0.9999999, "m_coolTime": 0.5)", 2, 8}};
  for (uint32_t i = 0; i < std::size(cases); ++i) {
    SkillWith(
        i + 1, "m_allRuleEvent",
        R"("m_eventType": "RuleSelfTrigger", "m_selfTriggerEvent": {"m_loopType": "Loop", "m_intervalTime": 0.125, )" +
            std::string(cases[i].rule) + "}",
        "1", MarkersOn(R"({"m_eventType": "TriggerSelf"})"));
  }
  for (uint32_t i = 0; i < std::size(cases); ++i) {
    // The markers of the earlier rules are still standing, and the random source runs on, so both
    // are compared with their values before this cast.
    const size_t bulletsBefore = Bullets().size();
    const uint64_t drawsBefore = Draws();
    Cast(i + 1);
    Tick(2 * kTicksPerSecond);
    EXPECT_EQ(Bullets().size() - bulletsBefore, cases[i].firings) << cases[i].rule;
    EXPECT_EQ(Draws() - drawsBefore, cases[i].draws) << cases[i].rule;
  }
}

// A count of 19.5 makes 20 hits, and each takes two draws for its place, 40 in all. The range of 5
// would reach beyond the wall at 1, so places behind it have to be moved in front.
TEST_F(SkillElements, GroundHitsScatterButNeverBehindAWall) {
  SkillWith(1, "m_allRuleEvent",
            R"("m_eventType": "RuleHitGroundEvnet", "m_triggerHitScene": {"m_range": 5, "m_triggerCount": 19.5})", "1",
            MarkersOn(R"({"m_eventType": "HitSceneEvent"})", R"({"m_type": "FromHitPoint"})"));
  WallAt(1);
  Cast(1);
  EXPECT_EQ(Draws(), 40u);
  ASSERT_EQ(Bullets().size(), 20u);
  // Starts at the lowest z that the range allows, so any bullet can raise it.
  FP farthest = -5;
  for (const Bullet* bullet : Bullets()) farthest = TSMath::Max(farthest, bullet->transform.Position().z);
  // The farthest one stands at the wall itself: places beyond it are pulled back to it rather than
  // thrown away.
  EXPECT_THAT(farthest, IsNear(FP::One));
}

// The cast names the far enemy at 8. The first rule keeps to it, while the second ignores it and
// takes the nearer one at 4. The third looks no farther than 3, finds nobody and fires nothing,
// which leaves two bullets.
TEST_F(SkillElements, RulesShootAtTheCastsTargetOrAtTheNearestEnemyInRange) {
  const std::string markerOnTarget = MarkersOn(R"({"m_eventType": "ShootEvent"})", R"({"m_type": "FromTarget"})");
  SkillWith(1, "m_allRuleEvent", R"("m_eventType": "RuleLockTargetHitEvent")", "1", markerOnTarget);
  SkillWith(2, "m_allRuleEvent", R"("m_eventType": "RuleSelectRandomEnemy")", "1", markerOnTarget);
  SkillWith(3, "m_allRuleEvent", R"("m_eventType": "RuleSelectRandomEnemy", "m_selectRandomEnemy": {"m_distance": 3})",
            "1", markerOnTarget);
  ActorEntity* far = Enemy(0, 8);
  Enemy(0, 4);
  for (const uint32_t skillId : {1, 2, 3}) {
    Cast(skillId, far);
    Tick(2 * kTicksPerSecond);
  }
  ASSERT_EQ(Bullets().size(), 2u);
  EXPECT_EQ(Bullets()[0]->transform.Position().z, 8);
  EXPECT_EQ(Bullets()[1]->transform.Position().z, 4);
}

// The summoner stands at 10 with a range of 4, so without the wall at 11 some of the twelve could
// appear as far as 14.
TEST_F(SkillElements, SummonedMonstersJoinTheCasterStayClearOfWallsAndFaceThePlayer) {
  SkillWith(1, "m_allElemSummonNpc", R"("m_npcResID": 1, "m_summonNpcCount": 12, "m_range": 4)");
  WallAt(11);
  ActorEntity* summoner = Enemy(0, 10);
  summoner->Caster->PlaySkill(1);

  const ActorList& side = Context().actorMgr->GetAllActorsBySide(summoner->Side);
  ASSERT_EQ(side.size(), 13u);
  // The summoner was there first and heads the list of its side, so it is skipped.
  for (const ActorEntity* summoned : std::span(side).subspan(1)) {
    EXPECT_LT(summoned->Position().z, 11);
    EXPECT_EQ(summoned->Target(), Hero());
    // The hero stands at the origin, so the way to it is the summoned monster's own position
    // turned round.
    EXPECT_THAT(summoned->Forward(), IsNear(-summoned->Position().normalized()));
  }
}

// The monster's attached skill summons two more of its kind, which do the same as they arrive, all
// within the one cast. Without a limit on the depth this would never come back.
TEST_F(SkillElements, AMonsterThatSummonsItsOwnKindOnArrivalIsStopped) {
  driver.tables.PutJson<MonsterCfg>(R"([{"MonsterID": 1, "ModelID": 2, "Hp": 1, "ModelScale": 1, "AttachSkill": 1}])");
  AttachedSkill(1, R"("m_allElemSummonNpc": [{"m_npcResID": 1, "m_summonNpcCount": 2}])");
  const BattleLog log;
  Cast(1);
  EXPECT_TRUE(log.Has("is summoned more than 256 deep"));
  // Two new monsters at each level would be far too many even with a limited depth if each branch
  // went on to the end. The bound of 600 shows that reaching the limit stops the whole chain.
  EXPECT_LT(Context().actorMgr->GetAllActors().size(), 600u);
}

// Being ready comes one tick before the cooldown is over, so a cast asked for now can run in the
// first tick after it. The loop ends at that moment, and the next tick ends the cooldown.
TEST_F(SkillElements, ASkillIsReadyForTheFirstTickAfterItsCooldown) {
  ActiveSkill(1, "").SkillCD = 1;
  Cast(1);
  const BattleLog log;
  while (!Caster().IsSkillReady(1)) Tick();
  EXPECT_TRUE(Caster().IsSkillInCD(1));
  Tick();
  EXPECT_FALSE(Caster().IsSkillInCD(1));
}

// The hero and the enemy fire the same standing bullet, so only the side of its owner can decide
// which one is wiped.
TEST_F(SkillElements, AClearWipesOnlyTheEnemiesFlyBullets) {
  SkillWith(1, "m_allElemBullet", R"("m_bulletData": {"m_delayMove": 99})");
  AttachedSkill(2, R"("m_allElemClear": [{}])");
  Cast(1);
  Enemy(0, 9)->Caster->PlaySkill(1);
  Cast(2);
  Tick();
  ASSERT_EQ(Bullets().size(), 1u);
  EXPECT_EQ(Bullets()[0]->GetCaster(), Hero());
}

// An index picks from the four buffs of the skill's row, counted from 0: index 1 gives buff 11,
// and index 4 lies past the end and is passed over without a complaint.
TEST_F(SkillElements, BuffsGoToTheSideThatTheirElementNames) {
  AttachedSkill(1, R"("m_allElemBuff": [{"m_buffIdSourceType": "FromSkillConfig", "m_buffIndex": 1},
                                        {"m_buffIdSourceType": "FromSkillConfig", "m_buffIndex": 4},
                                        {"m_buffId": 12, "m_objectType": "SKILL_BUFF_OBJECT_CASTER_AND_OWNER"},
                                        {"m_buffId": 13, "m_objectType": "SKILL_BUFF_OBJECT_TARGET"}])")
      .BuffID = {0, 11, 0, 0};
  Buffs({11, 12, 13});
  Cast(1);
  // The cast has no target, so the buff meant for the target goes to nobody and must not fall back
  // to the caster.
  EXPECT_THAT((std::array{StackOf(Hero(), 11), StackOf(Hero(), 12), StackOf(Hero(), 13)}), ElementsAre(1, 1, 0));
  EXPECT_THAT(Problems(), IsEmpty());
}

}  // namespace
}  // namespace BattleCore
