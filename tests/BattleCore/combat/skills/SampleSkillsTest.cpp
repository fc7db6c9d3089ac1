// The skills of content/SkillDisp, with their rows.
#include <ranges>

#include "BattleCore/combat/SkillFixture.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/display/SkillDispConfigMgr.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "GameProto/ResDef/SummonSkillConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Text.h"
#include "Support/BattleCore/DrawnMarks.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

using testing::IsEmpty;

constexpr uint32_t kNormalAttack = 1001;
// How far ahead of the caster the target stands in Hurts; the test of round marks uses it as the
// centre of blows that land on the target.
constexpr int kAim = 5;

class SampleSkills : public SkillFixture {
 protected:
  // Three enemies in a row in front of the hero; the first is the target.
  size_t HitsOf(uint32_t skillId) {
    // The place and health of everybody are reset on each call, because an earlier skill may have
    // moved the hero or pushed and hurt the enemies. Without this the count would depend on which
    // skills ran before.
    Hero()->SetPosition(TSVector::zero);
    while (Enemies().size() < 3) Enemy(0, 2 + 2 * Enemies().size());
    for (size_t i = 0; i < Enemies().size(); ++i) {
      Enemies()[i]->SetPosition({0, 0, 2 + 2 * i});
      Enemies()[i]->Data->SetHP(Enemies()[i]->Data->AttrData().MaxHP);  // some blows take a share of them
    }
    // The cooldown is ignored, as the tests cast the same skill many times in a row.
    Caster().PlaySkill(skillId, Enemies().front(), {.checkCd = false});
    Tick(6 * kTicksPerSecond);
    // A bullet that is still in flight after six seconds would add its hits to the count of the
    // next skill.
    EXPECT_THAT(Bullets(), IsEmpty()) << skillId;
    EXPECT_THAT(Problems(), IsEmpty()) << skillId;
    return TakeHits().size();
  }

  // Whoever stands there, while the caster aims five metres ahead; in the ticks of the game.
  static bool Hurts(uint32_t skillId, double x, double z, int32_t seed = 1) {
    // Each question gets a battle of its own, so no earlier blow, buff or random draw can affect
    // the answer. The same seed gives the same draws.
    TestBattle battle({.seed = seed});
    const ActorEntity& caster = *battle.Spawn({.side = ActorEntitySide::SideAtk});
    const TSVector place = {FP::FromFloat(static_cast<float>(x)), 0, FP::FromFloat(static_cast<float>(z))};
    const ActorEntity& victim = *battle.Spawn({.position = place});
    // The aim is a second actor, apart from the victim, so the direction of the cast stays the
    // same wherever the victim is placed.
    caster.Caster->PlaySkill(skillId, battle.Spawn({.position = {0, 0, kAim}}), {.checkCd = false});
    battle.Tick(60);
    return victim.Data->HP() < victim.Data->AttrData().MaxHP;
  }
};

TEST_F(SampleSkills, EveryRowHasDisplayDataThatLoad) {
  const auto skills = ResBinUtil::ReadResBin<SkillBaseConfg>();
  for (const SkillBaseConfg& skill : skills.value()) {
    if (skill.SkillDispID == 0) continue;  // only told of, on a hero card
    EXPECT_NE(SkillDispConfigMgr::Instance().GetSkillDispData(skill.SkillDispID), nullptr) << skill.SkillID;
  }
}

TEST_F(SampleSkills, TheActiveOnesHitAsOftenAsTheyPromise) {
  // The counts are for the whole row of three enemies over six seconds, so a skill that strikes
  // all three twice counts 6.
  const std::pair<uint32_t, size_t> cases[] = {{kNormalAttack, 1}, {1002, 5}, {1003, 6},
                                               {1004, 4},          {1005, 2}, {2001, 3}};
  for (const auto& [skillId, hitCount] : cases) EXPECT_EQ(HitsOf(skillId), hitCount) << skillId;
}

