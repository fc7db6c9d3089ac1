#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"
#include "Support/BattleCore/TestBattle.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

using ActorEntityEventHelper::SendCtrlMove;
using ActorEntityEventHelper::SendCtrlMoveToPos;

// A walker at the origin, who covers 0.1 in a tick, and a wall that begins at x = 10.
class ActorMove : public testing::Test {
 protected:
  ActorMove() {
    driver.AddBox({11, 0}, {2, 20});
    battle.emplace();
    walker = battle->Spawn({.side = ActorEntitySide::SideAtk});
    battle->Tick();
  }

  ActorEntity* SpawnBlocker(ActorEntitySide side, const TSVector& position) {
    ActorEntity* blocker = battle->Spawn({.side = side, .position = position});
    blocker->MoveCmpt->SetCanBlockOther(true);
    return blocker;
  }

  // How far the walker gets in the next tick.
  TSVector NextStep() {
    const TSVector before = walker->Position();
    battle->Tick();
    return walker->Position() - before;
  }

  TestDriver driver;
  std::optional<TestBattle> battle;
  ActorEntity* walker = nullptr;
};

TEST_F(ActorMove, AFreeWayEndsExactlyOnItsTargetOrAtTheStopDistance) {
  SendCtrlMoveToPos(walker, {0, 0, 1}, 0);
  EXPECT_THAT(NextStep(), IsNear(TSVector(0, 0, 0.123_fp)));
  battle->Tick(8);
  EXPECT_EQ(walker->Position(), TSVector(0, 0, 1));
  EXPECT_EQ(walker->CurrState(), ActorStateID::Idle);

  SendCtrlMoveToPos(walker, {3, 0, 1}, 1.05_fp);
  battle->Tick(40);
  EXPECT_THAT(walker->Position(), IsNear(TSVector(2, 0, 1)));
  EXPECT_THAT(walker->Forward(), IsNear(TSVector::right));
}

TEST_F(ActorMove, ABlockedWayFollowsTheLevelsRouteAndEndsAtOnceWithoutOne) {
  battle->Logic().findPath = [](auto&, auto&, std::vector<TSVector>&) {};
  SendCtrlMoveToPos(walker, {15, 0, 0}, 0);
  EXPECT_EQ(walker->CurrState(), ActorStateID::Idle);

  battle->Logic().findPath = [](auto&, auto&, std::vector<TSVector>& path) {
    path = {{-0.05_fp, 0, 0}, {0, 0, 1}, {1, 0, 1}};
  };
  SendCtrlMoveToPos(walker, {15, 0, 0}, 0);
  EXPECT_EQ(NextStep().x, 0) << "a first point that is as good as reached is skipped";
  battle->Tick(30);
  EXPECT_EQ(walker->Position(), TSVector(1, 0, 1));
}

TEST_F(ActorMove, SteeringSlidesAlongAWallUnlessItGoesStraightIntoIt) {
  walker->SetPosition({9.55_fp, 0, 0});
  SendCtrlMove(walker, true, TSVector2::right);
  EXPECT_EQ(NextStep(), TSVector::zero);

  // With its z stretched the direction has 0.576 along the wall, which the slide's ratio of 1.3 makes 0.749.
  SendCtrlMove(walker, true, {0.866_fp, -FP::Half});
  EXPECT_THAT(NextStep(), IsNear(TSVector(0, 0, -0.075_fp)));
}

TEST_F(ActorMove, SteeringTurnsGraduallyAlsoWhereItCannotMove) {
  battle->Context().IsBattleFinish = true;
  walker->SetHaveTriggleGate(true);
  SendCtrlMove(walker, true, TSVector2::right);
  EXPECT_EQ(NextStep(), TSVector::zero);
  EXPECT_THAT(walker->Forward(), IsNear(TSQuaternion::Euler(0, 36, 0) * TSVector::forward));
}

TEST_F(ActorMove, SteeringInterruptsAPathAndLeavingTheMoveStateEndsBoth) {
  SendCtrlMoveToPos(walker, {5, 0, 0}, 0);
  SendCtrlMove(walker, true, TSVector2::left);
  EXPECT_LT(NextStep().x, 0);
  SendCtrlMove(walker, false, {});
  EXPECT_GT(NextStep().x, 0);

  SendCtrlMove(walker, true, TSVector2::left);
  ActorEntityEventHelper::SendStateEvent(walker, ActorStateEvent::Actor_Enter_Stun);
  EXPECT_FALSE(walker->MoveCmpt->StartMoveToPos({5, 0, 0}, 0));
  ActorEntityEventHelper::SendStateEvent(walker, ActorStateEvent::Actor_Finish_Stun);
  EXPECT_EQ(NextStep(), TSVector::zero);
}

