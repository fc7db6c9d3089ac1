// Shoot points, shields and rays.
#include "BattleCore/combat/SkillFixture.h"
#include "BattleCore/combat/bullets/RayBullet.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The element runs for the first two seconds of the cast.
std::string Element(std::string_view list, std::string_view fields) {
  return Format(R"("{0}": [{{"m_triggleStart": {{"m_eventType": 1}},
                             "m_triggleStop": {{"m_eventType": 1, "m_eventTime": 2}}, {1}}}])",
                list, fields);
}

std::string ShootPoint(std::string_view fields) { return Element("m_allElemShootPoint", fields); }

class ShotAreas : public SkillFixture {};

TEST_F(ShotAreas, StrikeInTheirRhythmForAsLongAsTheyLive) {
  // The times count from the cast. With a fire count of 0 the strikes go on until the point ends:
  // 0.25, 1 and 1.75 fit into the element's two seconds, 2.5 does not. A delay of 9 is cut short,
  // and the one strike falls at the end, at 2. A separate life of 4 outlasts the element, but the
  // strike due at 4 itself no longer happens.
  const struct {
    const char* fields;
    std::vector<FP> times;
  } cases[] = {
      {R"("m_shootFireCount": {"m_fireCount": 2, "m_delayStart": 0.25, "m_fireInterval": 0.75})", {0.25_fp, 1}},
      {R"("m_shootFireCount": {"m_fireCount": 0, "m_delayStart": 0.25, "m_minTargetImpactDurTime": 0.75})",
       {0.25_fp, 1, 1.75_fp}},
      {R"("m_shootFireCount": {"m_delayStart": 9})", {2}},
      {R"("m_shootFireCount": {"m_fireCount": 0, "m_delayStart": 1, "m_fireInterval": 1},
          "m_shootPointLife": {"m_lifeType": "LifeSepearte", "m_lifeTime": 4})",
       {1, 2, 3}},
      {R"("m_impactData": {"m_ImpactType": "IMPACT_NONE"})", {}},
  };
  for (uint32_t i = 0; i < std::size(cases); ++i) ActiveSkill(i + 1, ShootPoint(cases[i].fields));
  Enemy(0, 2);

  for (uint32_t i = 0; i < std::size(cases); ++i) {
    // The battle clock runs on from case to case, and RunUntil takes a time on that clock.
    const FP start = Context().time;
    Cast(i + 1);
    RunUntil(start + 5);
    std::vector<FP> times;
    for (const Hit& hit : TakeHits()) times.push_back(hit.time - start);
    EXPECT_EQ(times, cases[i].times) << cases[i].fields;
    EXPECT_THAT(Bullets(), IsEmpty());
  }
}

TEST_F(ShotAreas, HaveTheirShapeAndCentre) {
  // The rectangle is centred on the caster: a length of 14 reaches 7 both ways and so also strikes
  // enemy 2 behind him, while enemy 1 is outside its width. The 60 degree sector looks forward and
  // leaves just enemy 0. In the last case the centre moves 2 backwards, onto enemy 2.
  const std::pair<const char*, std::vector<int>> cases[] = {
      {R"({"m_type": "SHOOTTEST_RADIUS"})", {0, 1, 2}},
      {R"({"m_type": "SHOOTTEST_RANGE", "m_range": {"m_angle": 60}})", {0}},
      {R"({"m_type": "SHOOTTEST_RECT", "m_rect": {"m_length": 14, "m_width": 1}})", {0, 2, 3}},
      {R"({"m_range": {"m_radiusOut": 1}, "m_centerParam": {"m_distance": -2}})", {2}}};
  for (uint32_t i = 0; i < std::size(cases); ++i) {
    ActiveSkill(i + 1, ShootPoint(R"("m_shootTestParam": )" + std::string(cases[i].first)));
  }
  for (const TSVector2 position : {TSVector2(0, 2), {2, 0}, {0, -2}, {0, 6}}) Enemy(position.x, position.y);

  for (uint32_t i = 0; i < std::size(cases); ++i) {
    Cast(i + 1);
    Tick(3 * kTicksPerSecond);
    std::vector<int> struck;
    for (const Hit& hit : TakeHits()) struck.push_back(hit.enemy);
    EXPECT_EQ(struck, cases[i].second) << cases[i].first;
  }
}

