/*
 * Drives whole casts through the skill caster of a hero and watches them from outside: bullets in
 * the air, the actor's state, mana, cooldowns and the log. The skills are written as small JSON
 * texts, most of which fire standing bullets at known moments, so counting bullets shows which
 * elements have started. The tests then move the clock to just before or just after such a moment.
 * They cover the course of a cast, the reasons to refuse or queue one, the calls to the visual
 * side, and the two layers on top, sub-skills and the preview.
 */
#include "BattleCore/combat/skills/SkillCaster.h"

#include "BattleCore/combat/SkillFixture.h"
#include "BattleCore/combat/bullets/FlyBullet.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/skills/HeroSkillPreviewCtrl.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "QorProtoBase/ScopeExit.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A bullet that stands still, so that the number of bullets tells how many have been fired.
std::string MarkerAt(std::string_view start) {
  // The bullet waits 99 seconds before it moves, far longer than any test here runs, so it neither
  // hits nor flies out of range.
  return R"({"m_bulletData": {"m_delayMove": 99}, "m_triggleStart": )" + std::string(start) + "}";
}

std::string MarkerSkill(std::string_view seconds) {
  return R"("m_allElemBullet": [)" + MarkerAt(R"({"m_eventType": 1, "m_eventTime": )" + std::string(seconds) + "}") +
         "]";
}

// Stands in for the client. It has no handles of its own: when a cast begins it plugs six
// callbacks into the play data, and the cast then reports its elements through them.
struct CastSpy final : IEntityVisual {
  void OnEntityEvent(EntityVisualEvent event, const EntityVisualEventParam& param) override {
    const auto note = [this](const char* what) {
      // The generic tail of parameters lets one lambda fit callbacks with different arguments;
      // only the handle is kept. The callbacks hold this object's address, so it has to outlive
      // the cast.
      return [this, what](uint32_t handle, const auto&...) { seen.push_back(Format("{0} {1}", what, handle)); };
    };
    // The end of a cast is an event of its own and doesn't come through the callbacks, yet it goes
    // into the same list so that its order can be checked.
    if (event == EntityVisualEvent::ACTOR_SKILL_DESTROY) seen.push_back("cast ends");
    if (event != EntityVisualEvent::ACTOR_SKILL_PLAY) return;
    std::get<EntityVisualSkillPlayParam>(param).m_entityPlayData->VisualInterface = {
        note("effect"), note("line"), note("sound"), note("start"), note("stop"), note("destroy")};
  }

  std::vector<std::string> seen;
};

class Casting : public SkillFixture {};

// The preparation runs from 0 to 0.5 and the main animation from 0.25 to 0.25 + 0.75 = 1. They
// overlap, so the end of the first falls into the second. The actor is free after 1, but the cast
// itself lives on for the bullet at 2.
TEST_F(Casting, TheMainAnimationFreesTheActorWhileLaterElementsGoOn) {
  ActiveSkill(1, R"("m_allElemAnimation": [
      {"m_prepareAnim": true, "m_animatorTime": {"m_durTime": 0.5}},
      {"m_animatorId": 7, "m_triggleStart": {"m_eventType": 1, "m_eventTime": 0.25}, "m_animatorTime": {"m_durTime": 0.75}}],
    "m_allElemBullet": [)" +
                     MarkerAt(R"({"m_eventType": "AnimStopEvent"})") + "," +
                     MarkerAt(R"({"m_eventType": "TimeEvent", "m_eventTime": 2})") + "]");
  Cast(1);
  EXPECT_EQ(Hero()->VisualRuntime.SkillAnimIndex(), 100);

  RunUntil(0.75_fp);
  EXPECT_EQ(Hero()->VisualRuntime.SkillAnimIndex(), 7) << "the end of the preparation must not cut its successor";
  EXPECT_THAT(Bullets(), IsEmpty());

  // The end of the main animation fires the first marker in this very tick, while the actor leaves
  // the skill state only in the next one.
  RunUntil(1);
  EXPECT_EQ(Bullets().size(), 1u);
  EXPECT_EQ(Hero()->CurrState(), ActorStateID::Skill);
  Tick();
  EXPECT_EQ(Hero()->CurrState(), ActorStateID::Idle);
  EXPECT_TRUE(Caster().CanPlayActiveSkill());

  RunUntil(2);
  EXPECT_EQ(Bullets().size(), 2u);
  EXPECT_THAT(Problems(), IsEmpty());
}

