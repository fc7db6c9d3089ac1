// A new role dies at the third chapter's boss, against the stand-in server.
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/AdvertMessages.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/texts/BattleTexts.h"
#include "GameProto/texts/ShopTexts.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Player.h"
#include "standin/services/level/ChapterRun.h"

namespace TzGame {
namespace {

// Each test starts with the hero already dead in stage 9 and the relive window open. SetUp can be
// called again within a test to get a second fresh start.
class Relive : public PlayedGame {
 protected:
  void SetUp() override {
    PlayedGame::SetUp();
    Play("gm finchapter 2; chapter 3; stage 9; die");
  }

  // Empties the balance on the server's side by paying exactly what is there.
  void SpendAll(ResDef::CurrencyType currency) {
    Act([currency](StandIn::Player& player) { player.Pay(currency, player.Balance(currency)); });
  }
  // Presses the button and gives the hero one second to be alive again, after which the window
  // must be gone. It suits presses that are answered at once; a test that loses the answer taps by
  // other means.
  void ReliveBy(std::string_view button) {
    Tap(button);
    Await("the hero", [] { return alive(BattleSys::Instance().GetMainPlayerEntity()); }, 1);
    EXPECT_FALSE(IsShown("ReliveUI"));
  }
  // Reads the countdown from the window's text, so it needs the window open: stoi throws if the
  // text does not begin with a number.
  int SecondsShown() { return std::stoi(TextOf("m_textLeftTime")); }
  // How far the countdown moves in three seconds.
  int SecondsCounted() {
    const int before = SecondsShown();
    Wait(3);
    return before - SecondsShown();
  }
};

// The result comes only if the server's replay agrees with every relive.
TEST_F(Relive, ForFreeThenForDiamondsUntilNoneIsLeft) {
  const uint32_t diamonds = CurrentRole()->Diamond();
  EXPECT_TRUE(BattleSys::Instance().IsPause());
  EXPECT_EQ(TextOf("m_textLeftFreeCnt"), Tr(TextDefine::ID_BATTLE_FREE_RELIVE_CNT, 1));
  EXPECT_FALSE(IsShown("m_btnCost"));
  Wait(0.9);
  // A press about 0.9 seconds after the window appeared must have no effect, though it lands on
  // the button, since the player may still have his thumb down from the fight. The later press of
  // the same button does count.
  Hold(PlaceOf("m_btnFree"));
  Release();
  EXPECT_TRUE(IsShown("ReliveUI")) << "he was still steering";
  ReliveBy("m_btnFree");
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds);

  // The free relive is used up, so the second death offers one for 40 diamonds. With that spent
  // too, the third death leads straight to the result.
  Play("die");
  EXPECT_FALSE(IsShown("m_btnFree"));
  EXPECT_EQ(TextOf("m_textLeftCnt"), Tr(TextDefine::ID_BATTLE_RELIVE_LEFT_CNT, 1));
  EXPECT_EQ(TextOf("m_btnCost/m_textCost"), "40");
  ReliveBy("m_btnCost");
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 40);

  Play("die");
  EXPECT_TRUE(IsShown("BattleResultUI"));
}

TEST_F(Relive, TheCountdownEndsTheChapterOnItsLastSecond) {
  EXPECT_EQ(SecondsShown(), 10);
  Wait(9.5);
  // 0.5 seconds are left and shown rounded up as 1, so the display does not stand on 0 before the
  // chapter ends.
  EXPECT_EQ(SecondsShown(), 1);
  Await("BattleResultUI", 1);
  EXPECT_FALSE(IsShown("ReliveUI"));
  EXPECT_TRUE(BattleSys::Instance().IsPause());
}

