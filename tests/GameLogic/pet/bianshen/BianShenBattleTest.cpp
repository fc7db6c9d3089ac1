// A player who transforms in a battle: what is seen of him, and what the server makes of it.
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/config/BianShenCfgMgr.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "GameProto/net/CSNotifyBianShenData.h"
#include "GameProto/texts/BattleTexts.h"
#include "Support/startup/ShownBattle.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using BattleCore::EntityVisualEvent;
using testing::ElementsAre;

// Watches the hero from outside: events are sent to his entity, then the objects in sight are
// counted and the announcements to the interface are read from a list. Begin must come first,
// since it starts the battle and the listening.
class BianShenVisual : public ShownBattle {
 protected:
  void Begin() {
    BeginBattle();
    // The subscriptions are kept in a member so that they last as long as the fixture whose list
    // they write to.
    m_listening.push_back(GameEvent::Subscribe(
        IBianShenUI::BianShenStart, [this](uint32_t type, uint32_t) { told.push_back(Format("start {0}", type)); }));
    m_listening.push_back(GameEvent::Subscribe(IBianShenUI::BianShenEnd,
                                               [this](uint32_t type) { told.push_back(Format("end {0}", type)); }));
  }
  void Transform(uint32_t type) {
    // Goes through the entity's own event, so the path from the battle to what is seen is tested
    // too, while other tests call OnEntityEvent on the visual directly.
    BattleCore::ActorEntityEventHelper::SetActorBianShenStart(Hero().BindEntity, type);
    Settle();
  }
  void TurnBack() {
    Hero().BindEntity->Event.SendEvent<BattleCore::ActorEntityEventType::ActorBianShenEnd>();
    Settle();
  }
  // The hero, his sword, the ape and the ring at his feet.
  static std::array<int, 4> InSight() {
    return {CountShown("HeroMale"), CountShown("Sword"), CountShown("FormApe"), CountShown("eff_xuanzhong01")};
  }

  std::vector<std::string> told;

 private:
  // One tick carries the event from the battle to the visual, and the short run gives models and
  // effects time to appear or go.
  void Settle() {
    Tick();
    RunFor(0.2);
  }

  std::vector<EventSubscription> m_listening;
};

TEST_F(BianShenVisual, TakesTheHerosPlaceAndGivesItBack) {
  Begin();
  Transform(1);
  EXPECT_THAT(InSight(), ElementsAre(0, 0, 1, 0));
  EXPECT_EQ(CountShown("eff_bianshen"), 1);
  TurnBack();
  EXPECT_THAT(InSight(), ElementsAre(1, 1, 0, 1));
  EXPECT_THAT(told, ElementsAre("start 1", "end 1"));
}

TEST_F(BianShenVisual, WithoutShowEffectsTheRingStaysAndStaysAlone) {
  Begin();
  // The effect of the transformation is left out, and the ring, which otherwise goes with the
  // hero, remains at his feet throughout.
  EffectForbiddenSys::Instance().IsForbiddenGod = true;
  Transform(1);
  EXPECT_THAT(InSight(), ElementsAre(0, 0, 1, 1));
  EXPECT_EQ(CountShown("eff_bianshen"), 0);
  TurnBack();
  EXPECT_THAT(InSight(), ElementsAre(1, 1, 0, 1));
}

TEST_F(BianShenVisual, AnEmptyStartTurnsHimBackAndTheDeadStayAsTheyAre) {
  Begin();
  Transform(1);
  // Type 0 names no form. The visual treats it as an end and announces it as "end 0", not with the
  // type that was worn.
  Hero().OnEntityEvent(EntityVisualEvent::ACTOR_BIANSHEN_START, 0u);
  RunFor(0.2);
  EXPECT_THAT(InSight(), ElementsAre(1, 1, 0, 1));
  EXPECT_THAT(told, ElementsAre("start 1", "end 0"));

  Tick(60);  // nobody dies while he arrives
  BattleCore::ActorEntityEventHelper::SendStateEvent(Hero().BindEntity, BattleCore::ActorStateEvent::Actor_Die);
  ASSERT_TRUE(Hero().BindEntity->IsDied());
  // For a dead hero a start with a real form does nothing: no ape appears, and the list keeps its
  // two entries.
  Hero().OnEntityEvent(EntityVisualEvent::ACTOR_BIANSHEN_START, 1u);
  RunFor(0.2);
  EXPECT_EQ(CountShown("FormApe"), 0);
  EXPECT_EQ(told.size(), 2u);
}

// Plays whole stages by taps against the server and reads the hero's battle data directly, so the
// checks cover both what the buttons do and what the battle counts.
class BianShenStage : public PlayedVeteran {
 protected:
  static BattleCore::ActorEntity& Hero() { return *BattleSys::Instance().GetMainPlayerEntity(); }
  // Slot 0 belongs to the left button and slot 1 to the right one. Each keeps how many
  // transformations are left.
  static const auto& Slots() { return Hero().Data->BianShenEntrys; }
};

