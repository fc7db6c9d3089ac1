/*
 * Opens the windows of a battle over a running chapter and checks when they pause it, what they
 * record or send, and whether they go away. Most of them are opened through IBattleUI, the way the
 * game asks for them, and then tapped like a player would. The pause is shared: it holds while at
 * least one pausing window is open. Where a rule depends on the kind of chapter, the type of the
 * running chapter is changed, and where it depends on a parameter, a fixture replaces the table
 * before the game starts.
 */
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/visual/HpBar.h"
#include "GameLogic/common/rules/RuleRow.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/net/CSLevelEventData.h"
#include "GameProto/net/CSSelectLevelEventReq.h"
#include "GameProto/texts/BattleTexts.h"
#include "GameProto/texts/ModesTexts.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/OwnStage.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

class BattleWindows : public PlayedVeteran {
 protected:
  // The battle itself stays an ordinary one.
  static void PassChapterOffAs(ResDef::ChapterType type) {
    // Writes through the const config that BattleSys hands out, so the chapter must already be
    // running. Code that asks for the config afterwards sees the new type.
    auto& chapter = const_cast<ResDef::ChapterConfig&>(*BattleSys::Instance().GetCurChapterCfg());
    chapter.ChapterType = static_cast<decltype(chapter.ChapterType)>(type);
  }
  // Counts the commands in the current battle's record for the actor under control. A new stage
  // has a battle of its own, so the count does not carry over.
  static size_t RecordedCommands() {
    const BattleCoreSys& core = BattleCoreSys::Instance();
    return core.CurrentBattle()->InputSet().OtherCmdCount(core.GetCurrCtrlEntity()->ActorID);
  }
  static void OfferThreeSkills() { IBattleUI::ShowRandomSkillUI({.EventGID = 1, .SkillList = {1, 2, 11}}); }
};

constexpr std::array kThreeSkills{1, 2, 11};

// They are closed by name, which no compiler checks.
TEST_F(BattleWindows, AForcedLeaveClosesEveryOneAndLetsTimeRun) {
  Play("chapter 1; stage 1");
  IBattleUI::OnEnterStageLeftTime(5, /*isEnd=*/true);
  IBattleUI::ShowPauseUI();
  IBattleUI::ShowHellLevelLearnSkill(1, 3, kThreeSkills);
  IBattleUI::ShowReliveUI(/*isPvp=*/false);
  IBattleUI::ShowReliveUI(/*isPvp=*/true);
  OfferThreeSkills();
  IBattleUI::ShowEvilRandomSkillUI(1, 32);
  IBattleUI::ShowMonkRandomSkillUI(1, 3, kThreeSkills);
  IBattleUI::ShowLevelEventOpenBoxUI(1, 3, kThreeSkills);
  IBattleUI::ShowMysteriousLadyBossUI(1, 1, std::array{32});
  IBattleUI::ShowBattleResultUI({.Chapter = {1, 1}, .BootyAwardList = {}, .PlayerStatDataList = {}});
  const auto windows = {"NextStageCountDownUI",  "PauseUI",
                        "HellLevelLearnSkillUI", "ReliveUI",
                        "ReliveUIPvp",           "NewLevelUpRandomSkillUI",
                        "EvilRandomSkillUI",     "MonkRandomSkillUI",
                        "LevelEventOpenBoxUI",   "MysteriousLadyBossUI",
                        "BattleResultUI",        "BattleMainUI"};
  // Makes sure that each window was really opened. Without this, a window that failed to open
  // would pass the check after the leave as if it had been closed.
  for (const char* window : windows) EXPECT_NE(UISys::Mgr().GetUIWindowByType(window), nullptr) << window;
  EXPECT_TRUE(UIScope::IsGamePaused());

  BattleSys::Instance().BackToHome();
  for (const char* window : windows) EXPECT_EQ(UISys::Mgr().GetUIWindowByType(window), nullptr) << window;
  EXPECT_FALSE(UIScope::IsGamePaused());
}

