/*
 * Checks how actors and their components are created, ticked, searched and destroyed, and how
 * sides decide which shields and tags a bullet meets. Witness components write each step of their
 * life into one text shared by the battle, so a single string comparison proves the order across
 * several actors. Hooks that run inside a tick create or destroy actors while the manager is still
 * walking through them. A destroyed actor's pointer is still used afterwards to show how the calls
 * treat it.
 */
#include <gmock/gmock.h>

#include "BattleCore/combat/display/SkillElemBullet.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

using enum ActorEntitySide;

// Notes its life in the battle's shared text. Each number is a class of its own.
template <int Number>
struct Witness final : ActorEntityCmpt {
  static constexpr const char* kName = "Witness";

  void Note(const char* what) { Context().template Shared<std::string>() += what + std::to_string(Number) + " "; }
  void Awake() override { Note("awake"); }
  void Start() override { Note("start"); }
  void OnDestroy() override { Note("destroy"); }
  // The hook is taken out before it is called, so it runs once. It also lives on as a temporary
  // until the call ends, even when it destroys the actor that owns this component.
  void FixedUpdate() override {
    Note("tick");
    if (onTick) std::exchange(onTick, nullptr)();
  }

  std::function<void()> onTick;
};

class ActorEntityMgrTest : public testing::Test {
 protected:
  std::string TakeNotes() { return std::exchange(m_battle.Context().Shared<std::string>(), ""); }

  TestDriver m_driver;
  TestBattle m_battle;
  // This reference is initialised from m_battle and so has to be declared after it.
  ActorEntityMgr& m_actors = m_battle.Actors();
};

TEST_F(ActorEntityMgrTest, AFailedCreationUsesAnIdUpAndLeavesNothingBehind) {
  BattleLog log;
  EXPECT_EQ(m_battle.Spawn()->ActorID, 2u);
  EXPECT_EQ(m_battle.Spawn({.side = SideCnt}), nullptr);
  EXPECT_EQ(m_actors.CreateActorEntity({}), nullptr);
  EXPECT_EQ(m_actors.CreateActorEntity(ActorEntityCreateData::CreateMonsterCreateData(987654, SideDef)), nullptr);
  // The three failed attempts used up 3, 4 and 5, so the next actor gets 6.
  EXPECT_EQ(m_battle.Spawn()->ActorID, 6u);
  EXPECT_EQ(m_actors.GetAllActors().size(), 2u);
  EXPECT_EQ(m_actors.GetActorById(5), nullptr);
  EXPECT_TRUE(log.Has("unknown actor type:eActorNone"));
}

TEST_F(ActorEntityMgrTest, ComponentsAddedInATickRunInItAndAllEndInReverse) {
  ActorEntity* actor = m_battle.Spawn();
  Witness<1>* first = actor->AddCmpt<Witness<1>>();
  EXPECT_EQ(actor->AddCmpt<Witness<1>>(), first);
  first->onTick = [&] { actor->AddCmpt<Witness<2>>(); };
  m_battle.Tick();
  // Component 2 is added during the tick of component 1. It wakes at once, inside the call, and
  // still gets its start and its first tick in the same pass.
  EXPECT_EQ(TakeNotes(), "awake1 start1 tick1 awake2 start2 tick2 ");

  first->onTick = [&] { m_actors.DestroyActor(actor); };
  m_battle.Tick(2);
  // Component 2 is destroyed before its turn and so does not tick again. The second of the two
  // ticks adds nothing.
  EXPECT_EQ(TakeNotes(), "tick1 destroy2 destroy1 ");
  EXPECT_EQ(actor->GetCmpt<Witness<1>>(), nullptr);
  EXPECT_EQ(actor->AddCmpt<Witness<3>>(), nullptr);
  EXPECT_FALSE(m_actors.DestroyActor(actor));
}

TEST_F(ActorEntityMgrTest, ARemovalDuringTheWalkSkipsOneActorAndANewOneIsTicked) {
  ActorEntity* first = m_battle.Spawn();
  Witness<1>* acting = first->AddCmpt<Witness<1>>();
  m_battle.Spawn()->AddCmpt<Witness<2>>();
  m_battle.Spawn()->AddCmpt<Witness<3>>();
  // This tick gets the three starts over with, so that the notes compared below hold only what the
  // removal causes.
  m_battle.Tick();
  TakeNotes();

  acting->onTick = [&] {
    m_actors.DestroyActor(first);
    m_battle.Spawn()->AddCmpt<Witness<4>>();
  };
  m_battle.Tick();
  // Destroying the first actor moves the others up by one place, so the walk goes on with actor 3
  // and passes over actor 2 for this tick. The new actor is appended behind the walk's position
  // and is therefore still started and ticked.
  EXPECT_EQ(TakeNotes(), "tick1 destroy1 awake4 tick3 start4 tick4 ");
}