// Two seconds, and two more for the star and one for the bond.
TEST_F(BianShenStage, IsSafeForAWhileCountsOnceAChapterAndAgreesWithTheServer) {
  const auto* form = BattleCore::BianShenCfgMgr::Instance().GetBianShenBaseConfig(1);
  // Shortens the form in the loaded config, before the chapter starts. With the additions named
  // above it lasts 2 + 2 + 1 = 5 seconds.
  const_cast<BattleCore::BianShenBaseConfig*>(form)->BianShenTime = 2;
  StagePlay::StartChapter(*this, 3);
  StagePlay::JumpToStage(*this, 4);
  Tap("m_itemLeftBianShen");
  Await("the transformation", [] { return Hero().IsBianShenState(); }, 1);
  EXPECT_EQ(Slots()[0].m_leftBianShenCount, 0);
  EXPECT_FALSE(Hero().BuffMgr->CanBeDamaged());
  // Empties the list of tips, so that the next check sees the refusal alone.
  TakeTips();
  // While one form is worn the other button refuses, and the refused tap costs nothing: slot 1
  // still has its one use in the next stage.
  Tap("m_itemRightBianShen");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_BIANSHEN_CAN_NOT_BIANSHEN)));
  StagePlay::WinStage(*this);

  StagePlay::PassGate(*this);
  // Passing the gate does not refill the used slot, so the count holds for the chapter and not for
  // a stage.
  EXPECT_EQ(Slots()[0].m_leftBianShenCount, 0);
  EXPECT_EQ(Slots()[1].m_leftBianShenCount, 1);
  EXPECT_TRUE(Hero().BuffMgr->FindBuff(25501)) << "its courage outlasts the stage";
  StagePlay::WinStage(*this);
}

TEST_F(BianShenStage, BondsStrengthenEveryTransformationWhileItLasts) {
  Act([](StandIn::Player& player) {
    // Each entry is a bond and its level. The server's record is changed before the chapter
    // starts, so that the battle begins with these bonds.
    player.Kept<net::CSNotifyBianShenData>().BianShenBondList.assign(
        std::array{net::CSBianShenBondEntry{3, 1}, net::CSBianShenBondEntry{4, 4}, net::CSBianShenBondEntry{5, 2}});
  });
  StagePlay::StartChapter(*this, 3);
  StagePlay::JumpToStage(*this, 9);
  const int32_t life = Hero().Data->HP() / 2;
  // Half of his life leaves room for healing, which at full life could not be seen.
  Hero().Data->SetHP(life);
  const auto strengths = [] {
    // Looks for two buffs that must come and go together with the transformation.
    return std::pair(Hero().BuffMgr->FindBuff(25911) != nullptr, Hero().BuffMgr->FindBuff(25932) != nullptr);
  };
  Tap("m_itemLeftBianShen");
  Await("the transformation", [] { return Hero().IsBianShenState(); }, 1);
  EXPECT_EQ(strengths(), std::pair(true, true));
  EXPECT_GT(Hero().Data->HP(), life);
  // Ends the form early by its event, and both buffs must be gone at once, without another tick.
  Hero().Event.SendEvent<BattleCore::ActorEntityEventType::ActorBianShenEnd>();
  EXPECT_EQ(strengths(), std::pair(false, false));
}

TEST_F(BianShenStage, OfAHighStarIsEarnedAgainByMoves) {
  Act([](StandIn::Player& player) {
    auto& forms = player.Kept<net::CSNotifyBianShenData>().BianShenList;
    // Replaces the whole list, so this form of star 5 is the only one and sits behind the left
    // button.
    forms.assign(std::array{net::CSBianShenEntry{
        .BianShenType = 5, .IsWear = 1, .Level = 15, .BianShenSkillList = {{5, 3}}, .StarLevel = 5}});
  });
  StagePlay::StartChapter(*this, 3);
  StagePlay::JumpToStage(*this, 9);
  Tap("m_itemLeftBianShen");
  Await("the transformation", [] { return Hero().IsBianShenState(); }, 1);
  // Sends the skill events straight to the hero, marked as moves, and waits a moment for the
  // counter on the button to follow.
  const auto useMoves = [this](int count) {
    for (int i = 0; i < count; ++i) {
      BattleCore::ActorEntityEventHelper::SendUseActiveSkill(&Hero(), 1002, {.isZhaoShi = true});
    }
    Wait(0.1);
  };
  useMoves(5);
  EXPECT_EQ(TextOf("m_itemLeftBianShen/m_textNeedNum"), "5/6");
  // The sixth move completes the count of 5/6 and gives back the use that the tap on the button
  // had spent.
  useMoves(1);
  EXPECT_EQ(Slots()[0].m_leftBianShenCount, 1);
}

}  // namespace
}  // namespace TzGame
