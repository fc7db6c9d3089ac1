/*
 * Plays battles with their visuals and checks what comes into sight, when it goes, and that
 * nothing stays behind. Battles are driven by a script, by spawned monsters or by hits handed
 * straight to an actor's visual component. Time then moves by ticks, which the battle counts, or
 * by RunFor, which also takes fractions of a second. Effects are short, so Watch looks for them
 * after each tick instead of once at the end. SetUp notes the timers that live outside a battle,
 * and ExpectNothingLeft compares against that list once the battle is over.
 */
#include <gmock/gmock.h>

#include <set>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Model/Model.h"
#include "Engine/Scene/World.h"
#include "GameBase/scene/EntityTransformBinder.h"
#include "GameLogic/battle/visual/DamageText.h"
#include "GameLogic/battle/visual/DamageTips.h"
#include "GameLogic/battle/visual/HpBar.h"
#include "GameLogic/battle/visual/SkillImpactCmptVisual.h"
#include "GameLogic/scene/actor/ActorAnimator.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/Table.h"
#include "GameProto/texts/BattleTexts.h"
#include "Support/Paths.h"
#include "Support/startup/ShownBattle.h"
#include "battlerunner/ContentDriver.h"
#include "battlerunner/Runner.h"

namespace TzGame {
namespace {

using BattleCore::DamageInfo;

class ShownFight : public ShownBattle {
 protected:
  // The damage is taken by value so that callers can write just the fields they test while the
  // direction is filled in here. No skill is cast, so the visuals see exactly these fields.
  static void Hit(const GameActor& victim, DamageInfo damage) {
    damage.impactDir = {0, 0, 1};
    victim.GetCmpt<SkillImpactCmptVisual>()->ProcessEntityImpact(0, damage, {});
  }
  static SceneObject& BodyOf(const GameActor& actor) {
    return *Ref(actor.Display().GetModelGo(ModelType::MainModelType));
  }
  static bool Glows(const GameActor& actor) {
    return BodyOf(actor).Get<Model>()->SharedMaterial()->keywords.contains("HIGHLIGHT_ON");
  }
  static ImageHandle Fill(const GameActor& actor, const std::string& name) {
    return actor.GetCmpt<HpBar>()->GoHpBar().find<ImageHandle>("bar/" + name);
  }

  // Those of the names that are seen at some time in so many ticks.
  std::set<std::string> Watch(int ticks, const std::set<std::string>& names) {
    std::set<std::string> seen;
    // Only names that were asked for get into the set, so being equal to names means that nothing
    // is missing and the loop can stop early. The names need not be in sight at the same time.
    for (int tick = 0; tick < ticks && seen != names; ++tick) {
      Tick();
      for (const std::string& name : names) {
        if (!seen.contains(name) && CountShown(name) > 0) seen.insert(name);
      }
    }
    // What was seen is returned instead of a yes or no, so a failed comparison prints which names
    // are lacking.
    return seen;
  }

  void SetUp() override {
    ShownBattle::SetUp();
    Wait(6);
    // Taken after the wait, so that timers which run out soon after the start are not counted
    // among those that belong outside a battle.
    m_timersAtHome = GameTimerMgr::Instance().LiveSources();
  }

  // Ends the battle itself, so a test calls it last or before work that needs no running battle.
  // The pause after End gives fading and delayed things time to go before they are counted.
  void ExpectNothingLeft() {
    End();
    RunFor(6);
    EXPECT_EQ(ActorManager::Instance().ActorCount(), 0u);
    EXPECT_EQ(EffectSys::Instance().EffectCount(), 0u);
    EXPECT_EQ(EntityTransformBinderPool::MovingCount(), 0u);
    // Compared with the noted list and not with zero, because some timers may live on outside a
    // battle.
    EXPECT_EQ(GameTimerMgr::Instance().LiveSources(), m_timersAtHome);
    EXPECT_EQ(DamgeTipsCtrl::Instance().GetTipsNum(), 0u);
    EXPECT_EQ(AudioSys::Instance().GameMgr().PlayingCount(), 0u);
    EXPECT_EQ(CountShown("EnemyHpBar") + CountShown("PlayerHpBar"), 0);
    for (const SceneObject* root : World::Instance().sceneRoots) {
      // A root that is switched off may keep its renderers: null is then compared with null. Under
      // an active root, a renderer that is found fails the check, and the root's name is printed.
      EXPECT_EQ(root->IsActive() ? root->GetBelow<Renderer>() : nullptr, nullptr) << root->Name();
    }
  }