TEST_F(ShotAreas, OfOneSkillMayShareTheirLimitBeyondAReload) {
  AttachedSkill(1, R"("m_allElemShootPoint": [{"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "TriggerSelf"},
                                               "m_shareFireInterval": 1}])");
  Enemy(0, 2);
  Cast(1);
  Caster().RepeatTriggerMgr().TriggerSelfEvent(1, 0);
  // The event is raised twice but one hit is expected, because both points draw on the same fire
  // limit.
  Caster().RepeatTriggerMgr().TriggerSelfEvent(1, 0);
  Caster().ReloadSkillDisp(1);
  // Releasing what the reload retired before the tick makes the points strike without the old
  // skill data.
  Context().FreeRetired();
  Tick();
  EXPECT_EQ(TakeHits().size(), 1u);
}

TEST_F(ShotAreas, OfADeadCasterDoDamageOnlyWhenTheySaySo) {
  // The text stops inside an open element, so whatever is appended must close both the impact data
  // and the element.
  const std::string late = R"({"m_shootFireCount": {"m_delayStart": 0.25}, "m_impactData": )";
  AttachedSkill(1, R"("m_allElemShootPoint": [)" + late + R"({"m_damageRatio": 2}}, )" + late +
                       R"({"m_damageWhenCasterDeath": true}}])");
  Enemy(0, 2);
  Cast(1);
  Kill(Hero());
  RunUntil(0.25_fp);
  // The ratio of 2 tells the points apart: a strike of the first would show as 200, so the 100
  // must come from the second.
  EXPECT_THAT(EnemyHits(), ElementsAre(std::pair(0, 100)));
}

TEST_F(ShotAreas, AnElementEndsOnlyItsOwnPointNotTheNextUserOfItsMemory) {
  ActiveSkill(1, ShootPoint(R"("m_shootFireCount": {"m_fireCount": 1})"));
  AttachedSkill(2, ShootPoint(R"("m_shootFireCount": {"m_fireCount": 0})"));
  Cast(1);
  // Kept for its address alone and never dereferenced, since the point is gone after the next
  // tick. The point of skill 2 is expected at the same address. When skill 1's element stops at 2
  // it must not take that one down, which is why the check waits until 3.
  const Bullet* spent = Bullets().at(0);
  Tick();
  Cast(2);
  RunUntil(3);
  EXPECT_THAT(Bullets(), ElementsAre(spent));
}

