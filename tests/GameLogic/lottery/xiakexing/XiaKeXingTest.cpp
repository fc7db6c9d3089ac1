// The season pass, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Service.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using enum net::XiaKeXingAwardType;

XiaKeXingDataMgr& Pass() { return XiaKeXingDataMgr::Instance(); }

// The time only has to differ from zero: an entry whose AwardTime is 0 does not count as claimed.
net::CSXiaKeAwardEntry Taken(uint32_t level, net::XiaKeXingAwardType type) {
  return {level, static_cast<uint8_t>(type), /*AwardTime=*/9};
}

// Logs in without playing by taps and has the server push three levels. They must be known before
// the cases push the player's progress, which is judged against them.
struct PassRules : HeadlessGame {
  void SetUp() override {
    StartGame();
    LogIn();
    server->Push(net::CSNotifyXiaKeXingCfg{.XiaKeCfgList = {{1, 10}, {2, 10}, {3, 0}}});
  }
};

// The result is an index from zero, not a level: with level 1 claimed, 1 stands for level 2, and
// -1 means that nothing can be claimed. In both cases with the token bought, its reward of level 1
// is missing from the list and still 0 is not returned, because that place is the token itself and
// needs no claim. The level reached is a bound: at level 1 with its free reward claimed, level 2
// is not offered.
TEST_F(PassRules, TheFirstLevelWithSomethingToClaimIsFound) {
  const net::CSXiaKeAwardEntry free1 = Taken(1, XIAKEXING_AWARD_NORMAL);
  const net::CSXiaKeAwardEntry free2 = Taken(2, XIAKEXING_AWARD_NORMAL);
  const net::CSXiaKeAwardEntry untimed2 = {2, 0, /*AwardTime=*/0};
  const net::CSXiaKeAwardEntry token2 = Taken(2, XIAKEXING_AWARD_LINGPAI);
  struct Case {
    const char* what;
    uint32_t isOpen;
    uint8_t isBought;
    uint32_t level;
    List<net::CSXiaKeAwardEntry> taken;
    int first;
  };
  for (const Case& one : {Case{"closed", 0, 1, 3, {}, -1},
                          {"nothing taken", 1, 0, 3, {}, 0},
                          {"the first free one taken", 1, 0, 3, {free1}, 1},
                          {"the next level is not reached", 1, 0, 1, {free1}, -1},
                          {"an entry without a time is not taken", 1, 0, 2, {free1, untimed2}, 1},
                          {"only the token's is left", 1, 1, 2, {free1, free2}, 1},
                          {"the token itself counts as taken", 1, 1, 2, {free1, free2, token2}, -1}}) {
    // Each case pushes the whole state, so nothing claimed in an earlier case may linger.
    server->Push(net::CSNotifyXiaKeXingData{.IsSysOpen = one.isOpen,
                                            .IsCurrRoundBought = one.isBought,
                                            .XiaKeLevel = one.level,
                                            .XiaKeAwardList = one.taken});
    EXPECT_EQ(Pass().GetFristCanGet(), one.first) << one.what;
  }
}

struct PassPlayed : PlayedGame {
  // Gives the stamina first, so that the payment cannot fall short whatever the role had. The
  // payment is made on the server's player, and the wait lets the news of it reach the client.
  void SpendStamina(int amount) {
    Give("体力×" + std::to_string(amount));
    Act([amount](StandIn::Player& player) { player.Pay(ResDef::CurrencyType::CURRENCY_STMA, amount); });
    Wait(1);
  }
  // Goes straight to the window by its event, so these tests do not depend on the home screen's
  // button.
  void Open() {
    IXiaKeXingUI::ShowXiaKeXingMainUI();
    Wait(1);
  }
};

TEST_F(PassPlayed, SpentStaminaRaisesTheLevelWhoseRewardsAreClaimedOnce) {
  Open();
  EXPECT_EQ(TextOf("m_textPorgress"), "0/60");
  // The two levels use up 140, and the remaining 10 show as progress towards the 100 of the next.
  SpendStamina(150);  // 60 and 80 for two levels
  EXPECT_EQ(Pass().GetSelfXiaKeXingLv(), 3u);
  EXPECT_EQ(TextOf("m_textPorgress"), "10/100");

  Tap("XiaKeXingMainUIItemGroup[0]/m_itemLeftReward");
  Await("GetRewardUI");
  TapAt({20, 20});
  // Index 1 is level 2: claiming one reward moves the search on by one level. The button then
  // takes all that remains, up to level 3.
  EXPECT_EQ(Pass().GetFristCanGet(), 1);
  Tap("m_btnGetAll");
  Await("GetRewardUI");
  TapAt({20, 20});
  EXPECT_EQ(Pass().GetFristCanGet(), -1);
  // A claim known only to the client would be open again after this restart.
  Restart();
  EXPECT_EQ(Pass().GetFristCanGet(), -1);
  EXPECT_EQ(Pass().GetSelfXiaKeXingLv(), 3u);
}

