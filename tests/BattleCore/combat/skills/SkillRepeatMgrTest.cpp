/*
 * Drives a hero's repeat manager with shots, casts, kills, scene hits and the start of battle, and
 * checks which skill elements answer. Each test writes its skills as JSON and casts them so that
 * the manager listens for them. Events are then often sent straight to the manager, so a shot can
 * be raised without firing a bullet. Answers come back through the callbacks of VisualInter, the
 * fixture's lists of bullets and hits, or the reported problems. Tables have to be in place before
 * the cast, and callbacks before whatever they are to observe.
 */
#include "BattleCore/combat/skills/SkillRepeatMgr.h"

#include "BattleCore/combat/SkillFixture.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "GameProto/BattleCore/GCDConfig.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A rule that turns the event into a self event, and a sound that makes that self event audible.
std::string Reaction(std::string_view triggerType, std::string_view trigger, std::string_view ruleFields = "") {
  // The text goes through Format, so a literal JSON brace is doubled, and {{{1}}} puts the trigger
  // into an object of its own. ruleFields lands in front of another field and must therefore end
  // with a comma, while the trigger must not.
  return Format(R"("m_allRuleEvent": [{{"m_triggerType": "{0}", "m_triggleRepeat": {{{1}}}, {2}
                                        "m_eventType": "RuleSelfTrigger"}}],
                   "m_allElemSound": [{{"m_triggerType": 1, "m_triggleRepeat": {{"m_eventType": "TriggerSelf"}}}}])",
                triggerType, trigger, ruleFields);
}

std::string Own(std::string_view trigger, std::string_view ruleFields = "") {
  return Reaction("TriggerTypeRepeat", trigger, ruleFields);
}

std::string Global(std::string_view trigger) { return Reaction("TriggerGlobalRepeat", trigger); }

// A certain chance shot that answers one shot id with another.
std::string ChanceShot(int32_t onShootId, int32_t shootId, std::string_view chance = "1") {
  // The chance is text because it is pasted in as a JSON number. The result has single braces and
  // can be joined with + or handed to another Format, which does not read its arguments as
  // patterns.
  return Format(R"({{"m_triggerType": 1, "m_triggleRepeat": {{"m_eventType": "ShootEvent", "m_shootId": {0}}},
                    "m_eventType": "RuleHitRandomTriggerHit", "m_hitRandomTriggerHit": {{"m_shootId": {1}, "m_random": {2}}}}})",
                onShootId, shootId, chance);
}

class RepeatSkills : public SkillFixture {
 protected:
  SkillRepeatMgr& Repeats() { return Caster().RepeatTriggerMgr(); }

  // Casting an attached skill is what makes it listen, and an id that is given twice leaves the
  // skill with two stacks. The callback is set first so that an answer during the casts would be
  // noted too. Calling this again only sets an equal callback and keeps the noted reactions.
  void Learn(std::initializer_list<uint32_t> skillIds) {
    Repeats().VisualInter.OnSelfTrigger = [this](uint32_t, uint32_t skillId) { m_reactions.push_back(skillId); };
    for (const uint32_t skillId : skillIds) Cast(skillId);
  }

  // Without a target the hero himself stands in, which is enough for tests that look only at who
  // reacts. The event is handled within the call, so no tick is needed before checking reactions.
  void Shoot(uint32_t skillId, int32_t shootId = 0, ActorEntity* target = nullptr) {
    SkillTriggleShootData shot;
    shot.Set(target ? target : Hero(), shootId, TSVector::forward);
    Repeats().TriggerShootEvent(skillId, shot);
  }

  // The skills that have reacted since the last call.
  std::vector<uint32_t> Reactions() { return std::exchange(m_reactions, {}); }

 private:
  std::vector<uint32_t> m_reactions;
};

