// A member's life by taps: joining, donating, rising, the salary, tasks, and leaving.
#include <gmock/gmock.h>

#include "Engine/Ui/ScrollView.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameProto/ResDef/PrivilegeType.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/services/shop/Privileges.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct Disciple : PlayedGame {
  void OpenSects() { Play("gm finchapter 1; restart; m_btnMenpai; wait 1"); }
  // Four seconds outlast the welcome window, which closes by itself. The tips of joining are
  // thrown away, so that a test which reads tips afterwards gets only its own.
  void Join(std::string_view sect) {
    OpenSects();
    Tap(sect);
    Wait(4);
    TakeTips();
  }
  void Grant(ResDef::PrivilegeType type, uint32_t value) {
    StandIn::OnPrivileges(Server(), [type, value](const StandIn::Player&, List<net::CSPrivilegeEntry>& all) {
      all.push_back({.PrivilegeType = static_cast<uint8_t>(type), .Val = value});
    });
  }
  const MenPaiDataMgr& Sect() { return MenPaiDataMgr::Instance(); }
};

TEST_F(Disciple, ANewcomerIsCalledToTheFirstSectAndWelcomedByItsPeople) {
  OpenSects();
  EXPECT_TRUE(IsShown("m_btnMenpai/m_goRed"));
  EXPECT_THAT(TextsOf("MenPaiJoinUIItem/m_textName"), ElementsAre("青云观", "听雨楼", "逍遥谷"));
  EXPECT_TRUE(IsShown("MenPaiJoinUIItem[0]/m_itemRed"));
  // Only chapter 1 is finished, so the third sect refuses with a tip and the choice stays open.
  // Once chapter 2 is done, further down, the same sect is unlocked.
  Tap("逍遥谷");
  EXPECT_THAT(TakeTips(), ElementsAre("山门远在伏魔古刹之外"));

  Tap("听雨楼");
  EXPECT_EQ(TextOf("MenPaiEnterTipsUI/m_textName"), "听雨楼");
  EXPECT_FALSE(IsShown("MenPaiJoinUI"));
  Wait(3.5);
  EXPECT_FALSE(IsShown("MenPaiEnterTipsUI"));
  EXPECT_EQ(TextOf("m_textMenpaiName"), "听雨楼");
  EXPECT_EQ(TextOf("m_itemNpc1/m_textName"), "顾倾寒");
  const std::vector<std::string> log = TextsOf("MenPaiMainUIMsgItem");
  ASSERT_EQ(log.size(), 5u);
  EXPECT_THAT(log.front(), testing::StartsWith("顾倾寒:"));

  // After a restart the client has only what the server kept, so this also shows that the sect was
  // stored there.
  Play("gm finchapter 2; restart; m_btnMenpai; wait 1");
  EXPECT_EQ(TextOf("m_textMenpaiName"), "听雨楼");
  EXPECT_TRUE(Sect().CheckMenPaiUnlock(3));
  Tap("m_btnQiYu");
  EXPECT_THAT(TextOf("m_textEcnouterTxt"), testing::StartsWith("阿铃")) << "one of this sect";
}