// Walks through the token's whole life: offered, bought, used and lost with the round.
TEST_F(PassPlayed, TheTokenBringsItsRewardsPrivilegesAndAGoldenNameUntilTheRoundEnds) {
  // The 60 stamina reach level 2, whose token reward is claimed further down.
  SpendStamina(60);
  Open();
  // Without the token, a tap on its side of the list leads to the purchase instead of a claim.
  Tap("XiaKeXingMainUIItemGroup[0]/m_itemRightReward");
  EXPECT_EQ(TopWindow(), "BuyXiaKeLingUI");
  Gm("charge 44001");
  Await("GetRewardUI");
  TapAt({20, 20});
  EXPECT_TRUE(IsShown("BuyXiaKeLingUI/m_textHadBuy"));
  Tap("BuyXiaKeLingUI/m_btnClose", "XiaKeXingMainUIItemGroup[1]/m_itemRightReward");
  Await("GetRewardUI");
  TapAt({20, 20});
  EXPECT_TRUE(Pass().CheckHadGetAward(2, XIAKEXING_AWARD_LINGPAI));

  using enum ResDef::PrivilegeType;
  const PrivilegeDataMgr& privileges = PrivilegeDataMgr::Instance();
  EXPECT_EQ(privileges.GetPrivilegeDiscount(PRIVILEGE_SAODANG), 0.8f);
  EXPECT_EQ(privileges.GetPrivilegeFloatVal(PRIVILEGE_MENPAI_TASK), 0.2f);
  EXPECT_EQ(privileges.GetPrivilegeUIntVal(PRIVILEGE_MENPAI_DONATE), 1u);
  EXPECT_EQ(privileges.GetPrivilegeDiscount(PRIVILEGE_LEAVE_MENPAI), 0.5f);
  EXPECT_EQ(privileges.GetPrivilegeFloatVal(PRIVILEGE_TAKE_CARD), 0.5f);
  // Looks at the server's player, since the checks above cover only the client.
  Act([](StandIn::Player& player) { EXPECT_EQ(player.Base().IsBuyXaiKeLing, 1); });

  // Passes the full 28 days of a round. With the new round the token, its privileges and the level
  // reached are all gone, on the client as on the server.
  Skip(28 * 86400);
  Wait(2);
  EXPECT_FALSE(Pass().HaveBuyXiaKeLing());
  EXPECT_EQ(Pass().GetCurRound(), 2u);
  EXPECT_EQ(Pass().GetSelfXiaKeXingLv(), 1u);
  EXPECT_FALSE(privileges.GetPrivilegeDiscount(PRIVILEGE_SAODANG));
  Act([](StandIn::Player& player) { EXPECT_EQ(player.Base().IsBuyXaiKeLing, 0); });
}

// Left open, it looked the same in the next round, whose levels have yet to be reached.
TEST_F(PassPlayed, TheTokenIsOfferedNoLongerThanTheRoundLasts) {
  Open();
  Tap("m_btnXiaKeLing");
  // After 27 days the round still has a day to go and the offer must stay. The day after completes
  // the 28 and closes it, leaving the main window beneath.
  Skip(27 * 86400);
  Wait(2);
  EXPECT_EQ(TopWindow(), "BuyXiaKeLingUI");
  Skip(86400);
  Wait(2);
  EXPECT_EQ(TopWindow(), "XiaKeXingMainUI");
}

// With 150 stamina both levels are reached, so a missing claim mark on the first can only come
// from its empty reward.
TEST_F(PassPlayed, ALevelWithoutARewardHasAnEmptyPlaceThatClaimsNothing) {
  SpendStamina(150);
  Open();
  // The levels are replaced while the window is open, so it must redraw its rows. Level 1 has no
  // rewards at all, level 2 has a free one.
  Act([](StandIn::Player& player) {
    net::CSNotifyXiaKeXingCfg levels;
    levels.XiaKeCfgList.push_back({1, 0, {}, {}});
    levels.XiaKeCfgList.push_back({2, 0, SampleAwards(1), {}});
    player.Push(levels);
  });
  Wait(1);
  EXPECT_FALSE(IsShown("XiaKeXingMainUIItemGroup[0]/m_itemLeftReward/m_itemReward"));
  EXPECT_FALSE(IsShown("XiaKeXingMainUIItemGroup[0]/m_itemLeftReward/m_goCanGet"));
  EXPECT_TRUE(IsShown("XiaKeXingMainUIItemGroup[1]/m_itemLeftReward/m_goCanGet"));
  Tap("XiaKeXingMainUIItemGroup[0]/m_itemLeftReward");
  // Neither a reward nor the purchase window has opened over the pass.
  EXPECT_EQ(TopWindow(), "XiaKeXingMainUI");
}

}  // namespace
}  // namespace TzGame