TEST_F(Casting, AStoppedCastStartsNothingMore) {
  ActiveSkill(1, MarkerSkill("0.5"));
  Cast(1);
  Tick();
  Caster().StopSkill();
  RunUntil(2);
  EXPECT_THAT(Bullets(), IsEmpty());
  EXPECT_EQ(Hero()->CurrState(), ActorStateID::Idle);
}

// The caster has to turn before the cast begins to count. The first target is behind it, and two
// ticks are too short for that turn, so the second request can still change the target.
TEST_F(Casting, TheClockStartsOnlyWhenTheCasterFacesItsLatestTarget) {
  ActiveSkill(1, R"("m_allElemAnimation": [{"m_animatorTime": {"m_durTime": 1}}], )" + MarkerSkill("0"));
  Cast(1, Enemy(0, -5));
  Tick(2);
  Cast(1, Enemy(-5, 0));
  EXPECT_THAT(Bullets(), IsEmpty());

  RunUntil(1);
  ASSERT_EQ(Bullets().size(), 1u);
  EXPECT_THAT(Bullets()[0]->transform.Forward(), IsNear(TSVector::left, 0.05_fp));
  // The animation lasts one second and second 1 has come, yet the skill still runs: its clock
  // started later, after the turn.
  EXPECT_EQ(Caster().CurrSkillId(), 1u) << "the time of the turn does not count";
  EXPECT_THAT(Problems(), IsEmpty());
}

// A plain request is refused during a cast, a forced one is kept. There is one place for it, so
// skill 3 pushes out skill 2.
TEST_F(Casting, OnlyTheLastForcedRequestWaitsAndItIsNotCheckedAgain) {
  ActiveSkill(1);
  ActiveSkill(2);
  ActiveSkill(3).CostMP = 10;
  Hero()->Data->SetMP(10);
  Cast(1);
  Cast(2);
  EXPECT_TRUE(Logged("play skill failed: 2, curr is playing skillId: 1"));
  EXPECT_FALSE(Caster().IsBusySkill());

  Caster().PlaySkill(2, nullptr, {.forceCaster = true});
  Caster().PlaySkill(3, nullptr, {.forceCaster = true});
  EXPECT_TRUE(Caster().IsBusySkill());
  // Skill 3 costs 10 and was accepted while the mana was there. Taking it away now shows that the
  // cost isn't tested again when the skill's turn comes.
  Hero()->Data->SetMP(0);
  RunUntil(1.25_fp);
  EXPECT_EQ(Caster().CurrSkillId(), 3u);
}

// An AttackSpeed of 0.5 plays the main skill at double speed, so the bullet due at 0.5 is fired
// after 0.25 seconds. The test stops one tick before that and then takes the last tick.
TEST_F(Casting, TheMainSkillFollowsTheAttackSpeed) {
  ActiveSkill(1, MarkerSkill("0.5"));
  heroSpec.setUp = [](ActorEntity& hero) { hero.Data->m_baseData.AttackSpeed = 0.5_fp; };
  // The skill must be made the main skill before the cast, as the speed-up is tied to that.
  Caster().SetMainSkillId(1);
  Cast(1);
  EXPECT_EQ(Hero()->VisualRuntime.SkillAnimScale(), 2);
  Tick(kTicksPerSecond / 4 - 1);
  EXPECT_THAT(Bullets(), IsEmpty());
  Tick();
  EXPECT_EQ(Bullets().size(), 1u);
}

// The mana runs 70, 40, 10, and the third cast fails for want of 30. The cooldown is 5 less the
// hero's reduction of 1, so at second 2 half of the 4 seconds is left and at second 4 the skill is
// free.
TEST_F(Casting, MpAndCooldownRefuseASkillUntilTheyAllowIt) {
  SkillBaseConfg& skill = ActiveSkill(1);
  skill.CostMP = 30;
  skill.SkillCD = 5;
  heroSpec.setUp = [](ActorEntity& hero) { hero.Data->m_baseData.ZhaoShiCD = 1; };
  Hero()->Data->SetMP(70);

  Cast(1);
  EXPECT_EQ(Hero()->Data->MP(), 40);
  EXPECT_EQ(Caster().GetSkillCDPercent(1), 1);
  RunUntil(2);
  EXPECT_EQ(Caster().GetSkillCDPercent(1), FP::Half);
  Cast(1);
  EXPECT_TRUE(Logged("skill is in cd 1"));

  RunUntil(4);
  Cast(1);
  EXPECT_EQ(Hero()->Data->MP(), 10);
  RunUntil(8);
  Cast(1);
  EXPECT_TRUE(Logged("not enough mp 1"));
  EXPECT_EQ(Caster().CurrSkillId(), 0u);

  Caster().PlaySkill(1, nullptr, {.checkCd = false});
  // With 10 left and a cost of 30 the mana stops at 0 and doesn't turn negative. The cooldown
  // starts as well.
  EXPECT_EQ(Hero()->Data->MP(), 0) << "an unchecked cast is charged all the same";
  EXPECT_TRUE(Caster().IsSkillInCD(1));
}