TEST_F(BattleWindows, ThePauseLastsUntilTheLastOfThemCloses) {
  Play("chapter 1; stage 1; m_btnPause");
  IBattleUI::ShowEvilRandomSkillUI(1, 32);
  ICommUI::ShowGetRewardUIInBattle(2);
  // Closes the two event windows but not PauseUI, which alone must keep the battle paused until
  // its button is tapped.
  IBattleUI::CloseAllEventUI();
  EXPECT_FALSE(IsShown("EvilRandomSkillUI") || IsShown("GetRewardUIInBattle"));
  EXPECT_TRUE(BattleSys::Instance().IsPause());
  Tap("m_btnContinue");
  EXPECT_FALSE(BattleSys::Instance().IsPause());
}

TEST_F(BattleWindows, AnOfferAfterTheChaptersEndOpensNothing) {
  // Leaving from the pause window ends the chapter and brings up its result. An offer that arrives
  // after that must not cover it.
  Play("chapter 1; stage 1; m_btnPause m_btnHomePage");
  OfferThreeSkills();
  EXPECT_EQ(TopWindow(), "BattleResultUI");
}

TEST_F(BattleWindows, EachModeHasItsOwnRules) {
  using namespace TextDefine;
  for (const auto& [show, rules] : {std::pair(IBattleUI::ShowXiangYangRuleUI, ID_LABEL_XY_RULE_CONTENT),
                                    {IBattleUI::ShowWorldBossRuleUI, ID_LABEL_WORLD_BOSS_RULE_TIP},
                                    {IBattleUI::ShowCustomBossRuleUI, ID_LABEL_CUSTOM_BOSS_RULE_CONTENT}}) {
    show();
    // The window shows a rule without its number, so "1. " is put back before comparing with the
    // first rule of the text. The three modes share one window, which is why it is closed before
    // the next is opened.
    EXPECT_EQ("1. " + TextOf("XiangYangRuleUI/RuleRow[0]/m_textRule"), RulesIn(Tr(rules)).front());
    Tap("XiangYangRuleUI/m_btnClose");
  }
}

TEST_F(BattleWindows, TheMerchantSellsOnceTheMissingGoldIsBought) {
  Play("gm addevent 3; chapter 1; win; meet; wait 0.5");
  Act([](StandIn::Player& player) {
    // Pays away the whole balance, so the purchase lacks gold and has to go through the
    // confirmation that spends diamonds.
    player.Pay(ResDef::CurrencyType::CURRENCY_GOLD, player.Balance(ResDef::CurrencyType::CURRENCY_GOLD));
  });
  const uint32_t diamonds = CurrentRole()->Diamond();
  Tap("MerchantGoodsCard[1]/m_btnBuy", "m_btnComfirm");
  Await("MerchantGoodsCard[1]/m_imgHasBuy", 2);
  EXPECT_LT(CurrentRole()->Diamond(), diamonds);
  EXPECT_TRUE(BattleSys::Instance().IsPause());
}

TEST_F(BattleWindows, APurchaseThatIsAnsweredLateLeavesNoMarkToTheNextMerchant) {
  Play("gm addevent 3; chapter 1; win; meet; wait 0.5");
  const uint32_t gold = CurrentRole()->Gold();
  // The request is still on its way when the window closes, so the answer comes with no merchant
  // open. The next merchant must not take that answer for a purchase of its own goods.
  ShopNetMsgMgr::Instance().BuyItemReq(11, 0);
  IBattleUI::CloseAllEventUI();
  // The gold was noted before the request, so its drop shows that the answer has arrived.
  Await("the purchase", [gold] { return CurrentRole()->Gold() < gold; });
  Wait(0.2);
  IBattleUI::ShowMysteriousLadyBossUI(1, 1, std::array{22});
  EXPECT_EQ(CountOf("m_imgHasBuy"), 0);
}

TEST_F(BattleWindows, TheEvilSpiritsPriceShowsOnTheHerosBarAtOnce) {
  Play("gm addevent 2; chapter 1; win; meet; wait 0.5; m_btnAsign; wait 0.2");
  const int maxHp = BattleSys::Instance().GetRunData()->GetInitAttr().MaxHP;
  // First makes sure that the deal has cost health at all. Otherwise the number on the bar would
  // match even if it had never been updated.
  EXPECT_LT(maxHp, CurrentRole()->AttrData().MaxHP);
  const auto number =
      ActorManager::Instance().CtrlActor()->GetCmpt<HpBar>()->GoHpBar().find<TextHandle>("bar/m_textHp");
  EXPECT_EQ(number->GetText(), std::to_string(maxHp));
}

