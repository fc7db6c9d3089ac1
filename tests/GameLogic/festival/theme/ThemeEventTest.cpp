// The theme event: how its pushes are kept, and its tasks, gifts and rank played against the stand-in server.
#include "GameLogic/festival/theme/ThemeActivityDataMgr.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using enum ResDef::CurrencyType;

constexpr double kDaySeconds = 24 * 3600;
constexpr auto kThemeRank = net::CSRankIDCommonList::RANKID_PLAYER_THEME_ACT;

// The second push has IsAll 0, so task 7 is overwritten and becomes claimable while task 8 and
// gift 4, which it does not mention, stay as they were. Goods 900 reads 2 and not 3: a pushed
// count replaces the old one and is not added to it.
TEST(ThemeEventRules, APushOfChangesKeepsTheRestAndAFullOneReplacesAll) {
  ThemeActivityDataMgr event;
  event.UpdateThemeActData({1, {{7, 3, 0, 0}, {8, 5, 100, 1}}, {{900, 1}}, {{4, 2}}});
  EXPECT_FALSE(event.CheckHasCanGetAwardTask());
  event.UpdateThemeActData({0, {{7, 5, 200, 0}, {9, 1, 0, 0}}, {{900, 2}}, {}});
  EXPECT_TRUE(event.CheckHasCanGetAwardTask());
  EXPECT_EQ(event.GetThemeActTaskDataEntry(8)->HaveDrawn, 1);
  EXPECT_EQ(event.TimesGoodsBought(900), 2);
  EXPECT_EQ(event.TimesGiftBought(4), 2);

  // With IsAll set, empty lists are the whole truth: a task that was known is now null and a
  // gift's count falls back to 0.
  event.UpdateThemeActData({.IsAll = 1});
  EXPECT_EQ(event.GetThemeActTaskDataEntry(8), nullptr);
  EXPECT_EQ(event.TimesGiftBought(4), 0);
  EXPECT_FALSE(event.CheckHasCanGetAwardTask());
}

class ThemeEvent : public PlayedVeteran {
 protected:
  // The button is missing on the first day, so each test starts a day later, with a moment for the
  // event to reach the main window.
  void SetUp() override {
    PlayedVeteran::SetUp();
    EXPECT_FALSE(IsShown("m_btnTheme"));
    Skip(kDaySeconds);
    Wait(1.5);
  }

  void CloseRewards() { TapAt({375, 20}); }
  // The grant comes first so that the payment can be met. The balance ends where it began, and
  // only the spending counts towards tasks and rank.
  void SpendStamina(int amount) {
    Act([amount](StandIn::Player& player) {
      player.Grant(CURRENCY_STMA, amount);
      player.Pay(CURRENCY_STMA, amount);
    });
    Wait(1.5);
  }

  const ThemeActivityDataMgr& event = ThemeActivityDataMgr::Instance();
};

TEST_F(ThemeEvent, TasksAreFulfilledClaimedAndSink) {
  SpendStamina(60);
  Tap("m_btnTheme");
  EXPECT_EQ(TextsOf("ClaimRow/m_textName")[1], "消耗60点体力");
  // This goes straight to the client's manager, past the server. Being a partial push, it changes
  // task 3 alone, and the row shows 75/60 because progress is not capped at the goal.
  ThemeActivityDataMgr::Instance().UpdateThemeActData({0, {{3, 75, 100, 0}}, {}, {}});
  Wait(0.1);
  EXPECT_EQ(TextsOf("ClaimRow/m_textProgress")[1], "75/60");
  Tap("ClaimRow[1]/m_btnGet");
  CloseRewards();
  EXPECT_EQ(TextsOf("ClaimRow/m_textName").back(), "消耗60点体力");
  Restart();
  EXPECT_EQ(event.GetThemeActTaskDataEntry(3)->HaveDrawn, 1);
}

TEST_F(ThemeEvent, GiftsAreBoughtForMoneyAndForCurrenciesUntilTheyAreSoldOut) {
  Tap("m_btnTheme", "礼包");
  EXPECT_EQ(TextsOf("GiftRow/m_textPrice")[2], "98元");
  EXPECT_EQ(TextsOf("GiftRow/m_textLimit")[2], "已购 0/1");
  // The charge stands for paying the 98 of the third row, whose count goes from 0/1 to 1/1. Goods
  // paid with money are counted by their charge number, those paid with currency by gift number,
  // hence the two lookups at the end.
  Gm("charge 43603");
  CloseRewards();
  EXPECT_EQ(TextsOf("GiftRow/m_textLimit")[2], "已购 1/1");
  Act([](StandIn::Player& player) { player.Grant(CURRENCY_GOLD, 20'000); });
  Tap("GiftRow[3]/m_btnBuy");
  CloseRewards();
  EXPECT_TRUE(TextsOf("GiftRow/m_textLimit")[3].starts_with("已购 1/"));
  Restart();
  EXPECT_EQ(event.TimesGoodsBought(43603), 1);
  EXPECT_EQ(event.TimesGiftBought(1), 1);
}

TEST_F(ThemeEvent, StaminaRanksAndThePlacesAreRewardedAfterTheEnd) {
  SpendStamina(9000);
  Tap("m_btnTheme", "榜单");
  EXPECT_EQ(PlayerRankDataMgr::Instance().GetCurTypeSelfInfo(kThemeRank)->Ranking, 1);
  Tap("榜单豪礼");
  EXPECT_EQ(CountOf("RankBandRow"), 5);
  Tap("m_btnClose");
  // With the day skipped in SetUp this is the eighth day, when the event has ended but its window
  // still opens.
  Skip(7 * kDaySeconds);
  Wait(2);
  // Another activity may offer its gift on a new day, over all that is open.
  if (IsShown("FestivalActivityGiftUI")) Tap("FestivalActivityGiftUI/m_btnClose");

  Tap("m_btnTheme");  // it stays through its grace period
  EXPECT_EQ(TextOf("m_itemTime/m_textTime"), "活动已结束");
  Tap("ClaimRow[0]/m_btnGet");
  CloseRewards();
  Tap("m_btnClose");
  Tap("m_btnMail");
  const auto& mails = MailDataMgr::Instance().GetMailList();
  // Counted by title, so a reward mailed twice fails as surely as one that never came.
  EXPECT_EQ(std::ranges::count(mails, "问剑盛典榜奖励", [](const auto& mail) { return mail.Title; }), 1);
}

TEST_F(ThemeEvent, TheRedPointStaysUntilTheEventIsSeenAndWhileATaskIsReady) {
  EXPECT_TRUE(event.CheckRedPoint());
  Tap("m_btnTheme");
  // A claimed task sinks to the bottom, so row 0 is the next one to claim until none is ready.
  while (event.CheckHasCanGetAwardTask()) {
    Tap("ClaimRow[0]/m_btnGet");
    CloseRewards();
  }
  EXPECT_FALSE(event.CheckRedPoint());
  Skip(14 * kDaySeconds);
  Wait(1.5);
  EXPECT_TRUE(event.CheckRedPoint());
}

}  // namespace
}  // namespace TzGame