// The plain normal attack hits once, so the numbers here include that one hit. Each sub-skill is
// tried alone.
TEST_F(SampleSkills, TheSubSkillsAddHitsToTheNormalAttack) {
  Caster().SetMainSkillId(kNormalAttack);
  SubSkillMgr& subSkills = Caster().CreateSubSkillMgr();
  for (const auto& [subSkillId, hitCount] : {std::pair(3001, 2u), {3002, 3u}, {3003, 3u}, {3004, 2u}}) {
    subSkills.AddSubSkillId(subSkillId);
    // Setting the main skill comes after the addition, since the skill has to be built again from
    // the current list of sub-skills.
    subSkills.SetMainSkillId(kNormalAttack, "", "");
    EXPECT_EQ(HitsOf(kNormalAttack), hitCount) << subSkillId;
    // Without this the sub-skills would pile up, and from the second round on the counts would be
    // those of a mixture.
    subSkills.LoseSubSkill(subSkillId);
  }
}

TEST_F(SampleSkills, EveryAttackOfAMonsterOrASummonReachesATargetThatStandsStill) {
  // A set, because several monsters may share a skill and one try of each is enough.
  std::set<uint32_t> skills;
  for (const MonsterCfg& kind : Table<MonsterCfg>()) skills.insert(kind.Skills.begin(), kind.Skills.end());
  for (const ResDef::SummonSkillConfig& row : Table<ResDef::SummonSkillConfig>()) skills.insert(row.SummonSkillID);
  skills.erase(2036);  // rings whose gaps are where he stands; he must not step aside
  // Guards against an empty or wrongly read table, with which the loop below would pass without
  // trying anything.
  EXPECT_GT(skills.size(), 20u);
  for (const uint32_t skillId : skills) {
    // The number 0 stands for no skill, and a skill whose first damage entry has no attribute
    // deals no damage there, so no hit can be demanded of it.
    if (skillId != 0 && SkillConfigMgr::Instance().GetSkillBaseConfig(skillId)->AttrDamageData[0].AttrType != 0) {
      EXPECT_GT(HitsOf(skillId), 0u) << skillId;
    }
  }
}

// The result points into the given display data and is null when no effect's path contains the
// name.
const SkillElemEffect* FindEffect(const SkillDispData& display, std::string_view name) {
  return FindIf(display.m_allElemEffect,
                [&](const SkillElemEffect& effect) { return Contains(effect.m_effectInfo.m_templatePath, name); });
}

DrawnMark MarkOf(const SkillElemEffect& effect) {
  const std::string& path = effect.m_effectInfo.m_templatePath;
  // The key is the part behind the last slash; a path without a slash is used whole, since rfind
  // then yields npos and npos + 1 is 0. An unknown mark throws and fails the test.
  return ReadDrawnMarks().at(path.substr(path.rfind('/') + 1));
}

TEST_F(SampleSkills, AChargeHurtsWhomItsLaneHoldsAndNobodyElse) {
  constexpr double kStep = 0.15;
  // This battle only serves to spawn each monster and measure its body; the blows are tried in the
  // separate battles of Hurts.
  TestBattle battle;
  int count = 0;
  for (const MonsterCfg& kind : Table<MonsterCfg>()) {
    for (const uint32_t skillId : kind.Skills) {
      const auto* skill = SkillConfigMgr::Instance().GetSkillBaseConfig(skillId);
      const auto* effect =
          skill ? FindEffect(*SkillDispConfigMgr::Instance().GetSkillDispData(skill->SkillDispID), "eff_warn_lane")
                : nullptr;
      if (!effect) continue;
      const DrawnMark lane = MarkOf(*effect);
      ++count;
      SCOPED_TRACE(Format("skill {0} of monster {1}", skillId, kind.MonsterID));
      const ActorConfigData& body = SpawnMonster(battle, kind.MonsterID)->ConfigData;
      // The lane has to leave half a metre on top of the body's radius: a radius of 0.7 needs a
      // half width of about 1.2. The 0.01 absorbs rounding.
      EXPECT_LE(body.RuntimeCapusRadius.AsFloat() + 0.5, lane.halfWidth + 0.01) << "its body is broader";
      for (const double step : {-kStep, kStep}) {
        EXPECT_EQ(Hurts(skillId, lane.halfWidth + step, 4), step < 0) << "beside it";
        EXPECT_EQ(Hurts(skillId, 0, lane.end + step), step < 0) << "ahead of it";
        // The sign is turned round here, because behind the caster a smaller z is farther out: a
        // step of -0.15 gives begin + 0.15, which lies inside.
        EXPECT_EQ(Hurts(skillId, 0, lane.begin - step), step < 0) << "behind it";
      }
    }
  }
  EXPECT_GT(count, 10);
}