TEST_F(RepeatSkills, OwnElementsMatchTheShotAndGlobalOnesHearOnlyTheMainSkillOfOthers) {
  AttachedSkill(1, Own(R"("m_eventType": "ShootEvent", "m_shootId": 5)"));
  AttachedSkill(2, Global(R"("m_eventType": "ShootEvent", "m_shootId": 9)"));
  AttachedSkill(3, Own(R"("m_eventType": "KillTarget", "m_shootId": -1)"));
  AttachedSkill(4, Own(R"("m_eventType": "KillTarget")"));
  Learn({1, 2, 3, 4});

  // Shot 4 does not match the 5 of skill 1. Later skill 2 answers shot 5 although its trigger
  // names 9, so a global element goes by the sender being the main skill and not by the shot id.
  // Once skill 2 is the main skill itself, its own shot stays unheard.
  Shoot(1, 4);
  Shoot(1, 5);
  EXPECT_THAT(Reactions(), ElementsAre(1));
  Caster().SetMainSkillId(1);
  Shoot(1, 5);
  EXPECT_THAT(Reactions(), ElementsAre(1, 2));
  Caster().SetMainSkillId(2);
  Shoot(2, 9);
  EXPECT_THAT(Reactions(), IsEmpty());

  ActorEntity* enemy = Enemy(0, 5);
  // For kills, -1 accepts shot 7, while a trigger without an id stands for 0: skill 4 lets 7 pass
  // and answers once, to 0.
  Repeats().TriggerKillTargetEvent(3, 7, enemy);
  Repeats().TriggerKillTargetEvent(4, 7, enemy);
  Repeats().TriggerKillTargetEvent(4, 0, enemy);
  EXPECT_THAT(Reactions(), ElementsAre(3, 4));
}

TEST_F(RepeatSkills, GlobalElementsReactToCastsHitsAndTheActorsDeath) {
  AttachedSkill(1, Global(R"("m_eventType": "PlaySkill")"));
  AttachedSkill(2, Global(R"("m_eventType": "PlaySkill", "m_useSkillTrigger": true)"));
  AttachedSkill(3, Global(R"("m_eventType": "TriggerHitted")"));
  AttachedSkill(4, Global(R"("m_eventType": "KilledByOther")"));
  AttachedSkill(5, Own(R"("m_eventType": "PlaySkill")"));
  ActiveSkill(10);
  ActiveSkill(11, R"("m_allElemShootPoint": [{"m_triggleStart": {"m_eventType": 1}}])");
  Learn({1, 2, 3, 4, 5});
  Caster().SetMainSkillId(10);

  // Nothing empties the reactions after Learn, so this first check also covers the casts made
  // there. Skill 5 listens for its own cast and still does not appear. m_useSkillTrigger makes
  // skill 2 answer the cast of 11 and stay quiet for the main skill 10, the reverse of skill 1.
  Cast(10);
  EXPECT_THAT(Reactions(), ElementsAre(1));
  RunUntil(2);
  Cast(11);
  EXPECT_THAT(Reactions(), ElementsAre(2));
  Enemy(0, 2)->Caster->PlaySkill(11);
  // The tick lets the enemy's area take effect on the hero before the check.
  Tick();
  EXPECT_THAT(Reactions(), ElementsAre(3));
  Kill(Hero());
  EXPECT_THAT(Reactions(), ElementsAre(4));
}

TEST_F(RepeatSkills, SceneHitsCountOnTheLayersThatTheTriggerNames) {
  AttachedSkill(
      1,
      R"("m_allElemSound": [{"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "HitSceneEvent", "m_maskWall": false}}])");
  Learn({1});
  int hitCount = 0;
  Repeats().VisualInter.OnHitScene = [&](uint32_t, uint32_t, const HitWallTriggerData&) { ++hitCount; };

  // The trigger turns off only the wall mask. That is what silences the bounder layer, which does
  // get an answer from a trigger without masks in the bullet test further down. Water gives no hit
  // although no field here excludes it.
  const std::pair<int32_t, int> cases[] = {{BattleLayer::WalkerLayer(), 1},
                                           {BattleLayer::BounderLayer(), 0},
                                           {BattleLayer::ColliderDefBox(), 1},
                                           {BattleLayer::ColliderSceneWater(), 0}};
  for (const auto& [layer, expected] : cases) {
    HitWallTriggerData hit;
    hit.wallLayer = layer;
    Repeats().TriggerHitSceneEvent(1, hit);
    EXPECT_EQ(std::exchange(hitCount, 0), expected) << layer;
  }
}

