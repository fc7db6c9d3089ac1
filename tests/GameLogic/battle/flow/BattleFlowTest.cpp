/*
 * Follows battles through entering, winning and leaving, and checks what is left behind
 * afterwards. Most tests enter stage 1 on the scripted server and then read actors, sent commands
 * or tips. TakeTips and TakeSentCmds hand over what has gathered up to the call, so their place
 * among the steps matters. The last test pushes server data without a battle and ends with a
 * logout.
 */
#include <gmock/gmock.h>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/app/GameApp.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/BossAttrText.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/level/stage/LevelEmjioDataMgr.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameProto/net/CSNotifyGifData.h"
#include "GameProto/texts/BattleTexts.h"
#include "Support/GameLogic/ScriptedStage.h"
#include "Support/GameLogic/StageBot.h"

namespace TzGame {
namespace {

using BattleFlow = ScriptedStage;

TEST(BattleCoreSys, ADirectionIsNeverAFullTurn) {
  // Directions are in hundredths of a degree. The last one lies a hair below the x axis: its angle
  // rounds to a full 36000, which must come out as 0.
  const std::pair<Vector2, int> cases[] = {
      {{1, 0}, 0}, {{0, 1}, 9000}, {{-1, 0}, 18000}, {{0, -1}, 27000}, {{1, -1e-30f}, 0}};
  for (const auto& [direction, degrees] : cases) EXPECT_EQ(BattleCoreSys::GetDegree100(direction), degrees);
}

TEST_F(BattleFlow, ABattleMayBeLeftFromWithinItsTick) {
  // The event is raised while the battle is still ticking, so leaving here takes the battle away
  // beneath its own tick.
  GameEvent::AddListener(IBattleLogic::OnLevelClear, [] { BattleSys::Instance().LeaveBattle(); });
  EnterStage(Stage(1));
  WinStage();
  RunFor(0.1);
  EXPECT_EQ(ActorManager::Instance().ActorCount(), 0u);
  EXPECT_THAT(TakeSentCmds(), testing::IsEmpty());
  // Entering again shows that the early exit left nothing that blocks a new battle.
  EnterStage(Stage(1));
}

TEST_F(BattleFlow, TheShadowBattleAgreesThroughAWholeStage) {
  // Set before the stage is entered, so the second battle runs beside the first from the start.
  BattleCoreSys::Instance().SetStepDebug(true);
  EnterStage(Stage(1));
  WinStage();
  EXPECT_GT(BattleCoreSys::Instance().ShadowAgreedTickCount(), 30u);
  // The tick in progress may not have been compared yet, hence the one tick of slack.
  EXPECT_GE(BattleCoreSys::Instance().ShadowAgreedTickCount() + 1, BattleCoreSys::Instance().GetFrameID());
}

TEST_F(BattleFlow, AfterTheWinASkillOnlyGetsATip) {
  EnterStage(Stage(1));
  WinStage();
  // Discards tips from the fight, so that those checked below come from the two calls in between.
  TakeTips();
  BattleCoreSys::Instance().SummonPet();
  BattleCoreSys::Instance().SelectRandomSkill(1, 1);
  EXPECT_THAT(TakeTips(), testing::ElementsAre(Text(TextDefine::ID_TIPS_BATTLE_FIN_DISABLE_SUMMON)));
}

TEST_F(BattleFlow, TheConsoleShowsTheTargetsAttributes) {
  EXPECT_EQ(GetCurBossAttrData(), "");
  EnterStage(Stage(1));
  StageBot bot;
  RunUntil([&bot] {
    bot.Fight();
    // There are attributes to show once the bot's fighting has given the hero a living target.
    return alive(BattleSys::Instance().GetMainPlayerEntity()->Target());
  });
  EXPECT_THAT(GetCurBossAttrData(), testing::ContainsRegex("生命 +[1-9]"));
  BattleSys::Instance().LeaveBattle();
}

TEST_F(BattleFlow, TheWorldBossAndTheEmojiEndWithTheRole) {
  net::CSNotifyWorldBossData bosses;
  // Stage 5 lies beyond the three bosses listed, so all count as beaten and the current data stays
  // at the last boss, stage 3.
  bosses.CurrStage = 5;
  for (const int stage : {1, 2, 3}) bosses.BossList.push_back({.BossStage = stage});
  server->Push(bosses);
  net::CSNotifyGifData emoji;
  // Id 7 comes twice and must be listed once; 8 is not active and must be left out.
  for (const uint32_t id : {7, 7, 8}) emoji.GifList.push_back({.GifID = id, .IsActive = id == 7});
  server->Push(emoji);

  const WorldBossState& boss = BattleSys::Instance().WorldBoss();
  EXPECT_EQ(boss.CurWorldBossData()->BossStage, 3);
  EXPECT_TRUE(boss.IsKillAllBoss());
  EXPECT_THAT(LevelEmjioDataMgr::Instance().UnlockEmjioList(), testing::ElementsAre(7));

  GameApp::Instance().RoleLogout();
  // The reference outlives the logout, as the state is emptied rather than replaced.
  EXPECT_EQ(boss.CurWorldBossData(), nullptr);
  EXPECT_TRUE(LevelEmjioDataMgr::Instance().UnlockEmjioList().empty());
}

}  // namespace
}  // namespace TzGame