// Each case casts at 0 and again at 10 and looks at the second cooldown. A move is a skill that
// costs mana: 5 - 2 = 3. A reduction gained after the first cast changes nothing, so the length
// stays 5, and one of 9 gives 0 rather than a negative length.
TEST(SkillCooldowns, AReductionShortensOnlyMovesAndOnlyAtTheirFirstCast) {
  const struct {
    const char* name;
    uint32_t costMp;
    FP firstReduction, secondReduction, length;
  } cases[] = {{"a free skill", 0, 2, 2, 5},
               {"a move", 1, 2, 2, 3},
               {"a reduction gained later", 1, 0, 2, 5},
               {"a reduction beyond the length", 1, 9, 9, 0}};
  for (const auto& test : cases) {
    SkillBaseConfg config;
    config.SkillCD = 5;
    config.CostMP = test.costMp;
    SkillCooldowns cooldowns;
    cooldowns.Start(config, test.firstReduction, 0);
    cooldowns.Start(config, test.secondReduction, 10);
    // Asks 0.01 before the expected end, where the cooldown must still run; the maximum keeps that
    // moment from lying before the cast when the length is 0. The skill number is 0 because the
    // row doesn't set one.
    EXPECT_EQ(cooldowns.IsRunning(0, 10 + TSMath::Max(0, test.length - FP::EN2)), test.length > 0) << test.name;
    EXPECT_EQ(cooldowns.ShareLeft(0, 10 + test.length), 0) << test.name;
  }
}

// Skill 1 costs 500 and plays with 50, free of charge. Both casts of skill 2 are charged, also the
// one logged as running already: 50 - 10 - 10 = 30.
TEST_F(Casting, InPvpOnlyAttachedSkillsAreCharged) {
  ActiveSkill(1).CostMP = 500;
  AttachedSkill(2).CostMP = 10;
  Hero()->Data->SetMP(50);
  Context().IsPvpBattle = true;

  Cast(1);
  EXPECT_EQ(Caster().CurrSkillId(), 1u);
  Cast(2);
  Cast(2);
  EXPECT_TRUE(Logged("skill is running : 2"));
  EXPECT_EQ(Hero()->Data->MP(), 30);
}

// Four ways to be broken: display data that don't exist, an active skill without an animation, an
// animation of the wrong type, and a skill without a row. Each must leave its own message and no
// running skill.
TEST_F(Casting, BrokenSkillsAreReportedAndNeverPlay) {
  ActiveSkill(1).SkillDispID = 99;
  ActiveSkill(2, R"("m_allElemAnimation": [])");
  ActiveSkill(3, R"("m_allElemAnimation": [{"m_dispType": "SKILL_SUB"}])");
  const std::pair<uint32_t, const char*> cases[] = {{1, "GetSkillDispData failed, SkillId[1] SkillDispId[99]"},
                                                    {2, "SkillId[2] is active skill, but skillDisp has no animation"},
                                                    {3, "skillDisp Type invalid: SKILL_SUB"},
                                                    {4, "GetSkillBaseConfig faild, invalid skillID: 4"}};
  for (const auto& [skillId, message] : cases) {
    Cast(skillId);
    EXPECT_TRUE(Logged(message)) << message;
    EXPECT_EQ(Caster().CurrSkillId(), 0u);
  }
}

// The translate element has no speed and is rejected, but the bullet element of the same cast
// still fires.
TEST_F(Casting, ABrokenElementIsDroppedAndTheRestPlays) {
  ActiveSkill(1, R"("m_allElemTranslate": [{}], )" + MarkerSkill("0"));
  Cast(1);
  EXPECT_TRUE(Logged("config[SkillTranslateHandle] error: should set trans speed"));
  EXPECT_EQ(Bullets().size(), 1u);
}