TEST_F(BattleWindows, AGuardBlitzTakesThePickAsACommandOfItsBattle) {
  Play("chapter 1; stage 1");
  PassChapterOffAs(ResDef::ChapterType::CHAPTER_TYPE_GUARD_BLITZ);
  OfferThreeSkills();
  Play("wait 1.1; NewLvUpSkillItem; wait 0.2");
  EXPECT_FALSE(IsShown("NewLevelUpRandomSkillUI"));
  // The pick goes into the battle's own record as one command, and the server gets no request to
  // choose a skill.
  EXPECT_EQ(RecordedCommands(), 1u);
  EXPECT_EQ(Server().Game().RequestCount(net::CSSelectLevelEventReq::kCmd), 0);
}

TEST_F(BattleWindows, TheCountdownOfTheSecretRealmClosesItself) {
  Play("chapter 1; stage 1");
  PassChapterOffAs(ResDef::ChapterType::CHAPTER_TYPE_MIJING);
  IBattleUI::OnEnterStageLeftTime(2, /*isEnd=*/false);
  EXPECT_EQ(TextOf("NextStageCountDownUI/m_textTip"), Tr(TextDefine::ID_TIPS_BATTLE_NEXT_WAVE_TIP_START));
  // Just past the 2 seconds of the countdown, with no tap to close it.
  Wait(2.1);
  EXPECT_FALSE(IsShown("NextStageCountDownUI"));
}

// The gate opens only if the server's replay agrees with the record, in which each line is a command.
TEST_F(BattleWindows, ALineOfTheConsoleIsRecordedInThisStageAndTheNext) {
  Play("chapter 1; stage 1; BattleMainUI/m_btnGm");
  EXPECT_TRUE(IsShown("GMPanel"));
  UISys::Mgr().CloseWindow("GMPanel");
  Play("gm $setskillspeed 1.5; fight 0.2");
  EXPECT_EQ(RecordedCommands(), 1u);
  Play("win; gate; fight 0.2");
  // Still 1, though this is the record of a new battle: the line from the stage before has been
  // entered here again, and the old count was not added to.
  EXPECT_EQ(RecordedCommands(), 1u);
}

class OtherParameters : public BattleWindows {
 protected:
  // Runs before the game is started by SetUp. The table is copied whole and put back with two
  // values changed, so the other parameters keep what they had.
  OtherParameters() {
    using enum ResDef::FuncIdDef;
    std::vector<ResDef::FuncParamConfig> rows;
    for (ResDef::FuncParamConfig row : Table<ResDef::FuncParamConfig>()) {
      if (row.FuncID == static_cast<int>(HellADSwitch)) row.FuncVal = 0;
      if (row.FuncID == static_cast<int>(ShowPingMinVal)) row.FuncVal = -1;  // without a relay the ping is 0
      rows.push_back(row);
    }
    tables.Put(rows);
    Table<ResDef::FuncParamConfig>().Reload();  // it was read above
  }
  TestTables tables;
};

TEST_F(OtherParameters, HellsAdvertCanBeSwitchedOff) {
  Play("chapter 1 3; win; gate");
  OfferThreeSkills();
  EXPECT_TRUE(IsShown("NewLevelUpRandomSkillUI"));
  EXPECT_FALSE(IsShown("m_btnAD"));
}

TEST_F(OtherParameters, OnlyATeamSeesItsPingAndIsNeverPaused) {
  // Played alone first: after 5.1 seconds there is still no ping, even though the lowered limit
  // would let a ping of 0 show.
  StagePlay::EnterOwnStage(*this, 0);
  Wait(5.1);
  EXPECT_FALSE(IsShown("m_itemPingNode"));
  // Two copies of the hero's own run data make a team of two without a second player. The ping
  // then has the same 5.1 seconds to appear, and the pause button must not stop the game for the
  // others.
  BattleSys::Instance().StartClientOnly({1, 1}, 0, std::vector(2, *BattleSys::Instance().GetRunData()));
  Await("m_itemPingNode", 5.1);
  Tap("m_btnPause");
  EXPECT_FALSE(UIScope::IsGamePaused());
}

}  // namespace
}  // namespace TzGame