TEST_F(ActorMove, PushingSlowsThePusherAndMovesOnlyThoseAhead) {
  ActorEntity* ahead = SpawnBlocker(ActorEntitySide::SideDef, {0.9_fp, 0, 0});
  ActorEntity* beside = SpawnBlocker(ActorEntitySide::SideDef, {0, 0, 0.9_fp});
  walker->MoveCmpt->SetCanPushOtherEnemy(true);
  walker->MoveCmpt->Agent().m_pushOtherEnemyScale = FP::Half;
  SendCtrlMove(walker, true, TSVector2::right);
  EXPECT_THAT(NextStep(), IsNear(TSVector(0.05_fp, 0, 0)));
  EXPECT_THAT(ahead->Position(), IsNear(TSVector(0.95_fp, 0, 0)));
  EXPECT_EQ(beside->Position().x, 0);

  for (const bool isSolid : {false, true}) {
    ahead->ColliderEnable = isSolid;
    ActorEntityEventHelper::SendActorColliderEnableChange(ahead);
    EXPECT_THAT(NextStep().x, IsNear(isSolid ? 0.05_fp : 0.1_fp));
  }
}

TEST_F(ActorMove, AFriendInTheWayIsSteppedAroundAndSlowsThePathForAWhile) {
  ActorEntity* companion = SpawnBlocker(ActorEntitySide::SideAtk, {0.9_fp, 0, 0.1_fp});
  walker->MoveCmpt->SetNeedFlockWithSelfSide(true);
  SendCtrlMoveToPos(walker, {9, 0, 0}, 0);
  EXPECT_THAT(NextStep(), IsNear(TSVector(0.011_fp, 0, -0.099_fp)));

  companion->SetPosition({-5, 0, 0});
  EXPECT_THAT(NextStep().x, IsNear(0.05_fp));
  battle->Tick(6);
  EXPECT_THAT(NextStep().x, IsNear(0.1_fp));

  companion->SetPosition(walker->Position() + TSVector(0.6_fp, 0, 0.6_fp));
  SpawnBlocker(ActorEntitySide::SideAtk, walker->Position() + TSVector(0.6_fp, 0, -0.6_fp));
  EXPECT_EQ(NextStep(), TSVector::zero) << "hemmed in";
}

TEST_F(ActorMove, ADisplacementHappensWholeOrNotAtAll) {
  battle->Spawn({.position = {3, 0, 0}});
  ActorMoveCmpt& move = *walker->MoveCmpt;
  EXPECT_FALSE(move.StartTranslateDir(TSVector::right, 5, /*colliderWithEnemy=*/true));
  EXPECT_FALSE(move.OnBackOff(TSVector::right, 9.7_fp));
  EXPECT_EQ(walker->Position(), TSVector::zero);
  EXPECT_TRUE(move.StartTranslateDir({1, 7, 0}, 5, /*colliderWithEnemy=*/false));
  EXPECT_EQ(walker->Position(), TSVector(5, 0, 0));
}

TEST_F(ActorMove, APathIsCheckedForWallsOnceTheWalkerWasKnockedOffIt) {
  walker->SetPosition({9, 0, 11});
  SendCtrlMoveToPos(walker, {13, 0, 11}, 0);
  walker->MoveCmpt->OnBackOff(TSVector::back, 5);
  battle->Tick(60);
  EXPECT_LT(walker->Position().x, 9.7_fp);
}

TEST_F(ActorMove, AimingTurnsStepByStepAndSnapsAtTheEnd) {
  int ticks = 0;
  while (walker->MoveCmpt->AimToTargetDir({-4, 1, 0}, battle->Context().deltaTime)) ASSERT_LT(++ticks, 10);
  EXPECT_EQ(ticks, 3);
  EXPECT_THAT(walker->Forward(), IsNear(TSVector::left));
}

}  // namespace
}  // namespace BattleCore
