// The daily sign-in: when it calls and when it is over, and signing by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/SignInMessages.h"
#include "Support/startup/PlayedGame.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/DayTrack.h"
#include "standin/services/equip/Gear.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(DailySignIn, CallsForWhatIsReadyUntilAllDaysAreSignedAndTheRoundIsOver) {
  constexpr int kHour = 3600;
  const auto now = static_cast<int32_t>(TimeUtil::GetServerSeconds());
  const struct {
    const char* state;
    int signedDays;
    int secondsLeft;
    uint8_t dayState;
    uint8_t totalState;
    bool isEnd, callsDaily, calls;
  } kCases[] = {
      {"a day is ready", 1, kHour, 2, 3, false, true, true},
      {"only a box is ready", 1, kHour, 3, 2, false, false, true},
      {"nothing is ready", 2, kHour, 1, 1, false, false, false},
      {"late, but not all is signed", 1, -kHour, 2, 3, false, true, true},
      {"all is signed and the time is up", 2, 0, 2, 2, true, false, false},
  };
  for (const auto& test : kCases) {
    DailySignInData data;
    EXPECT_TRUE(data.IsSignInEnd());
    data.Update({.SignDay = test.signedDays,
                 .RefreshTime = now + test.secondsLeft,
                 .SignAwardBootyList = {{1, 1}, {2, test.dayState}},
                 .TotalSignAwardBootyList = {{2, test.totalState}}});
    EXPECT_EQ(data.IsSignInEnd(), test.isEnd) << test.state;
    EXPECT_EQ(data.IsCanSignIn(/*isDailyOnly=*/true), test.callsDaily) << test.state;
    EXPECT_EQ(data.IsCanSignIn(/*isDailyOnly=*/false), test.calls) << test.state;
  }
}

class SignInWindow : public PlayedVeteran {
 protected:
  static const DailySignInData& SignIn() { return WelfareDataMgr::Instance().SignIn; }
};

TEST_F(SignInWindow, OneDayIsSignedADayByItsCellOrTheButton) {
  const uint32_t coupons = ActorHelper::GetItemNum(2101);
  Tap("m_btnSignIn", "第9天");
  TapAt({375, 60});
  EXPECT_EQ(ActorHelper::GetItemNum(2101), coupons + 3);
  EXPECT_TRUE(IsShown("今日已签"));
  EXPECT_EQ(TextOf("m_itemBoxes/m_textTotal"), "9");

  Skip(24 * 3600);
  Await("m_btnSign");
  Tap("m_btnSign");
  TapAt({375, 60});
  Restart();
  EXPECT_EQ(SignIn().CurSignDayNum(), 10);
  EXPECT_FALSE(SignIn().IsCanSignIn(/*isDailyOnly=*/true));
}

TEST_F(SignInWindow, OpensAtTodaysCellAlsoAtTheEndOfTheRound) {
  Act([](StandIn::Player& player) {
    StandIn::ThisRound<StandIn::DayTrack>(player, ResDef::ActivityType::ACTIVITY_TYPE_SIGN_ACT).dayCount = 28;
  });
  Tap("m_btnSignIn");
  EXPECT_LT(PlaceOf("第29天").y, PlaceOf("m_btnSign").y);
}

TEST_F(SignInWindow, ABoxIsReadyWhenTheServerSaysSo) {
  Tap("m_btnSignIn");
  for (const uint8_t state : {uint8_t{2}, uint8_t{3}}) {
    Act([state](StandIn::Player& player) {
      player.Push(net::CSGetDailySignActDataRes{.SignDay = 8, .TotalSignAwardBootyList = {{7, state}}});
    });
    Wait(0.5);
    EXPECT_EQ(IsShown("BoxMark/m_goRed"), state == 2);
  }
}

TEST_F(SignInWindow, ABoxOpensOnceItsDaysAreSignedAndTheBagHasRoom) {
  const int room = PlayerEquipData::kBagCapacity - CurrentRole()->EquipData().GetAllBagItemCnt();
  Act([room](StandIn::Player& player) {
    const auto sword = static_cast<uint32_t>(IntParam(ResDef::FuncIdDef::InitEquipID));
    for (int i = 0; i < room; ++i) {
      StandIn::Gear::PutIntoBag(player, StandIn::Gear::NewPiece(player, sword, /*level=*/1, /*quality=*/1));
    }
  });
  Tap("m_btnSignIn", "BoxMark[1]", "第9天");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("背包已满"), HasSubstr("背包已满")));
  Gm("clearbag");
  Tap("BoxMark[1]");
  TapAt({375, 60});
  EXPECT_EQ(CountOf("BoxMark/m_goAwarded"), 2);
  Tap("BoxMark[2]");
  EXPECT_EQ(SignIn().Totals()[2].State, 3);
}

}  // namespace
}  // namespace TzGame
