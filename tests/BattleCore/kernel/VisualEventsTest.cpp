#include <gmock/gmock.h>

#include "BattleCore/kernel/actor/EntityDummyPoint.h"
#include "QorProtoBase/GameError.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

using enum EntityVisualEvent;
using testing::ElementsAre;
using testing::IsEmpty;

class VisualEventsTest : public testing::Test {
 protected:
  VisualEventsTest() {
    m_battle.Tick();
    m_visual = {};
  }

  TestDriver m_driver;
  TestBattle m_battle{{.prepare = RecordVisuals}};
  ActorEntity* m_actor = m_battle.Spawn();
  RecordingVisual& m_visual = VisualOf(*m_actor);
};

TEST_F(VisualEventsTest, AMergedEventKeepsTheFirstPlaceAndTheLastParameter) {
  m_actor->SendVisualEvent(LEVEL_MIJING_SCORE_CHANGE, 1, VisualDelivery::Merged);
  m_actor->SendVisualEvent(LEVEL_SHOW_BEGIN_COUNT_DOWN, 2, VisualDelivery::Queued);
  m_actor->SendVisualEvent(LEVEL_SHOW_BEGIN_COUNT_DOWN, 3, VisualDelivery::Queued);
  m_actor->SendVisualEvent(LEVEL_MIJING_SCORE_CHANGE, 4, VisualDelivery::Merged);
  EXPECT_THAT(m_visual.events, IsEmpty());
  m_battle.Tick();
  EXPECT_THAT(m_visual.ParamsOf<int32_t>(), ElementsAre(4, 2, 3));
}

TEST_F(VisualEventsTest, OnlyRealChangesOfTheTransformAreReportedAndPlacingIsReportedAtOnce) {
  m_actor->SetPosition(m_actor->Position());
  m_actor->SetForward(m_actor->Forward());
  m_actor->SetScale(1);
  m_battle.Tick();
  EXPECT_THAT(m_visual.events, IsEmpty());

  m_actor->SetScale(2);
  m_actor->VisualRuntime.SetSkillAnimIndex(0);
  m_actor->transform.SetInitPos({1, 0, 2}, TSVector::forward);
  EXPECT_THAT(m_visual.events, ElementsAre(BASE_TRANSFROM_CHANGE, ACTOR_SKILL_ANIM_ID_CHANGE, BASE_TRANSFROM_INIT_POS));
  EXPECT_EQ(m_actor->ConfigData.RuntimeCapusRadius, FP::Half) << "a scale must not enter hit tests";
  EXPECT_EQ(m_actor->DmPoint->GetDummyPosition(SkillCoreDummyPoint::DM_ACTOR_S_BREAST, {0, 0, 1}), TSVector(1, 1, 3));
}

TEST_F(VisualEventsTest, GoneTargetsAreAllTheSameTarget) {
  ActorEntity* gone = m_battle.Spawn();
  m_battle.Actors().DestroyActor(gone);
  m_actor->SetTarget(gone);
  m_battle.Tick();
  EXPECT_THAT(m_visual.events, IsEmpty());
  m_actor->SetTarget(m_actor);
  m_battle.Tick();
  EXPECT_THAT(m_visual.events, ElementsAre(ACTOR_TARGET_CHANGE));
}

TEST_F(VisualEventsTest, APooledEntityDropsItsEventsAndKeepsItsScale) {
  m_actor->SetPosition({3, 0, 3});
  m_actor->SetScale(2);
  m_actor->ClearWhenInPool();
  m_actor->CreateVisual();
  m_actor->FlushVisualEvent();
  EXPECT_TRUE(m_visual.freed);
  EXPECT_THAT(VisualOf(*m_actor).events, IsEmpty());
  EXPECT_EQ(m_actor->Position(), TSVector::zero);
  EXPECT_EQ(m_actor->transform.Scale(), TSVector(2, 2, 2));
}

TEST_F(VisualEventsTest, ATypeHasOnePairOfFunctions) { EXPECT_THROW(RecordVisuals(m_battle.Context()), GameError); }

}  // namespace
}  // namespace BattleCore