TEST_F(Relive, TheCountdownWaitsWhileHeIsUnanswered) {
  // Loses just the next relive answer; other messages still pass.
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSLevelReliveRes::kCmd};
  // ReliveBy would fail here, because the hero cannot be alive within a second when the answer is
  // lost.
  TapAt(PlaceOf("m_btnFree"));
  EXPECT_EQ(SecondsCounted(), 0);
  const int held = SecondsShown();
  // The countdown stands still while the request is open. It moves again once the client gives up
  // waiting, and the free relive can then be asked for anew.
  Await("the countdown", [&] { return SecondsShown() < held; }, 30);
  ReliveBy("m_btnFree");
  // Takes the reported problems and lets through just those about the timeout or the lost answer.
  EXPECT_THAT(TakeProblems(), testing::Each(testing::ContainsRegex("timeout|package net.CSLevelReliveRes")));
}

// Also with his last diamonds, or after the day's last advert.
TEST_F(Relive, WhatHeHasPaidOrWatchedRevivesHimThoughTheAnswerWasLost) {
  ReliveBy("m_btnFree");
  Act([](StandIn::Player& player) {
    // Leaves exactly 40, the price of the next relive.
    player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, player.Balance(ResDef::CurrencyType::CURRENCY_DIAMOND) - 40);
  });
  Play("die");
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSLevelReliveRes::kCmd};
  Play("m_btnCost; wait 12");
  // The server took the 40 diamonds although its answer was lost. The second press must therefore
  // revive him with a balance of 0, without a second charge.
  EXPECT_EQ(CurrentRole()->Diamond(), 0u);
  ReliveBy("m_btnCost");
  TakeProblems();

  // Starts over with a new death for the advert's case, as the free relive can be used once.
  SetUp();
  ReliveBy("m_btnFree");
  SpendAll(ResDef::CurrencyType::CURRENCY_DIAMOND);
  Act([](StandIn::Player& player) {
    // With four watched today, the next advert is the last of the day, so its button is gone
    // afterwards. The balance is 0 as well, so the cost button can work only because the watched
    // advert was credited.
    player.Synced<net::CSNotifyAdData>().AdTypeDataList = {{.AdType = 1, .DailyWatchNum = 4}};
  });
  Play("die");
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSWatchAdRewardRes::kCmd};
  Play("m_btnAdRelive; wait 12");
  EXPECT_FALSE(IsShown("m_btnAdRelive"));
  ReliveBy("m_btnCost");
  TakeProblems();
}

TEST_F(Relive, WithoutDiamondsTheCountdownWaitsForTheTopUp) {
  ReliveBy("m_btnFree");
  SpendAll(ResDef::CurrencyType::CURRENCY_DIAMOND);
  Act([](StandIn::Player& player) {  // more than are allowed now
    player.Synced<net::CSNotifyAdData>().AdTypeDataList = {{.AdType = 1, .DailyWatchNum = 99}};
  });
  Play("die; m_btnCost");
  // The single request is the free relive's. Without diamonds the cost button opens the purchase
  // window and asks the server nothing; the countdown stands still until that window is closed.
  EXPECT_EQ(Server().Game().RequestCount(net::CSLevelReliveReq::kCmd), 1);
  EXPECT_EQ(SecondsCounted(), 0);
  Tap("QuickBuyUI/m_btnClose");
  EXPECT_EQ(SecondsCounted(), 3);
}

TEST_F(Relive, AnAdvertThatComesToNothingStartsTheCountdownAnewAndKeepsThePause) {
  ReliveBy("m_btnAdRelive");
  // Puts the server's count of relives far up, so that it grants no further one after the advert.
  Act([](StandIn::Player& player) { player.Kept<StandIn::ChapterRun>().hero.reliveCount = 100; });
  Play("die; wait 4; m_btnAdRelive");
  // Four seconds had passed before the advert, so a countdown that merely went on would show about
  // 6.
  EXPECT_EQ(SecondsShown(), 10);
  EXPECT_TRUE(BattleSys::Instance().IsPause());

  Tap("m_btnAdRelive");  // too soon: it never starts
  EXPECT_THAT(TakeTips(), testing::Contains(Tr(TextDefine::ID_LABEL_AD_REQ_OFEN)));
  EXPECT_EQ(SecondsCounted(), 3);
}