TEST_F(RepeatSkills, ARuleThatFiresPausesItsWholeCooldownGroup) {
  const std::string onShot = R"("m_eventType": "ShootEvent")";
  AttachedSkill(1, Own(onShot)).GCDID = 7;
  AttachedSkill(2, Own(onShot)).GCDID = 7;
  AttachedSkill(3, Own(onShot + R"(, "m_shieldGGCD": true)")).GCDID = 7;
  AttachedSkill(4, Own(onShot)).GCDID = 8;
  AttachedSkill(5, Own(onShot));
  driver.tables.PutJson<GCDConfig>(R"([{"ID": 7, "CD": 2}, {"ID": 8, "CD": 1}])");
  Learn({1, 2, 3, 4, 5});

  // At time 0 skill 3 answers without pausing group 7, because of m_shieldGGCD, so skill 1 can
  // still fire and pause the group. Skill 2 is then silent while skill 3 answers again. Skill 4
  // fires once in group 8, and skill 5, whose group has no row, fires twice. The cooldown of 2
  // still holds one tick before time 2 and is over at time 2, when skill 2 fires and pauses skill
  // 1 in turn.
  const struct {
    FP time;
    std::vector<uint32_t> shots, reactions;
  } steps[] = {{0, {3, 1, 2, 3, 4, 4, 5, 5}, {3, 1, 3, 4, 5, 5}},
               {1, {1, 2, 4}, {4}},
               {2 - FP::One / kTicksPerSecond, {2}, {}},
               {2, {2, 1}, {2}}};
  for (const auto& step : steps) {
    RunUntil(step.time);
    for (const uint32_t skillId : step.shots) Shoot(skillId);
    EXPECT_EQ(Reactions(), step.reactions) << step.time.ToString();
  }
  // A group without a row is a normal state and must not be reported.
  EXPECT_THAT(Problems(), IsEmpty());
}

TEST_F(RepeatSkills, CooldownGroupZeroPausesTooWhenTheTableHasARowForIt) {
  AttachedSkill(1, Own(R"("m_eventType": "ShootEvent")"));
  // The skill sets no GCDID and so belongs to group 0, which has a row here, unlike in the test
  // above. The second shot is therefore lost.
  driver.tables.PutJson<GCDConfig>(R"([{"ID": 0, "CD": 1}])");
  Learn({1});
  Shoot(1);
  Shoot(1);
  EXPECT_THAT(Reactions(), ElementsAre(1));
}

TEST_F(RepeatSkills, EveryThirdShotCountsButNoneDuringTheCooldown) {
  AttachedSkill(1, Own(R"("m_eventType": "ShootEvent")", R"("m_triggerNeedCount": 3,)")).GCDID = 7;
  driver.tables.PutJson<GCDConfig>(R"([{"ID": 7, "CD": 1}])");
  Learn({1});
  // The third shot fires and starts the cooldown, and the fourth and fifth are dropped uncounted.
  // Had they counted, the first shot after the cooldown would already complete the next three,
  // which the empty check below rules out.
  for (int i = 0; i < 5; ++i) Shoot(1);
  EXPECT_THAT(Reactions(), ElementsAre(1));

  RunUntil(1);
  Shoot(1);
  Shoot(1);
  EXPECT_THAT(Reactions(), IsEmpty());
  Shoot(1);
  EXPECT_THAT(Reactions(), ElementsAre(1));
}

TEST_F(RepeatSkills, AChanceShotDrawsOnceEvenWhenItIsCertain) {
  AttachedSkill(1, R"("m_allRuleEvent": [)" + ChanceShot(0, 1) + "," + ChanceShot(0, 2, "0") + R"(],
    "m_allElemEffect": [{"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent", "m_shootId": 1}},
                        {"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent", "m_shootId": 2}}])");
  Learn({1});
  std::vector<ActorEntity*> targets;
  Repeats().VisualInter.OnShootTarget = [&](uint32_t, uint32_t, const auto& hit) { targets.push_back(hit.m_target); };

  ActorEntity* enemy = Enemy(0, 5);
  Shoot(1, 0, enemy);
  // Two rules answer shot 0, with chances 1 and 0, and each takes a draw although its result is
  // fixed. Leaving such a draw out would shift the draws that follow it.
  EXPECT_EQ(Draws(), 2u);
  // Only the effect for shot 1 is reached, and the answering shot keeps the target of the shot
  // that caused it.
  EXPECT_THAT(targets, ElementsAre(enemy));
}