TEST_F(SampleSkills, ARoundMarkHoldsAllWhomTheBlowHurtsAndNobodyElse) {
  int count = 0;
  for (const SkillBaseConfg& skill : Table<SkillBaseConfg>()) {
    const auto* display = SkillDispConfigMgr::Instance().GetSkillDispData(skill.SkillDispID);
    const SkillElemEffect* effect = display ? FindEffect(*display, "eff_warn_circle") : nullptr;
    if (!effect) continue;
    ++count;
    SCOPED_TRACE(skill.SkillID);
    // The mark is drawn for a scale of 1, so a half width of 1 at scale 3 warns of a radius of 3.
    const double radius = MarkOf(*effect).halfWidth * effect->m_effectInfo.m_scale.AsFloat();
    // A range element is centred on the caster at the origin, any other on the target.
    const int middle = effect->IsRangeElement() ? 0 : kAim;
    // Some add places by chance, which may lie there too.
    const auto isAlwaysHurt = [&](double distance) {
      // The point counts as covered only if the victim is hurt with all eight seeds, so a chance
      // hit outside the circle in some of them does no harm.
      return std::ranges::all_of(std::views::iota(1, 9),
                                 [&](int seed) { return Hurts(skill.SkillID, 0, middle + distance, seed); });
    };
    // The margins are narrow on purpose: a blow 0.05 smaller than its mark, or slightly larger,
    // already fails.
    EXPECT_TRUE(isAlwaysHurt(radius - 0.05));
    EXPECT_FALSE(isAlwaysHurt(radius + 0.01));
  }
  EXPECT_GT(count, 10);
}

TEST_F(SampleSkills, TheElementsOfTheSwordFollowEveryNormalAttack) {
  Caster().SetMainSkillId(kNormalAttack);
  Cast(1012);
  // The attack alone hits once, so the other three or more come from the burning.
  EXPECT_GE(HitsOf(kNormalAttack), 4u);  // it burns on
  Cast(1013);
  Cast(kNormalAttack, Enemies().front());
  Tick(kTicksPerSecond);
  // The last enemy of the row was not the target and serves as the measure for the slowed one,
  // which avoids a fixed number for the speed.
  EXPECT_LT(Enemies().front()->Data->AttrData().MoveSpeed, Enemies().back()->Data->AttrData().MoveSpeed);
  Cast(1014);
  Cast(kNormalAttack, Enemies().front());
  Tick(kTicksPerSecond);
  EXPECT_THAT(EnemyHits(), testing::Contains(testing::Key(2)));
}

TEST_F(SampleSkills, TheGuardingSwordsNeverRest) {
  Enemy(0, 2);
  Cast(1011);
  RunUntil(60);
  // Throws away the hits of the first minute, so what is found next was dealt between seconds 60
  // and 62.
  TakeHits();
  RunUntil(62);
  EXPECT_THAT(TakeHits(), testing::Not(IsEmpty()));
}

TEST_F(SampleSkills, TheAttachedOneFollowsSomeNormalAttacks) {
  Caster().SetMainSkillId(kNormalAttack);
  Cast(1006);
  size_t hitCount = 0;
  for (int attack = 0; attack < 20; ++attack) hitCount += HitsOf(kNormalAttack);
  // Twenty attacks deal 20 hits by themselves. More than 20 shows that the attached skill joined
  // in, fewer than 35 that it did not join every time.
  EXPECT_THAT(hitCount, testing::AllOf(testing::Gt(20u), testing::Lt(35u)));
}

}  // namespace
}  // namespace BattleCore