TEST_F(Relive, HeCanGiveUpOnceNoAdvertIsOnOffer) {
  EXPECT_FALSE(IsShown("ReliveUI/m_btnClose"));
  ReliveBy("m_btnFree");
  // Ending the advert activity on the server takes the advert button away at the next death, and
  // the close button appears in its place.
  Gm(Format("endact {0}", static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_WATCH_AD)));
  Play("die");
  EXPECT_FALSE(IsShown("m_btnAdRelive"));
  Tap("ReliveUI/m_btnClose");
  Await("BattleResultUI", 1);
}

TEST_F(Relive, TheCountdownWaitsForALostLine) {
  Play("line drop 1000; wait 1");
  EXPECT_EQ(SecondsCounted(), 0) << "it is dead, and not closed yet";
  Play("line well; wait 15");
  TakeProblems();

  Play("line dead");
  EXPECT_EQ(SecondsCounted(), 0);
  Play("line well");
  Await("the line", [] { return GameClient::Instance().IsEntered(); }, 15);
  EXPECT_GT(SecondsCounted(), 1);
  ReliveBy("m_btnFree");

  Play("line dead; await Tip_NetDisconn 60");
  // He is alive again and the relive window is closed, yet the clock must stand still while the
  // disconnection question is in front.
  const float before = BattleSys::Instance().GetBattleTime();
  Wait(3);
  EXPECT_EQ(BattleSys::Instance().GetBattleTime(), before) << "he can't steer behind the question";
  TakeProblems();
}

TEST_F(Relive, HisFightGoesOnWhenTheReconnectionIsRefusedOrNotAnswered) {
  // Revives the hero, makes the given trouble with the line and checks that the clock moves within
  // half a second. It starts with the free relive, so it needs a fresh SetUp for each call.
  const auto expectFightAfter = [this](std::string_view trouble) {
    ReliveBy("m_btnFree");
    Play(trouble);
    const float before = BattleSys::Instance().GetBattleTime();
    Wait(0.5);
    EXPECT_GT(BattleSys::Instance().GetBattleTime(), before) << "nothing covers the stick after " << trouble;
    TakeProblems();
  };
  expectFightAfter("line delay 60; line cut; wait 10.8");
  SetUp();
  expectFightAfter("reboot; wait 2");  // the server knows nobody's login any more
}

// Offline he can't even give up: nobody takes the end of the chapter.
TEST_F(Relive, WhenTheLineIsGoneTheWayToTheLoginStaysInFront) {
  ReliveBy("m_btnFree");
  ILoginUI::ShowNetDisconnTip();
  Play("die; Tip_NetDisconn/m_btnRelogin");
  Await("MainLoginUI");
}

TEST_F(Relive, InAMatchTheBattleGoesOnAndTheTipStopsAtZero) {
  // Closes the window that SetUp left open, so that the match's variant is tested by itself.
  IBattleUI::CloseReliveUI();
  IBattleUI::ShowReliveUI(/*isPvp=*/true);
  EXPECT_FALSE(BattleSys::Instance().IsPause());
  // The first paid relive of a match costs 10, against 40 in the chapter.
  EXPECT_EQ(TextOf("m_btnCost/m_textCost"), "10");
  Wait(5);
  // After five seconds the tip reads 0 and has not gone on below it.
  EXPECT_EQ(TextOf("ReliveUIPvp/m_textTip"), Tr(TextDefine::ID_LABEL_PVP_RELIVE_TIME_TIP, 0));
  Tap("m_btnFree");
  EXPECT_FALSE(IsShown("ReliveUIPvp"));
  EXPECT_EQ(BattleSys::Instance().GetReliveCnt(), 0) << "a free one does not raise the price of the next";
}

}  // namespace
}  // namespace TzGame