TEST_F(ActorEntityMgrTest, TheDeadStayTheirTimeUnlessRevivedAndPlayersStayForGood) {
  const auto staysOneSecond = [](ActorEntity& actor) { actor.ConfigData.m_diedDestroyTime = 1; };
  ActorEntity* brief = m_battle.Spawn();
  ActorEntity* lingering = m_battle.Spawn({.setUp = staysOneSecond});
  ActorEntity* revived = m_battle.Spawn({.setUp = staysOneSecond});
  ActorEntity* player = m_battle.Spawn({.type = ActorEntityType::eGamePlayer});
  for (ActorEntity* actor : {brief, lingering, revived, player}) m_battle.Hit(actor, 5000);
  EXPECT_FALSE(player->ColliderEnable);
  ActorEntityEventHelper::SendStateEvent(revived, ActorStateEvent::Actor_Relive);

  // One second is 30 ticks, so the lingering actor is still there after 29 and gone with the next
  // one. The brief one, without a stay of its own, has left by then.
  m_battle.Tick(29);
  EXPECT_THAT(m_actors.GetAllActors(), testing::ElementsAre(lingering, revived, player));
  m_battle.Tick();
  EXPECT_THAT(m_actors.GetAllActors(), testing::ElementsAre(revived, player));
  EXPECT_TRUE(revived->ColliderEnable);
  // Destroyed actors count as equal to each other and to null, whereas the dead player is still
  // held by the manager and stays distinct.
  EXPECT_TRUE(same(brief, lingering) && same(brief, nullptr) && !same(brief, player));
}

TEST_F(ActorEntityMgrTest, FindsTheNearestLivingActorOfTheLowestSide) {
  m_battle.Spawn({.side = SideNone});
  m_battle.Spawn({.side = SideAtk});
  m_battle.Hit(m_battle.Spawn(), 5000);
  ActorEntity* higherSide = m_battle.Spawn({.side = SidePvp1, .position = {5, 0, 0}});
  ActorEntity* lowerSide = m_battle.Spawn({.side = SideDef, .position = {0, 0, 5}});

  const auto enemies = ActorEntitySideFilter::EnemiesOf(SideAtk);
  // Both candidates are 5 away, and the lower side wins the tie although it was spawned later. A
  // range of 0 or less means no limit. A positive range excludes its own bound: 5 finds nobody, 6
  // does. The last argument names an actor to leave out.
  EXPECT_EQ(m_actors.FindNearActor({}, enemies, 0, nullptr), lowerSide);
  EXPECT_EQ(m_actors.FindNearActor({}, enemies, -3, lowerSide), higherSide);
  EXPECT_EQ(m_actors.FindNearActor({}, enemies, 5, nullptr), nullptr);
  EXPECT_EQ(m_actors.FindNearActor({}, ActorEntitySideFilter::Only(SidePvp1), 6, nullptr), higherSide);
}

TEST_F(ActorEntityMgrTest, BulletsMeetTheShieldsOfTheSidesThatTheyAreMeantFor) {
  const int32_t attackers = BattleLayer::MaskOf(ActorEntityLayer::GetShiledLayer(SideAtk));
  const int32_t defenders = BattleLayer::MaskOf(ActorEntityLayer::GetShiledLayer(SideDef));
  // The first PvP side shares the attackers' shield layer, as checked below, yet a filter for only
  // that side yields no shields at all.
  const std::pair<ActorEntitySideFilter, int32_t> cases[] = {
      {ActorEntitySideFilter::EnemiesOf(SideAtk), defenders},  {ActorEntitySideFilter::EnemiesOf(SideDef), attackers},
      {ActorEntitySideFilter::EnemiesOf(SidePvp1), attackers}, {ActorEntitySideFilter::Only(SideAtk), attackers},
      {ActorEntitySideFilter::Only(SideDef), defenders},       {ActorEntitySideFilter::Only(SidePvp1), 0},
  };
  // With the three scene masks off, only the shield bits are left in the result.
  const SkillBulletHitLayerMask noScene{.m_maskWall = false, .m_maskGround = false, .m_maskItem = false};
  for (const auto& [filter, shields] : cases) {
    EXPECT_EQ(ActorEntityLayer::GetBulletSceneColliderLayer(filter, noScene), shields);
  }
  EXPECT_EQ(ActorEntityLayer::GetShiledLayer(SidePvp1), ActorEntityLayer::GetShiledLayer(SideAtk));
  EXPECT_EQ(ActorEntityLayer::GetShiledLayer(SidePvpMax), 0);
}

TEST(ActorEntitySideFilter, OnlyEnemiesOfAPvpSideExceptATag) {
  // Only the filter for enemies of SidePvp1 carries a tag. SidePvpMax yields none, and neither
  // does a filter that selects SidePvp1 itself.
  const std::pair<ActorEntitySideFilter, int32_t> cases[] = {
      {ActorEntitySideFilter::EnemiesOf(SideDef), 0},
      {ActorEntitySideFilter::EnemiesOf(SidePvp1), 1},
      {ActorEntitySideFilter::EnemiesOf(SidePvpMax), 0},
      {ActorEntitySideFilter::Only(SidePvp1), 0},
  };
  for (const auto& [filter, tag] : cases) EXPECT_EQ(filter.GetExceptTag(), tag);
}

}  // namespace
}  // namespace BattleCore