  std::vector<std::string> m_timersAtHome;
};

TEST_F(ShownFight, TheSampleStageRunsAsItDoesUnseenAndLeavesNothingBehind) {
  script = BattleRunner::Script::Parse(
      *BattleRunner::ReadFile(TestPaths::Source() + "/tools/battlerunner/first_stage.battle"));
  BeginBattle();
  std::vector<BattleRunner::TickState> ticks;
  // The cap turns a battle that never finishes into a failed comparison instead of an endless
  // loop. The state is noted after the tick and before the next look at the flag, so the finishing
  // tick is in the list too.
  while (!context->IsBattleFinish && ticks.size() < 3000) {
    Tick();
    ticks.push_back(BattleRunner::CaptureState(*context));
  }
  ExpectNothingLeft();

  // The same script and seed are played again without visuals. Equal hashes mean that showing the
  // fight has not changed its course.
  const BattleRunner::Outcome unseen = BattleRunner::Play(script, kSeed);
  EXPECT_TRUE(unseen.isWon);
  EXPECT_EQ(BattleRunner::HashOf(ticks), BattleRunner::HashOf(unseen.recording.ticks));
}

TEST_F(ShownFight, TheHerosSkillsAreSeenAndEndWithTheBattle) {
  // Much health and a weak attack keep both sides alive long enough for the whole list of effects
  // to come up.
  script = BattleRunner::Script::Parse(
      "hp 90000\nattack 5\nmp 100\nlearn 3\nlearn 12\nlearn 13\n30 skill 1004\n60 skill 1003\n90 skill 1005");
  Role().m_fabaoList = {1};
  BeginBattle();
  Spawn(12);
  const std::set<std::string> effects = {"eff_sword_arc",     "eff_sword_bullet", "eff_hit",     "eff_lightning",
                                         "eff_lightning_hit", "eff_sword_orbit",  "eff_quake",   "eff_fire",
                                         "eff_ice",           "eff_burning",      "eff_chilled", "DamageTip"};
  EXPECT_EQ(Watch(600, effects), effects);

  // The homing sword is the gourd's.
  for (int tick = 0; tick < 600 && CountShown("Gourd") > 0; ++tick) Tick();
  // Also fails if the loop above ran out of its 600 ticks with the gourd still in sight. A second
  // later the gourd must be back.
  EXPECT_EQ(CountShown("Gourd"), 0);
  RunFor(1);
  EXPECT_EQ(CountShown("Gourd"), 1);
  ExpectNothingLeft();
}

TEST_F(ShownFight, ThunderOfTheLibraryStrikesWhomItJumpsTo) {
  script = BattleRunner::Script::Parse("hp 90000\nattack 5\nlearn 14");
  BeginBattle();
  Spawn(12);
  Spawn(14);
  // Watch returns nothing but the names it was given, so a size of 2 means that both were seen.
  // The second monster is there to be jumped to.
  EXPECT_THAT(Watch(300, {"eff_lightning", "eff_lightning_hit"}), testing::SizeIs(2));
}

TEST_F(ShownFight, TheMonstersSkillsAreSeenAndEndWithTheBattle) {
  script = BattleRunner::Script::Parse("hp 900000\nattack 1");
  BeginBattle();
  for (uint32_t monsterId : {2, 11, 12, 13, 14, 16, 17, 18, 21, 22, 23}) Spawn(monsterId);
  const std::set<std::string> effects = {"eff_dart",  "eff_foe_slash", "eff_warn_circle", "eff_fireball",
                                         "eff_spore", "eff_warn_lane", "eff_warn_line",   "eff_foe_bullet",
                                         "eff_ray",   "eff_ice",       "eff_hurt"};
  EXPECT_EQ(Watch(1500, effects), effects);
  ExpectNothingLeft();
}

TEST_F(ShownFight, AHitFlashesSquashesAndStaggersForAMoment) {
  BeginBattle();
  const GameActor& bandit = Spawn(11);
  Hit(bandit, {.damage = 10, .sourceType = BattleCore::DamageSourceType::SourceBullet});
  // The first look, at 0.08 seconds, falls inside the squash of 0.12. The second, at 0.16, is past
  // it, so the scale must be exactly one again. The glow lasts longer and is looked for once more
  // at 0.46.
  RunFor(0.08);
  EXPECT_TRUE(Glows(bandit));
  EXPECT_GT(BodyOf(bandit).GetTransform().LocalScale().z, 1.05f);
  EXPECT_EQ(bandit.Animator().MainAnimator()->StateName(), "hit");
  EXPECT_EQ(CountShown("eff_hit"), 1);
  RunFor(0.08);  // the curve takes 0.12 seconds
  EXPECT_EQ(BodyOf(bandit).GetTransform().LocalScale(), Vector3::One());
  RunFor(0.3);
  EXPECT_FALSE(Glows(bandit));

  Hit(bandit, {.damage = 10, .addMP = 5});
  Hit(bandit, {.damage = 10, .isDead = true});
  RunFor(0.1);
  EXPECT_FALSE(Glows(bandit)) << "neither mana nor the last blow flashes";
  // The number of the first hit is still up, 0.56 seconds after it, and counts with the two new
  // ones.
  EXPECT_EQ(CountShown("DamageTip"), 3);
}

TEST_F(ShownFight, TheDeadLoseTheirBarAndGoInAPuffAndTheNextOfTheirKindIsWhole) {
  script = BattleRunner::Script::Parse("attack 9000");
  BeginBattle();
  // A Ref and not a plain reference, since the wolf is gone before the test ends and the Ref then
  // tests as false.
  const Ref<GameActor> wolf = Spawn(15);
  const SceneObject* body = &BodyOf(*wolf);
  // Noted while the wolf lives, because the fade puts another shader on the same body.
  const auto* shader = body->Get<Model>()->SharedMaterial()->shader.get();
  for (int tick = 0; tick < 300 && !wolf->BindEntity->IsDied(); ++tick) Tick();
  Tick();
  EXPECT_FALSE(wolf->GetCmpt<HpBar>()->GoHpBar().shown());
  EXPECT_THAT(Watch(40, {"eff_death"}), testing::SizeIs(1));
  Tick(2);
  EXPECT_NE(BodyOf(*wolf).Get<Model>()->SharedMaterial()->shader.get(), shader) << "it does not fade";
  Tick(30);
  // The wolf has to be gone before the next spawn, which is expected to get the very same body
  // back. That is why the shader and the animation state must have been reset by then.
  ASSERT_FALSE(wolf);

  const GameActor& next = Spawn(15);
  EXPECT_EQ(&BodyOf(next), body);
  EXPECT_EQ(body->Get<Model>()->SharedMaterial()->shader.get(), shader);
  EXPECT_THAT(std::string(next.Animator().MainAnimator()->StateName()), testing::Not(testing::HasSubstr("death")));
}

TEST_F(ShownFight, ABarDropsAtOnceAndItsTrailFollows) {
  BeginBattle();
  const GameActor& bull = Spawn(22);
  EXPECT_EQ(bull.GetCmpt<HpBar>(), nullptr) << "his bar is the HUD's";

  const GameActor& wraith = Spawn(18);
  BattleCore::ActorData& data = *wraith.BindEntity->Data;
  data.SetHP(data.HP() / 2);
  RunFrame();
  // One frame after the health is halved the front bar is already at 0.5, while the trail still
  // stands above 0.9. It needs until the later check, 1.5 seconds on, to come within 0.01 of the
  // same value.
  EXPECT_FLOAT_EQ(Fill(wraith, "m_imgHp")->FillAmount(), 0.5f);
  EXPECT_GT(Fill(wraith, "m_imgChg")->FillAmount(), 0.9f);
  RunFor(1.5);
  EXPECT_NEAR(Fill(wraith, "m_imgChg")->FillAmount(), 0.5f, 0.01f);

  EXPECT_FALSE(Fill(wraith, "m_imgNextHp").shown());
  data.HpCount = 2;
  RunFrame();
  EXPECT_TRUE(Fill(wraith, "m_imgNextHp").shown());

  wraith.BindEntity->BuffMgr->AddBuff(113, nullptr);
  // Hands the buff's event to the visuals now, so the bar can be checked without another tick.
  wraith.BindEntity->FlushVisualEvent();
  EXPECT_FALSE(wraith.GetCmpt<HpBar>()->GoHpBar().shown());
}

TEST_F(ShownFight, NumbersSayWhatAHitHasDone) {
  using namespace TextDefine;
  struct Case {
    DamageInfo damage;
    const char* main;
    TextId top;
    std::optional<int> element = {};
  };
  // Healing loses its sign, so -40 reads 40. Mana goes before damage and a critical hit: 9 damage
  // with 5 mana reads 5. A block goes before a critical hit. An elemental part is split off while
  // it fits: 100 with 30 gives 70 and 30, and 100 with 100 leaves the main text empty. With 130 it
  // exceeds the whole, so 100 stays in one piece and there is no second number.
  const Case cases[] = {
      {{.isMiss = true}, "MISS!", ID_LABEL_MISS_UP_COLOR},
      {{.damage = -40}, "40", ID_LABEL_ADD_HP_UP_COLOR},
      {{.damage = 9, .addMP = 5, .isCrit = true}, "5", ID_LABEL_ADD_MP_UP_COLOR},
      {{.m_runtimeOption = {.m_hitShield = 12}}, "护盾-12", ID_LABEL_HIT_SHIELD_UP_COLOR},
      {{.damage = 7, .magicType = 3}, "7", ID_LABEL_FIRE_UP_COLOR},
      {{.damage = 7, .isCrit = true, .isBlockDamage = true}, "格挡7", ID_LABEL_PARRY_UP_COLOR},
      {{.damage = 100, .isHaveFiveEleDamage = true, .fiveEleDamage = 30}, "70", ID_LABEL_ACT_UP_COLOR, 30},
      {{.damage = 100, .isHaveFiveEleDamage = true, .fiveEleDamage = 100}, "", ID_LABEL_ACT_UP_COLOR, 100},
      {{.damage = 100, .isHaveFiveEleDamage = true, .fiveEleDamage = 130}, "100", ID_LABEL_ACT_UP_COLOR},
  };
  BeginBattle();
  for (const Case& each : cases) {
    const DamageText text = DamageText::Of(each.damage).value();
    EXPECT_EQ(text.main, each.main);
    EXPECT_EQ(text.colors.top, each.top) << each.main;
    EXPECT_EQ(text.fiveEleDamage, each.element) << each.main;
  }
  EXPECT_FALSE(DamageText::Of({}));
  // Place 3 lies 0.8 * 3 = 2.4 up. Place 7 would be the eighth, and it falls back to the origin.
  EXPECT_EQ(DamgeTipsCtrl::SlotOffset(3), (Vector3{-0.75f, 0.8f * 3, 0}));
  EXPECT_EQ(DamgeTipsCtrl::SlotOffset(7), Vector3());
}

TEST_F(ShownFight, EachHitHasItsOwnNumberWhichClimbsToTheNextPlaceAndTheEighthBeginsAnew) {
  BeginBattle();
  const GameActor& bandit = Spawn(11);
  for (int hit = 0; hit < 8; ++hit) Hit(bandit, {.damage = 30});
  EXPECT_EQ(CountShown("DamageTip"), 8);
  // Long enough for the numbers to climb, yet short enough that none of the eight has vanished.
  RunFor(0.9);
  std::vector<float> heights;
  for (const SceneObject* tip : UISys::Mgr().CanvasObject()->Find("DamageTipRoot")->Children()) {
    heights.push_back(tip->GetTransform().Position().y);
  }
  ASSERT_EQ(heights.size(), 8u);
  // The last is left out because it starts over: the first seven rise in the order of the hits,
  // and the eighth ends level with the first.
  EXPECT_TRUE(std::is_sorted(heights.begin(), heights.end() - 1));
  EXPECT_NEAR(heights.back(), heights.front(), 0.01f);
}

TEST_F(ShownFight, NumbersWaitOutAPause) {
  BeginBattle();
  Hit(Hero(), {.damage = 10});
  Clock::SetScale(0);
  // Two seconds would outlast the number if its time ran on during the pause. Once the scale is 1
  // again, 1.1 seconds are enough for it to go.
  RunFor(2);
  EXPECT_EQ(CountShown("DamageTip"), 1);
  Clock::SetScale(1);
  RunFor(1.1);
  EXPECT_EQ(CountShown("DamageTip"), 0);
}

}  // namespace
}  // namespace TzGame