TEST_F(Disciple, DonationsPayForAHigherOfficeWithABetterSalary) {
  Join("青云观");
  Play("gm addmoney 2 50000; gm addmoney 3 500; m_btnDonate");
  const uint32_t gold = CurrentRole()->Gold();
  EXPECT_EQ(TextsOf("m_textTimes"), std::vector<std::string>{"3"}) << "the other kind has no limit";
  // Each donation costs 3000 gold and brings 60 contribution; three of them use up the day.
  Tap("m_itemDonate1/m_btnDonate", "m_itemDonate1/m_btnDonate", "m_itemDonate1/m_btnDonate");
  EXPECT_EQ(TextOf("m_textTips"), "我的贡献  180");
  EXPECT_EQ(CurrentRole()->Gold(), gold - 9000);
  EXPECT_FALSE(MenPaiSys::Instance().CheckDonateRedPoint());
  // With no gold left, the fourth donation fails on two counts. The tip must name the daily limit,
  // so that has to be checked before the price.
  Gm(Format("addmoney 2 -{0}", CurrentRole()->Gold()));
  TakeTips();
  Tap("m_itemDonate1/m_btnDonate");
  EXPECT_THAT(TakeTips(), ElementsAre("今日捐献的次数已用完")) << "and no offer of gold";
  // This kind is not paid in gold, of which there is none now, and brings 150: 180 + 150 - 100 for
  // the office gives the 230 checked below, too little for the next office at 400.
  Play("m_itemDonate2/m_btnDonate; MenPaiDonateUI/m_btnClose");
  TakeTips();

  IMenPaiUI::ShowMenPaiUpOfficeUI();
  Wait(0.2);
  EXPECT_THAT(TextsOf("MenPaiUpOfficeUIItem/m_textOffice"),
              ElementsAre("内门弟子", "执法弟子", "亲传弟子", "首席弟子"));
  // Four offices are listed, but only the next one shows its price.
  EXPECT_THAT(TextsOf("MenPaiUpOfficeUIItem/m_textCost"), ElementsAre("晋升需贡献100"));
  Tap("执法弟子");
  EXPECT_THAT(TakeTips(), ElementsAre("须先任内门弟子，方可晋升执法弟子"));
  Tap("MenPaiUpOfficeUIItem[0]", "Confirm");
  EXPECT_THAT(TakeTips(), ElementsAre("恭喜晋升为内门弟子"));
  EXPECT_EQ(TextOf("m_textCurOffice"), "内门弟子");
  EXPECT_EQ(Sect().GetCurMenPaiGongXian(), 230u);
  Tap("MenPaiUpOfficeUIItem[0]");
  EXPECT_THAT(TakeTips(), ElementsAre("你已是内门弟子，不必再求此职"));
  Tap("MenPaiUpOfficeUIItem[1]", "Confirm");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("门派贡献"))) << "it costs 400";

  Play("restart; m_btnMenpai; wait 1; m_btnFenglu");
  const uint32_t before = CurrentRole()->Gold();
  EXPECT_THAT(TextsOf("MenPaiFengluUI/m_textNum"), ElementsAre("4000", "60"));
  Tap("m_btnGet");
  EXPECT_FALSE(IsShown("MenPaiFengluUI"));
  EXPECT_EQ(CurrentRole()->Gold(), before + 4000);
  Tap("m_btnFenglu");
  EXPECT_THAT(TakeTips(), ElementsAre("今日俸禄已领，明日再来"));
  EXPECT_FALSE(IsShown("m_btnFenglu/m_goRed"));
  Skip(86400);
  // The dot is awaited because the new day has to reach the client first. The three donations come
  // back with it.
  Await("m_btnFenglu/m_goRed");
  EXPECT_EQ(Sect().GetDonateLeftCnt(1), 3);
}

TEST_F(Disciple, TheLogSlidesToItsNewestLineUntilItIsTouched) {
  Join("青云观");
  // Each joining adds greetings, which makes the log longer than its view; the assertion on end
  // makes sure that there is room to scroll.
  Play("gm joinsect 2; gm joinsect 1; wait 1");
  const auto& log = *Node("m_itemLog").Get<Engine::ScrollView>();
  const float end = log.ScrollRange(Engine::Axis::Vertical);
  ASSERT_GT(end, 100);
  EXPECT_FLOAT_EQ(log.Scrolled(Engine::Axis::Vertical), end);

  Drag("m_itemLog", {0, 300});
  Wait(1);
  ASSERT_LT(log.Scrolled(Engine::Axis::Vertical), end - 50);
  // Starts the slide to the newest line from more than 50 above it. Five frames, about 83 ms,
  // leave it on its way; then a finger holds the log, and half a second later it must still be
  // more than 10 short of the end.
  IMenPaiLogic::OnMenPaiEventDataChange();
  for (int frame = 0; frame < 5; ++frame) Step(1.0 / 60);
  Hold(PlaceOf("m_itemLog"));
  Wait(0.5);
  EXPECT_LT(log.Scrolled(Engine::Axis::Vertical), end - 10);
  Release();
}

TEST_F(Disciple, ATaskRunsByTheClockPaysAndBeginsAnew) {
  Join("青云观");
  EXPECT_TRUE(IsShown("m_btnTask/m_goRed"));
  Tap("m_btnTask", "MenPaiTaskUIItem[0]/m_btnStart");
  EXPECT_TRUE(IsShown("MenPaiTaskUIItem[0]/m_itemProgress"));
  EXPECT_FALSE(MenPaiSys::Instance().CheckTaskRedPoint());
  // The task takes 60 seconds, so about 29 are left when the text is read; the exact second is not
  // fixed, hence several accepted texts.
  Skip(30);
  Wait(1);
  EXPECT_THAT(TextOf("MenPaiTaskUIItem[0]/m_textTime"), testing::AnyOf("1分", "28", "29"));
  Skip(60);
  Await("MenPaiTaskUIItem[0]/m_btnGet");
  const uint32_t gold = CurrentRole()->Gold();
  Tap("MenPaiTaskUIItem[0]/m_btnGet");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  EXPECT_EQ(CurrentRole()->Gold(), gold + 300);
  EXPECT_EQ(Sect().GetDoingTaskId(), 34101u) << "it begins anew";

  // Another takes its place: with a question while it runs, and after its reward once it is done.
  Play("wait 8; 375,100 MenPaiTaskUIItem[1]/m_btnStart");
  Tap("Cancel");
  EXPECT_EQ(Sect().GetDoingTaskId(), 34101u);
  // Long enough for the running task to end. Starting another one then collects its 300 first,
  // hence gold + 600, and only after that does 34102 begin.
  Skip(120);
  Tap("MenPaiTaskUIItem[1]/m_btnStart");
  EXPECT_EQ(CurrentRole()->Gold(), gold + 600);
  EXPECT_EQ(Sect().GetDoingTaskId(), 34102u);
  Play("wait 8; 375,100 MenPaiTaskUIItem[2]/m_btnStart");
  EXPECT_THAT(TakeTips(), ElementsAre("职司不足，接不下这桩差事"));

  Play("restart; m_btnMenpai; wait 1");
  EXPECT_EQ(Sect().GetDoingTaskId(), 34102u);
  EXPECT_FALSE(IsShown("m_btnTask/m_goRed"));
  Skip(3700);
  Await("m_btnTask/m_goRed");
}

