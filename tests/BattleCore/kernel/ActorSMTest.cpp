/*
 * Checks the actor state machine from outside: events go in through SendStateEvent, and the
 * resulting state is read back. The fixture's driver exists before each battle and outlives it.
 */
#include <gtest/gtest.h>

#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

using enum ActorStateEvent;
using ActorEntityEventHelper::SendStateEvent;

class ActorSMTest : public testing::Test {
 protected:
  TestDriver m_driver;
};

TEST_F(ActorSMTest, IgnoresTheEventsThatItsStateDoesNotTake) {
  const struct {
    const char* what;
    std::vector<ActorStateEvent> events;
    ActorStateID expected;
  } cases[] = {
      {"the appearing can't die", {Actor_EnterAppear, Actor_Die, Actor_Enter_Stun}, ActorStateID::Appear},
      {"the appearing can cast", {Actor_EnterAppear, Actor_Skill_Cast}, ActorStateID::Skill},
      {"the stunned can't act", {Actor_Enter_Stun, Actor_Move, Actor_Skill_Cast}, ActorStateID::Stun},
      {"the stunned can die, and stay dead", {Actor_Enter_Stun, Actor_Die, Actor_Finish_Stun}, ActorStateID::Die},
      {"moving ends a cast", {Actor_Skill_Cast, Actor_Move, Actor_Finish_Cast}, ActorStateID::Move},
      {"the living are not revived", {Actor_Move, Actor_Relive, NullTransitionID, Actor_State_Max}, ActorStateID::Move},
  };
  TestBattle battle;
  // The events of a case follow each other without a tick between them, so the outcome rests on
  // the transitions alone and not on a state that runs out. Each case has its own actor.
  for (const auto& test : cases) {
    ActorEntity* actor = battle.Spawn();
    for (const ActorStateEvent event : test.events) SendStateEvent(actor, event);
    EXPECT_EQ(actor->CurrState(), test.expected) << test.what;
  }
}

TEST_F(ActorSMTest, AppearingAndCastingEndByThemselves) {
  const struct {
    int32_t fps;
    ActorStateEvent event;
    // At 30 ticks a second, 45 ticks are 1.5 seconds and 300 are 10. At 15 a second 10 seconds
    // would be 150 ticks, but the cast takes one more.
    uint32_t lastsTicks;
  } cases[] = {{30, Actor_EnterAppear, 45}, {30, Actor_Skill_Cast, 300}, {15, Actor_Skill_Cast, 151}};
  for (const auto& test : cases) {
    TestBattle battle({.fps = test.fps});
    ActorEntity* actor = battle.Spawn();
    SendStateEvent(actor, test.event);
    while (actor->CurrState() != ActorStateID::Idle && battle.Step().CurrFrameId() < 1000) battle.Tick();
    // The frame id counts from 0 in a new battle. An actor that never turned idle would leave the
    // loop at 1000 and fail here.
    EXPECT_EQ(battle.Step().CurrFrameId(), test.lastsTicks);
  }
}

TEST_F(ActorSMTest, SurvivesADeathCallbackThatDestroysTheActor) {
  TestBattle battle;
  ActorEntity* actor = battle.Spawn();
  // This destroys the very actor whose death is being reported, so whatever runs after the
  // callback can't count on it.
  battle.Actors().OnActorDieAction += [&](ActorEntity* dead) { battle.Actors().DestroyActor(dead); };
  EXPECT_TRUE(battle.Hit(actor, 5000).isDead);
  battle.Tick();
  EXPECT_FALSE(alive(actor));
}

}  // namespace
}  // namespace BattleCore