TEST_F(RepeatSkills, OpeningSkillsFireOneAfterTheOtherAndOnceForEachStack) {
  const std::string opening =
      Own(R"("m_eventType": "TriggerStartBattle", "m_startBattleDelayTime": 1, "m_startBattleDurTime": 0.5)");
  for (const uint32_t skillId : {1, 2, 3}) AttachedSkill(skillId, opening);
  Learn({1, 1, 2, 3});
  int32_t startedCount = 0;
  Repeats().TriggerStartBattle(startedCount);
  // The count is of skills, not stacks: skill 1 was cast twice, yet the result is 3 and not 4.
  EXPECT_EQ(startedCount, 3);

  // With a delay of 1 and a duration of 0.5 the turns fall at 1, 1.5 and 2: skill 1 once for each
  // stack, then skill 2. Skill 3 would follow at 2.5, but the reload destroys its handle at 2.
  RunUntil(1);
  EXPECT_THAT(Reactions(), ElementsAre(1));
  RunUntil(2);
  EXPECT_THAT(Reactions(), ElementsAre(1, 2));
  Caster().ReloadSkillDisp(3);
  RunUntil(5);
  EXPECT_THAT(Reactions(), IsEmpty()) << "a destroyed handle's timer must not fire";
}

TEST_F(RepeatSkills, AShotPushesItsTargetOnceByTheWholeDistanceAndBuffsItByTheStack) {
  const std::string onShot = R"("m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent"})";
  AttachedSkill(1, R"("m_allElemTranslate": [{)" + onShot + R"(,
      "m_transParam": {"m_actorType": "SKILL_MOVE_TARGET", "m_initSpeed": 7, "m_maxDis": 2}}],
    "m_allElemBuff": [{)" +
                       onShot + R"(, "m_buffId": 11, "m_objectType": "SKILL_BUFF_OBJECT_TARGET"}])");
  Buffs({11});
  Learn({1, 1});
  ActorEntity* enemy = Enemy(3, 0);
  Shoot(1, 0, enemy);
  // At speed 7 two ticks cover only part of the 2 units, so the second shot arrives while the
  // first push is still under way.
  Tick(2);
  Shoot(1, 0, enemy);
  RunUntil(1);
  // The push leads away from the hero, not along the forward direction that Shoot passes, so x
  // ends at 3 + 2 = 5. Neither the second stack nor the second shot adds distance. The buff ends
  // with the skill's stack of 2, and the second shot does not raise it to 4.
  EXPECT_THAT(enemy->Position(), IsNear(TSVector(5, 0, 0)));
  EXPECT_EQ(StackOf(enemy, 11), 2);
}

TEST_F(RepeatSkills, ABuffElementWithoutABuffIsReported) {
  AttachedSkill(1, R"("m_allElemBuff": [{"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent"}}])");
  Learn({1});
  Shoot(1);
  EXPECT_TRUE(Logged("find buff failed, SKillID: 1"));
}

TEST_F(RepeatSkills, ABulletAnswersASceneHitFromItsPlaceAndInItsDirection) {
  const HitWallTriggerData hit{.wallLayer = BattleLayer::BounderLayer(),
                               .hitPos = {3, 1, 4},
                               .hitNormal = TSVector::back,
                               .hitInDir = {0.6_fp, 0, 0.8_fp}};
  // Starts and directions are pairs of x and z. An offset of 1 along the normal (0, -1) moves the
  // start from (3, 4) to (3, 3), and the sphere is moved as far without an offset in its data.
  // Reflection flips the z part of (0.6, 0.8). The enemy at (8, 4) lies straight along x from the
  // hit. From the caster at the origin, the point (3, 4) is 5 away, which gives (0.6, 0.8).
  const struct {
    const char* position;
    const char* testType;
    TSVector2 start, forward;
  } cases[] = {
      {R"("m_type": "FromHitPoint", "m_posOffsetNormal": 1)", "LineRay", {3, 3}, {0, -1}},
      {R"("m_type": "FromHitPoint")", "SphereRay", {3, 3}, {0, -1}},
      {R"("m_type": "FromHitPoint", "m_fireDir": "FireAsReflect")", "LineRay", {3, 4}, {0.6_fp, -0.8_fp}},
      {R"("m_type": "FromHitPoint", "m_fireDir": "FireAsNearEnemy")", "LineRay", {3, 4}, {1, 0}},
      {R"("m_fireDir": "FireFromCasterToPoint")", "SphereRay", {0, 0}, {0.6_fp, 0.8_fp}},
  };
  for (uint32_t i = 0; i < std::size(cases); ++i) {
    AttachedSkill(i + 1, Format(R"("m_allElemBullet": [{{"m_triggerType": 1, "m_impactData": {{"m_shootId": 9}},
      "m_triggleRepeat": {{"m_eventType": "HitSceneEvent"}}, "m_bulletData": {{"m_position": {{{0}}}}},
      "m_bulletTestParam": {{"m_type": "{1}", "m_radius": 0.5}}}}])",
                                cases[i].position, cases[i].testType));
  }
  Enemy(8, 4);

  for (uint32_t i = 0; i < std::size(cases); ++i) {
    SCOPED_TRACE(cases[i].position);
    Learn({i + 1});
    Repeats().TriggerHitSceneEvent(i + 1, hit);
    // No tick runs in this loop, so the earlier bullets remain and the new one is the last. The
    // assertion also keeps back() from being called on an empty list.
    ASSERT_EQ(Bullets().size(), i + 1);
    const TSVector start = Bullets().back()->transform.Position();
    const TSVector forward = Bullets().back()->transform.Forward();
    EXPECT_THAT(TSVector2(start.x, start.z), IsNear(cases[i].start));
    EXPECT_THAT(TSVector2(forward.x, forward.z).normalized(), IsNear(cases[i].forward));
  }
}