TEST_F(Disciple, AHigherOfficerIsOfferedTheTaskOfHisOwnOffice) {
  Join("青云观");
  Play("gm joinsect 1 3; m_btnTask");
  EXPECT_EQ(TextOf("MenPaiTaskUIItem[0]/m_textName"), "夜巡山门") << "the own office's first";
  // A task below the role's own office begins only after a question, and Cancel must leave no task
  // at all.
  Tap("MenPaiTaskUIItem[1]/m_btnStart");
  EXPECT_THAT(TextOf("ButtonTipTitleConfirmUI/m_richTextContent"), HasSubstr("本职的差事"));
  Tap("Cancel");
  EXPECT_EQ(Sect().GetDoingTaskId(), 0u);
  Tap("MenPaiTaskUIItem[1]/m_btnStart", "Confirm");
  EXPECT_EQ(Sect().GetDoingTaskId(), 34104u);
}

TEST_F(Disciple, PrivilegesRaiseRewardsAndDonationsAndSpareTheCostOfLeaving) {
  Join("青云观");
  Grant(ResDef::PrivilegeType::PRIVILEGE_MENPAI_TASK, 5000);
  Grant(ResDef::PrivilegeType::PRIVILEGE_MENPAI_DONATE, 20000);
  Grant(ResDef::PrivilegeType::PRIVILEGE_LEAVE_MENPAI, 10000);
  // Gives the privileges time to reach the client. Then three donations have become five, the
  // second kind stays at -1 for no limit, and the task's 300 gold is shown, and later paid, as
  // 450.
  Wait(1.5);
  EXPECT_EQ(Sect().GetDonateLeftCnt(1), 5);
  EXPECT_EQ(Sect().GetDonateLeftCnt(2), -1);
  Tap("m_btnTask");
  EXPECT_THAT(TextsOf("MenPaiTaskUIItem[0]/m_textNum"), ElementsAre("x7", "x450"));
  const uint32_t gold = CurrentRole()->Gold();
  Tap("MenPaiTaskUIItem[0]/m_btnStart");
  Skip(61);
  Await("MenPaiTaskUIItem[0]/m_btnGet");
  Tap("MenPaiTaskUIItem[0]/m_btnGet");
  EXPECT_EQ(CurrentRole()->Gold(), gold + 450);

  Play("wait 8; 375,100 MenPaiTaskUI/m_btnClose m_btnLeave");
  EXPECT_THAT(TextOf("ButtonTipTitleConfirmUI/m_richTextContent"), HasSubstr("来去自由"));
  Tap("Confirm");
  EXPECT_TRUE(IsShown("MenPaiJoinUI"));
}

TEST_F(Disciple, LeavingCostsContributionAndTheOfficeWaitsForTheReturn) {
  Join("青云观");
  Play("gm joinsect 1 2; m_btnLeave Confirm");
  EXPECT_THAT(TakeTips(), ElementsAre("门派贡献不足，暂时还不能离开"));
  // Of the 250 added here, 50 are left after leaving, so the price is 200.
  Play("gm addmoney 5 250; m_btnLeave Confirm; wait 0.5");
  EXPECT_EQ(Sect().GetCurMenPaiGongXian(), 50u);
  EXPECT_EQ(TextOf("MenPaiJoinUIItem[0]/m_textOfficeName"), "内门弟子");
  EXPECT_EQ(TextOf("MenPaiJoinUIItem[1]/m_textOfficeName"), "点此拜入");
  EXPECT_FALSE(IsShown("MenPaiJoinUIItem[0]/m_itemRed"));

  Tap("青云观");
  EXPECT_EQ(TextOf("ButtonTipTitleConfirmUI/m_textTitle"), "重归师门");
  Tap("Cancel");
  EXPECT_FALSE(Sect().isInMenPai());
  // Within the login in which he left, going back asks first, and Cancel keeps him out. After a
  // restart the tap alone takes him in, with the same office 2 as before.
  Play("restart; m_btnMenpai; wait 1; 青云观; wait 4");
  EXPECT_EQ(Sect().GetCurMenPaiOfficeLv(), 2u) << "after a new login nobody asks";
  EXPECT_FALSE(IsShown("m_btnQiYu")) << "the encounter of newcomers";
}

}  // namespace
}  // namespace TzGame
