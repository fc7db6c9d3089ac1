// The ranks of spending and of recharging, played against the stand-in server.
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::HasSubstr;
using enum net::CSRankIDCommonList;

// Setup of both tests' activities and of the button for recharging. The base class's SetUp has to
// come first, because the commands work on a game that is already running. Waiting for
// m_btnChargeRank keeps a test from tapping before the opened activities have reached the screen.
class AmountRanks : public PlayedGame {
 protected:
  void SetUp() override {
    PlayedGame::SetUp();
    Gm("openfunc 325 354");
    Gm("startact 22");
    Gm("startact 61");
    Await("m_btnChargeRank");
  }
};

// Grants just as much as it pays, so the balance ends where it began while the amount spent grows.
// Both happen in one Act on the server's side, and the payment always finds enough diamonds.
void Spend(Playthrough& game, int amount) {
  game.Act([=](StandIn::Player& player) {
    player.Grant(ResDef::CurrencyType::CURRENCY_DIAMOND, amount);
    player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, amount);
  });
}

// Reads the first run of digits, since std::stoi stops at the first other character: "a 120 b 7"
// gives 120. A text without digits makes substr throw std::out_of_range, which fails the test.
int NumberIn(const std::string& text) { return std::stoi(text.substr(text.find_first_of("0123456789"))); }

TEST_F(AmountRanks, SpendingLeadsOntoTheListAndUpToTheNextPlace) {
  Tap("m_btnConsumeRank");
  // Others have all places, and more than the last one's minimum.
  const int needed = NumberIn(TextOf("m_textNeed"));
  EXPECT_GT(needed, 888);
  EXPECT_EQ(CountOf("m_scrollRanks/m_imgValue"), 0) << "of others no amount";
  EXPECT_TRUE(IsShown("m_itemSelf/m_textNoRank"));
  Tap("m_btnClose");

  // With 1000 needed, 998 leaves the role unranked, and the 2 paid below bring the total to
  // exactly 1000, which gives it a place.
  Spend(*this, needed - 2);  // one less would draw level with the last
  Tap("m_btnConsumeRank");
  EXPECT_TRUE(IsShown("m_itemSelf/m_textNoRank"));
  Tap("m_btnClose");
  Spend(*this, 2);
  Tap("m_btnConsumeRank");
  EXPECT_FALSE(IsShown("m_itemSelf/m_textNoRank"));
  Tap("m_btnClose");

  // Raises the total to 5000, as needed has been spent by now. The sums below rely on this round
  // figure.
  Spend(*this, 5000 - needed);
  Tap("m_btnConsumeRank");
  const auto& ranks = PlayerRankDataMgr::Instance();
  const int place = ranks.GetCurTypeSelfInfo(RANKID_PLAYER_CONSUME_ACT)->Ranking;
  EXPECT_GT(place, 1);
  const RankPlace& above = *ranks.GetPlace(RANKID_PLAYER_CONSUME_ACT, place - 1);
  // A place that a player holds must be overtaken by one, while a vacant one asks just for its
  // minimum. With 6000 above, the need is 1001 against a player and 1000 for a vacant place.
  const int need = above.playerData ? above.playerData->SpecParam[0] + 1 - 5000 : above.minimum - 5000;
  EXPECT_THAT(TextOf("m_textNeed"), HasSubstr(std::to_string(need)));
  Tap("m_btnClose");
  // Closing the window drops its places, so nothing outdated is left for the next opening.
  EXPECT_TRUE(ranks.GetPlaces(RANKID_PLAYER_CONSUME_ACT).empty());
}

TEST_F(AmountRanks, ARankOfRechargingSubtractsWhatTheRoleHasAndIsSeenOnceARound) {
  Gm("charge 12002");
  TapAt({20, 20});
  constexpr auto kActivity = ResDef::ActivityType::ACTIVITY_TYPE_CHARGE_RANK;
  EXPECT_TRUE(PlayerRankDataMgr::Instance().CheckChargeActRedNote(kActivity));
  Tap("m_btnChargeRank");
  const int more = NumberIn(TextOf("m_textNeed"));
  EXPECT_EQ(more,
            PlayerRankDataMgr::Instance().GetPlaces(RANKID_PLAYER_CHARGE_ACT).back().playerData->SpecParam[0] - 299);
  // Opening the list is what puts the red note out; the same question was answered with true
  // before the tap.
  EXPECT_FALSE(PlayerRankDataMgr::Instance().CheckChargeActRedNote(kActivity));
}

TEST_F(AmountRanks, TheRankOfAllWorldsHasANameOfItsOwn) {
  Play("gm openfunc 332; gm startact 31; wait 1; m_btnCrossConsumeRank");
  EXPECT_EQ(TextOf("ConsumptionRankUI/m_textTitle"), "跨服消费榜");
}

TEST_F(AmountRanks, AnEndedRoundSendsItsRewardsOnce) {
  Spend(*this, 5000);
  Skip(5 * 24 * 3600);
  Wait(2);
  Tap("m_btnMail");
  EXPECT_EQ(CountOf("消费榜奖励"), 1);
  // A further day gives the server the chance to send the reward again; the count must stay at
  // one.
  Skip(24 * 3600);
  Wait(2);
  EXPECT_EQ(CountOf("消费榜奖励"), 1);
}

}  // namespace
}  // namespace TzGame