TEST_F(RepeatSkills, ChainsFromAShotsTargetGoToTheOthersAroundIt) {
  AttachedSkill(1, R"("m_allElemLightChain": [{"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent"},
    "m_impactData": {"m_shootId": 9}, "m_chainData": {"m_position": {"m_type": "FromTarget",
      "m_targetType": "RandomTarget", "m_selectTargetMode": "Parallel", "m_chainFirstSelectDist": 3}}}])");
  Learn({1});
  ActorEntity* target = Enemy(0, 10);
  Enemy(3, 10);
  Enemy(0, 2);
  Enemy(0, 12);
  Shoot(1, 0, target);
  RunUntil(1);
  // Each pair begins with the enemy's index in spawn order. The enemy at (3, 10) is exactly 3 away
  // from the target and still counts, (0, 12) is 2 away, and (0, 2) is left out at 8. The target
  // itself, index 0, is not hit by the chain.
  EXPECT_THAT(EnemyHits(), ElementsAre(std::pair(1, 100), std::pair(3, 100)));
}

TEST_F(RepeatSkills, ASummonNeedsItsOwnShotIdTooAndAppearsAtTheTarget) {
  const auto summon = [](int32_t ownShootId) {
    return Format(R"({{"m_triggerType": 1, "m_triggleRepeat": {{"m_eventType": "ShootEvent", "m_shootId": 2}},
                      "m_npcResID": 1, "m_summonNpcCount": 1, "m_shootID": {0}}})",
                  ownShootId);
  };
  // Both elements listen for shot 2, but only the one whose own m_shootID is 2 as well summons, so
  // the hero's side grows from one actor to two.
  AttachedSkill(1, Format(R"("m_allElemSummonNpc": [{0}, {1}])", summon(0), summon(2)));
  Learn({1});
  Shoot(1, 2, Enemy(4, 5));

  const ActorList& side = Context().actorMgr->GetAllActorsBySide(Hero()->Side);
  ASSERT_EQ(side.size(), 2u);
  EXPECT_EQ(side.back()->Position(), TSVector(4, 0, 5));
}

TEST_F(RepeatSkills, TheClientHearsOfTheEndOfOnlyThoseHandlesThatItWasToldOf) {
  for (const uint32_t skillId : {1, 2}) AttachedSkill(skillId, R"("m_allElemEffect": [{"m_triggerType": 1}])");
  // This cast must come before the callbacks are set: the client is then never told of the first
  // handle, and its end has to stay unreported too.
  Cast(1);
  std::vector<uint32_t> created;
  std::vector<uint32_t> ended;
  SkillRepeatVisualInterface& visual = Repeats().VisualInter;
  visual.OnCreateEffectHandle = [&](uint32_t handleGID, uint32_t, const auto&) { created.push_back(handleGID); };
  visual.OnDestroyHandle = [&](uint32_t handleGID, uint32_t) { ended.push_back(handleGID); };
  Cast(2);

  EndBattle();
  EXPECT_EQ(created.size(), 1u);
  EXPECT_EQ(ended, created);
}

TEST_F(RepeatSkills, ElementsThatWouldAnswerTheirOwnShotAreRefused) {
  const std::string onOwnShot = R"([{"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent"}}])";
  AttachedSkill(1, Format(R"("m_allElemBullet": {0}, "m_allElemShootPoint": {0}, "m_allElemLightChain": {0},
                             "m_allRuleEvent": [{1}])",
                          onOwnShot, ChanceShot(0, 0)));
  Learn({1});
  // The bullet, the area, the chain and the rule are each reported once, already at the cast and
  // before any shot.
  EXPECT_EQ(Problems().size(), 4u);
  Shoot(1);
  EXPECT_THAT(Bullets(), IsEmpty());
}