TEST_F(ShotAreas, CircleTheirAnchorAtAChangingDistanceAndEndWithIt) {
  // The point starts 2 in front of the hero, turns 90 degrees a second and moves outwards by 1 a
  // second up to 5. After one second that is a quarter turn at distance 3. After four it is a full
  // turn, with the distance held at 5 instead of 6. The lifetime of 99 leaves the hero's
  // destruction as the cause of its end.
  AttachedSkill(
      1, ShootPoint(R"("m_shootFireCount": {"m_fireCount": 0}, "m_shootPointLife": {"m_lifeType": 1, "m_lifeTime": 99},
    "m_position": {"m_moveType": "FollowActorRotate", "m_rotateParma": {
      "m_distance": 2, "m_moveRotateSpeed": 90, "m_exParam": {"m_distType": "MoveOnce", "m_targetDis": 5, "m_initSpeed": 1}}})"));
  Cast(1);
  RunUntil(1);
  EXPECT_THAT(Bullets().at(0)->transform.Position(), IsNear(TSVector(-3, 1, 0)));
  RunUntil(4);
  EXPECT_THAT(Bullets().at(0)->transform.Position(), IsNear(TSVector(0, 1, 5)));
  Context().actorMgr->DestroyActor(Hero());
  Tick();
  EXPECT_THAT(Bullets(), IsEmpty());
}

TEST_F(ShotAreas, AWrongPositionTypeIsReportedWithoutLosingTheTick) {
  ActiveSkill(1, ShootPoint(R"("m_position": {"m_type": "FromHitPoint"})"));
  EXPECT_NO_THROW(Cast(1));
  EXPECT_TRUE(Logged("invalid pos type: FromHitPoint"));
}

TEST_F(ShotAreas, AShieldStopsEnemyBulletsUntilItsDelayIsOverAndLetsOwnOnesPass) {
  // The shield covers 2 to 4 in front of the hero, between him and the enemy at 6. Its element
  // stops at 2 and the delay adds 2 more, so it still stands for the shots at 2.25 and is gone for
  // the one at 4.5.
  ActiveSkill(1, ShootPoint(R"("m_disableImpact": true, "m_effectInfo": {"m_delayDestroyTime": 2},
    "m_position": {"m_posOffset": [0, 0, 3]}, "m_shootTestParam": {"m_range": {"m_radiusOut": 1}})"));
  ActiveSkill(2, Element("m_allElemBullet", R"("m_bulletData": {"m_shootRange": 9})"));
  ActorEntity* enemy = Enemy(0, 6);
  enemy->SetForward(TSVector::back);
  const int32_t fullHp = Hero()->Data->HP();

  Cast(1);
  RunUntil(2.25_fp);
  Cast(2);
  enemy->Caster->PlaySkill(2);
  RunUntil(4.5_fp);
  // The single hit is the hero's own bullet, which passed the shield that stopped the enemy's.
  EXPECT_EQ(TakeHits().size(), 1u);
  EXPECT_EQ(Hero()->Data->HP(), fullHp);

  enemy->Caster->PlaySkill(2);
  RunUntil(6);
  EXPECT_LT(Hero()->Data->HP(), fullHp);
}

std::string Ray(std::string_view moveType) {
  // This call already resolves the doubled braces. Element then receives the result as an
  // argument, which is not parsed again. The interval of 9 lets a ray strike each target once
  // within a test.
  return Element("m_allElemBullet", Format(R"(
    "m_bulletData": {{"m_bulletType": "RayBullet", "m_initMoveSpeed": 8, "m_rayBulletSourcePosMoveType": "{0}"}},
    "m_bulletTestParam": {{"m_hasShootPoint": true, "m_shootFireCount": {{"m_fireCount": 0, "m_minTargetImpactDurTime": 9}},
                          "m_shootTestParam": {{"m_type": "SHOOTTEST_DYNAMIC_RAY", "m_dynamicRay": {{"m_width": 0.5}}}}}})",
                                           moveType));
}

TEST_F(ShotAreas, ARayGrowsToTheWallBurnsWhatItCoversAndEndsWithItsElement) {
  ActiveSkill(1, Ray("MoveTypeNone"));
  WallAt(6);
  // The ray grows outwards, so enemy 1 at distance 2 is struck before enemy 0 at 5. Enemy 2 is
  // beside its width of 0.5 and enemy 3 behind the wall. At speed 8 it would be 12 long by 1.5
  // seconds, but it stops just short of the wall.
  for (const TSVector2 position : {TSVector2(0, 5), {0, 2}, {1.25_fp, 3}, {0, 9}}) Enemy(position.x, position.y);
  Cast(1);
  RunUntil(1.5_fp);
  EXPECT_THAT(Bullets().at(0)->transform.Position(), IsNear(TSVector(0, 1, 5.99_fp)));
  EXPECT_THAT(EnemyHits(), ElementsAre(std::pair(1, 100), std::pair(0, 100)));
  RunUntil(2);
  EXPECT_THAT(Bullets(), IsEmpty());
}

TEST_F(ShotAreas, ARayFollowsItsCasterOrSweepsAlongTheWall) {
  AttachedSkill(1, Ray("MoveTypeFollowActor"));
  AttachedSkill(2, Ray("MoveTypeFollowActorRotate"));
  WallAt(4);
  Cast(1);
  Cast(2);
  RunUntil(1);
  Hero()->SetPosition({-1, 0, 0});
  Hero()->SetForward({1, 0, 1});
  Tick();
  EXPECT_EQ(Bullets().at(0)->transform.SourcePosition(), TSVector(-1, 0, 0));
  // The first ray takes over the hero's new position and keeps its end, ignoring the turn. The
  // second takes over the turn and keeps its origin: 45 degrees from x = 0 meets the wall at x =
  // 4, whereas from the hero's new x of -1 it would be 3. The tolerance allows for the small gap
  // left before the wall.
  EXPECT_THAT(Bullets().at(0)->transform.Position(), IsNear(TSVector(0, 1, 4), 0.02_fp));
  EXPECT_THAT(Bullets().at(1)->transform.Position(), IsNear(TSVector(4, 1, 4), 0.02_fp));
}

}  // namespace
}  // namespace BattleCore