TEST_F(Casting, TheClientSeesEachVisualElementFromItsCreationToItsEnd) {
  ActiveSkill(1, R"("m_allElemEffect": [{"m_triggleStart": {"m_eventType": 1}}],
                    "m_allElemSound": [{"m_triggleStart": {"m_eventType": 1, "m_eventTime": 9}}])");
  CastSpy spy;
  Hero()->visual = &spy;
  // The spy is a local variable while the hero belongs to the fixture, so the pointer has to be
  // cleared before the spy is gone.
  const ScopeExit restore([&] { Hero()->visual = nullptr; });

  Cast(1);
  Tick();
  Caster().StopSkill();
  Tick();
  // Both elements are announced at the cast. The sound is due at 9 and the cast is stopped long
  // before, so it gets neither a start nor a stop, yet it is destroyed like the effect. The end of
  // the cast comes last.
  EXPECT_THAT(spy.seen, ElementsAre("effect 1", "sound 2", "start 1", "stop 1", "destroy 1", "destroy 2", "cast ends"));
}

// Adding a sub-skill only notes it; the main skill changes when all are applied. One stack adds 1
// bullet to the single one, two stacks add 4, which gives 2 and then 5.
TEST_F(Casting, SubSkillsChangeTheMainSkillOnceAppliedAndBulletsInFlightKeepTheirData) {
  ActiveSkill(1, MarkerSkill("0"));
  driver.PutSkillDisp(50, R"({"m_allSubElemBullet": [{"m_changeType": "AddBulletDir"}]})");
  driver.tables.PutJson<SubSkillConfg>(R"([{"SkillID": 50, "SkillDispID": 50}])");
  driver.tables.PutJson<SubSkillAttrConfig>(R"([{"SkillID": 50, "StackNum": 1, "AddCount": 1},
                                                {"SkillID": 50, "StackNum": 2, "AddCount": 4}])");
  SubSkillMgr& subSkills = Caster().CreateSubSkillMgr();
  subSkills.SetMainSkillId(1, "", "");
  // Counts only the new bullets, because the markers of the earlier casts are still standing.
  const auto bulletsOfNextCast = [this] {
    const size_t before = Bullets().size();
    Cast(1);
    Tick(2 * kTicksPerSecond);
    return Bullets().size() - before;
  };

  subSkills.AddSubSkillId(50);
  EXPECT_EQ(bulletsOfNextCast(), 1u);
  subSkills.ApplyAllSubSkill();
  EXPECT_EQ(bulletsOfNextCast(), 2u);
  subSkills.AddSubSkillId(50);
  subSkills.ApplyAllSubSkill();
  EXPECT_EQ(bulletsOfNextCast(), 5u);
  subSkills.LoseSubSkill(50);
  // Two stacks were added, so two have to be lost before the skill is back to one bullet.
  subSkills.LoseSubSkill(50);
  subSkills.ApplyAllSubSkill();
  EXPECT_EQ(bulletsOfNextCast(), 1u);
  // Bullet 0 is from the first cast and bullet 1 from the second, which had two in its row. The
  // skill has been rebuilt twice since, and this bullet must still read the data it was fired
  // with.
  EXPECT_EQ(static_cast<FlyBullet*>(Bullets()[1])->BulletData().m_fireGroup.m_fixDirParallelBulletNum.at(0), 2);
}

TEST_F(Casting, ThePreviewWaitsForTheRunningSkillAndDropsHastyRequests) {
  ActiveSkill(1);
  ActiveSkill(2);
  ActiveSkill(3);
  auto* preview = Hero()->AddCmpt<HeroSkillPreviewCtrl>();
  Cast(1);
  preview->DoSkill(2);
  RunUntil(0.125_fp);
  preview->DoSkill(3);
  RunUntil(1.25_fp);
  EXPECT_EQ(Caster().CurrSkillId(), 2u);
}

TEST_F(Casting, ThePreviewJumpsAheadOrOntoTheNearestEnemy) {
  ActiveSkill(1, R"("m_allElemTranslate": [{"m_triggleStart": {"m_eventType": 1},
    "m_triggleStop": {"m_eventType": 1, "m_eventTime": 0.5}, "m_transParam": {"m_destType": "SKILL_JUMP_TO_POS"}}])");
  auto* preview = Hero()->AddCmpt<HeroSkillPreviewCtrl>();
  preview->DoSkill(1);
  RunUntil(2);
  // Without an enemy the preview picks a point straight ahead of the hero, here 2.5 away.
  EXPECT_THAT(Hero()->Position(), IsNear(TSVector(0, 0, 2.5_fp)));

  Enemy(0, 9);
  Enemy(0, -2);
  preview->DoSkill(1);
  RunUntil(4);
  // From z = 2.5 the enemy at 9 is 6.5 away and the one at -2 only 4.5, so the hero jumps back
  // although that enemy is behind it. The tolerance of 1 leaves room for not landing exactly on
  // the enemy.
  EXPECT_THAT(Hero()->Position(), IsNear(TSVector(0, 0, -2), FP::One));
}

}  // namespace
}  // namespace BattleCore
