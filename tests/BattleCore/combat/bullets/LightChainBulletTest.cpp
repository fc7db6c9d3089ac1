/*
 * Casts skills that hold one light chain element and checks whom the chain strikes, in which
 * order, and where its nodes lie. A test writes its skill as JSON, places enemies around a hero at
 * the origin, casts, advances the battle clock and compares the hits gathered since they were last
 * taken. A skill has to be defined before its cast, and hits of an earlier step have to be taken
 * out before the next ones are judged.
 */
#include "BattleCore/combat/bullets/LightChainBullet.h"

#include "BattleCore/combat/SkillFixture.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

std::string ChainSkill(std::string_view chainFields) {
  // Format turns the doubled braces into single ones, while the fields come in as an argument and
  // keep theirs as written.
  return Format(R"("m_allElemLightChain": [{{"m_triggleStart": {{"m_eventType": 1}},
      "m_triggleStop": {{"m_eventType": 1, "m_eventTime": 1}}, "m_chainData": {{"m_moveNodeTime": 0.25, {0}}}}}])",
                chainFields);
}

class LightChains : public SkillFixture {
 protected:
  std::vector<int> StruckEnemies() {
    std::vector<int> struck;
    for (const Hit& hit : TakeHits()) struck.push_back(hit.enemy);
    return struck;
  }
};

TEST_F(LightChains, ChooseTheirTargetsInOrder) {
  // Enemies 1 and 2 stand 2 away from enemy 0 but 4 from each other, so a reflect distance of 2
  // leads back through 0 each time: 0, 1, 0, 2, 0. A first distance of 6 takes in enemies 0 and 3,
  // at 6 and 3, but not the other two at about 6.3.
  const std::pair<const char*, std::vector<int>> cases[] = {
      {R"("m_reflectCount": 0)", {0}},
      {R"("m_reflectCount": 4)", {0, 1, 2, 3}},
      {R"("m_reflectCount": 5, "m_position": {"m_chainReflectDistance": 2})", {0, 1, 0, 2, 0}},
      {R"("m_position": {"m_targetType": "RandomTarget"})", {3}},
      {R"("m_position": {"m_targetType": "RandomTarget", "m_chainFirstSelectDist": 1})", {}},
      {R"("m_position": {"m_targetType": "RandomTarget", "m_selectTargetMode": "Parallel", "m_maxSelectTargetCount": 2})",
       {0, 1}},
      {R"("m_position": {"m_targetType": "RandomTarget", "m_selectTargetMode": "Parallel", "m_chainFirstSelectDist": 6})",
       {0, 3}},
      {R"("m_seqTimeBulletNum": 2)", {0, 0, 0}},
  };
  for (uint32_t i = 0; i < std::size(cases); ++i) ActiveSkill(i + 1, ChainSkill(cases[i].first));
  for (const TSVector2 position : {TSVector2(0, 6), {2, 6}, {-2, 6}, {0, -3}}) Enemy(position.x, position.y);

  for (uint32_t i = 0; i < std::size(cases); ++i) {
    Cast(i + 1, Enemies().front());
    Tick(3 * kTicksPerSecond);
    EXPECT_EQ(StruckEnemies(), cases[i].second) << cases[i].first;
    EXPECT_THAT(Bullets(), IsEmpty());
  }
}

TEST_F(LightChains, GoOnFromATargetThatDiesOnTheWayAndNeedALivingOneToStart) {
  ActiveSkill(1, ChainSkill(R"("m_reflectCount": 2)"));
  ActorEntity* first = Enemy(0, 4);
  // The dead actor has to outlast the two seconds run below, because it is aimed at once more.
  first->ConfigData.m_diedDestroyTime = 9;
  Enemy(2, 4);
  Cast(1, first);
  Tick(2);
  Kill(first);
  TakeHits();
  RunUntil(2);
  EXPECT_THAT(StruckEnemies(), ElementsAre(1));

  Cast(1, first);
  EXPECT_TRUE(Logged("Target Actor is died, SKillId: 1"));
}

TEST_F(LightChains, TellTheirVisualWhereEachNodeStartsAndHowFarItHasCome) {
  ActiveSkill(1, ChainSkill(R"("m_reflectCount": 2)"));
  Enemy(0, 4);
  Enemy(2, 4);
  Cast(1, Enemies().front());
  std::map<uint32_t, std::pair<TSVector, TSVector>> nodes;
  LightChainVisualInterface& visual = static_cast<LightChainBullet*>(Bullets().at(0))->VisualInter;
  visual.CreateLightNode = [&](uint32_t node, const TSVector& start) { nodes[node].first = start; };
  visual.UpdateNodePos = [&](uint32_t node, const TSVector& end) { nodes[node].second = end; };

  // Node 1 uses up 0.25 of these 0.375 seconds, which leaves node 2 halfway through its own 0.25:
  // 1 of the 2 units between the enemies.
  Tick(1 + kTicksPerSecond * 3 / 8);
  EXPECT_EQ(nodes[1], std::pair(TSVector(0, 1, 0), TSVector(0, 1, 4)));
  EXPECT_EQ(nodes[2], std::pair(TSVector(0, 1, 4), TSVector(1, 1, 4)));
}

TEST_F(LightChains, AReusedChainDoesNotFollowTheActorOfItsLastUse) {
  ActiveSkill(1, ChainSkill(R"("m_position": {"m_moveType": "FollowActor"})"));
  ActiveSkill(2, ChainSkill(R"("m_lifeTime": 1)"));
  ActorEntity* enemy = Enemy(0, 4);
  const auto firePointAfterStepTo = [&](uint32_t skillId, FP x) {
    Cast(skillId, enemy);
    Hero()->SetPosition({x, 0, 0});
    Tick(2);
    const FP firePoint = static_cast<LightChainBullet*>(Bullets().at(0))->StartPos().x;
    // The chain has to be over before the next call, or its bullet could not be used again.
    Tick(2 * kTicksPerSecond);
    return firePoint;
  };
  EXPECT_EQ(firePointAfterStepTo(1, 3), 3);
  // This relies on the call above having left the hero at 3: the chain starts there and must not
  // move along when he steps to 5.
  EXPECT_EQ(firePointAfterStepTo(2, 5), 3);
}

}  // namespace
}  // namespace BattleCore