TEST_F(RepeatSkills, RulesThatAnswerEachOtherAreStoppedEvenWhenTheyBranch) {
  // Both rules are doubled, so each level of the chain has twice as many answers as the one
  // before. Ending only the branch that reaches the limit would leave some 2 to the power of 256
  // branches to walk, so the whole event has to be dropped, with a single report.
  AttachedSkill(1, Format(R"("m_allRuleEvent": [{0}, {0}, {1}, {1}])", ChanceShot(1, 2), ChanceShot(2, 1)));
  AttachedSkill(2, Own(R"("m_eventType": "ShootEvent")"));
  Learn({1, 2});
  Shoot(1, 1);
  EXPECT_THAT(Problems(), ElementsAre(testing::HasSubstr("trigger each other more than 256 deep")));

  Shoot(2);
  EXPECT_THAT(Reactions(), ElementsAre(2)) << "the next event is served again";
}

TEST_F(RepeatSkills, AreasThatAnswerEachOtherCannotKeepATickFromEnding) {
  const auto area = [](int32_t onShootId, int32_t shootId) {
    return Format(R"({{"m_triggerType": 1, "m_triggleRepeat": {{"m_eventType": "ShootEvent", "m_shootId": {0}}},
                      "m_impactData": {{"m_shootId": {1}, "m_ImpactType": "IMPACT_NONE"}}}})",
                  onShootId, shootId);
  };
  // Shot 1 causes two shots 2, and each of these causes a shot 1, so the number doubles with every
  // second step. The limit that ends this is the count of bullets in the tick, not the depth of
  // the chain.
  AttachedSkill(1, Format(R"("m_allElemShootPoint": [{0}, {0}, {1}])", area(1, 2), area(2, 1)));
  Learn({1});
  Enemy(0, 2);
  Shoot(1, 1);
  Tick();
  EXPECT_THAT(Problems(), ElementsAre(testing::HasSubstr("more than 10000 bullets in one tick")));
  EXPECT_THAT(Bullets(), IsEmpty());
}

// Notes hits and endings in one list, because their order is what the tests compare.
class RepeatManagerLife : public RepeatSkills {
 protected:
  // The hero is destroyed while his bullet is on its way to an enemy.
  void SetUp() override {
    ActiveSkill(1, R"("m_allElemBullet": [{"m_triggleStart": {"m_eventType": 1}}],
                      "m_allElemEffect": [{"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent"}}])");
    SkillRepeatVisualInterface& visual = Repeats().VisualInter;
    // Even an empty callback counts as telling the client of the handle. Without it the end of the
    // handle would not be reported and "handle ends" would be missing.
    visual.OnCreateEffectHandle = [](uint32_t, uint32_t, const SkillElemEffect&) {};
    visual.OnShootTarget = [this](uint32_t, uint32_t, const auto&) { seen.push_back("hit"); };
    visual.OnDestroyHandle = [this](uint32_t, uint32_t) { seen.push_back("handle ends"); };
    visual.OnSelfDestroy = [this] { seen.push_back("manager ends"); };
    Enemy(0, 6);
    Cast(1);
    Context().actorMgr->DestroyActor(Hero());
    Tick();
    // A failed assertion in SetUp skips the test body, so the tests can rely on a manager that has
    // outlived its hero and a bullet that has not hit yet.
    ASSERT_THAT(seen, IsEmpty());
  }

  std::vector<std::string> seen;
};

TEST_F(RepeatManagerLife, LastsUntilTheLastBulletHasHit) {
  RunUntil(1);
  EXPECT_THAT(seen, ElementsAre("hit", "handle ends", "manager ends"));
  // The manager can still be called after its end, and it answers the shot with a log entry.
  Shoot(1);
  EXPECT_TRUE(Logged("repeat mgr is destroy"));
}

TEST_F(RepeatManagerLife, EndsWithTheBattleWhenBulletsStillFly) {
  EndBattle();
  // The bullet no longer hits, but the handle still ends before its manager.
  EXPECT_THAT(seen, ElementsAre("handle ends", "manager ends"));
}

}  // namespace
}  // namespace BattleCore
