/*
 * Checks three debugging aids: the step check that names the difference between two battles, the
 * deep comparison of start parameters, and the splitting of GM command texts. The first two work
 * alike: two equal objects are made, one is changed by the case's lambda, and the reported
 * difference is compared.
 */
#include <gmock/gmock.h>

#include "BattleCore/kernel/debug/BattleDebugerCheck.h"
#include "BattleCore/kernel/debug/BattleGmMgr.h"
#include "BattleCore/kernel/debug/QorObjectCompare.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

TEST(DebugAidsTest, TheStepCheckNamesWhatDiffersBetweenTwoBattles) {
  using enum BattleDebugerCheckResult;
  // The check reports one difference, so its order matters: a hit of 5000 kills and also costs
  // health, but the death is what gets reported. The hit of 1 leaves the actor alive and shows up
  // as health.
  const struct {
    std::function<void(TestBattle&, ActorEntity*)> change;
    BattleDebugerCheckResult expected;
  } cases[] = {
      {[](TestBattle&, ActorEntity*) {}, CheckOK},
      {[](TestBattle& battle, ActorEntity*) { battle.Spawn(); }, ActorMgrActorCnt},
      {[](TestBattle&, ActorEntity* actor) { actor->Destroy(); }, ActorIsNUll},
      {[](TestBattle& battle, ActorEntity* actor) { battle.Hit(actor, 5000); }, ActorDieState},
      {[](TestBattle& battle, ActorEntity* actor) { battle.Hit(actor, 1); }, ActorHP},
      {[](TestBattle&, ActorEntity* actor) { actor->SetPosition({0, 0, FP::Precision}); }, ActorPos},
      {[](TestBattle&, ActorEntity* actor) { actor->SetForward(TSVector::left); }, ActorForward},
  };
  TestDriver driver;
  for (const auto& test : cases) {
    TestBattle first, second;
    first.Spawn();
    // Both battles have one actor before the change, and the change touches the second alone.
    test.change(second, second.Spawn());
    EXPECT_EQ(BattleDebugerCheck::CheckBattleSync(first.Core(), second.Core()), test.expected);
  }
}

TEST(DebugAidsTest, TheDeepComparisonReachesEveryLevelOfTheStartParameters) {
  StartLevelParam original;
  // One player with one pet, so that the cases have nested lists to change.
  original.m_playerCreateParam.emplace_back().m_petList.emplace_back();
  const std::pair<std::function<void(StartLevelParam&)>, const char*> cases[] = {
      {[](StartLevelParam&) {}, ""},
      {[](StartLevelParam& p) { p.m_worldBossParam.emplace(); }, "null compare"},
      {[](StartLevelParam& p) { p.m_playerCreateParam.clear(); }, "list count compare: 1, 0"},
      {[](StartLevelParam& p) { p.m_playerCreateParam[0].m_zhaoShiList[1].m_level = 4; }, "value compare: 0, 4"},
      {[](StartLevelParam& p) { p.m_playerCreateParam[0].m_petList[0].m_attrData.FireDef = 9; }, "value compare: 0, 9"},
      {[](StartLevelParam& p) { p.m_playerCreateParam[0].m_baseAttrData.AddZhaoShiAttr(1, 2, 3); },
       "list count compare: 0, 1"},
  };
  for (const auto& [change, expectedError] : cases) {
    // A copy shares nothing with the original, so the change stays on one side. In the error the
    // original's value comes first: clearing the one player gives 1, 0.
    StartLevelParam changed = original;
    change(changed);
    std::string error;
    // An empty expected text stands for equality, so the result must be true exactly in that case.
    EXPECT_EQ(QorObjectCompare::Compare(original, changed, error), *expectedError == 0);
    EXPECT_EQ(error, expectedError);
  }
}

TEST(DebugAidsTest, AGmTextIsSplitAtBlanks) {
  BattleLog log;
  BattleGmMgr commands;
  std::vector<std::string> received;
  commands.RegCmd("hp", [&](ActorEntity*, const std::vector<std::string>& params) { received = params; });
  // A text of blanks holds no command and is dropped without a log entry.
  commands.HandleClientGM("   ", nullptr);
  EXPECT_FALSE(log.Has("ClientGM"));
  // Runs of blanks and tabs count as one separator, and the handler gets the parameters without
  // the command's name.
  commands.HandleClientGM(" hp  5 \t6 ", nullptr);
  // Nobody registered mp; the log gives the text and its parameter count, here 1.
  commands.HandleClientGM("mp 7", nullptr);
  EXPECT_THAT(received, testing::ElementsAre("5", "6"));
  EXPECT_TRUE(log.Has("ClientGM:mp 7 param count: 1"));
}

}  // namespace
}  // namespace BattleCore
