// The five-element cellar, by the rules of its state and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/WXDungeonEventTypeGroup.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/services/level/LevelEvents.h"

namespace TzGame {
namespace {

using testing::AnyOf;
using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr int kCardCount = 8;
// After the fight button the cards take no taps until the shuffling ends, and this wait outlasts
// it.
constexpr double kShuffleSeconds = 2.2;

const FiveElementCellarDataMgr& CellarState() { return FiveElementCellarDataMgr::Instance(); }

// Picks left in HeZuiChu call on their own. Without them a defeated boss calls on floor 5, where
// an award is still to be taken, but not on floor 1. Once that award is taken, even 9 picks stay
// silent.
TEST(CellarRules, ItCallsWhileThereIsACardToTurnOrAnAwardToTake) {
  struct Case {
    net::CSNotifyWXDungeonFloorData floor;
    bool calls;
  };
  constexpr uint8_t kDefeated = 2;
  const Case cases[] = {
      {{.CurrFloorID = 1, .HeZuiChu = 1}, true},
      {{.CurrFloorID = 1, .HeZuiChu = 0}, false},
      {{.CurrFloorID = 1, .BossState = kDefeated}, false},
      {{.CurrFloorID = 5, .BossState = kDefeated}, true},
      {{.CurrFloorID = 5, .HeZuiChu = 9, .BossState = kDefeated, .IsAwardFinalBoss = 1}, false},
  };
  TestTables tables;
  FiveElementCellarDataMgr cellar;
  EXPECT_EQ(cellar.CurLayer(), 1);
  for (const Case& each : cases) {
    cellar.UpdtaFiveElemFloorData(each.floor);
    EXPECT_EQ(cellar.CheckRed(), each.calls) << each.floor.CurrFloorID << "/" << each.floor.HeZuiChu;
  }
  // The last case left 9 picks and a taken award behind, so the logout has something to clear.
  cellar.OnRoleLogout();
  EXPECT_FALSE(cellar.GetIsRecFinalReward());
  EXPECT_EQ(cellar.HeZuiChuCount(), 0);
}

// Opens function 343 and offers the moves of a visit: Enter waits for the shuffling, TurnCard and
// TurnAllCards use up picks, and MeetBoss goes from the boss's card into the fight. Cards are
// addressed by place, and PlaceOfCard looks up the place of a type in the client's state.
class Cellar : public PlayedGame {
 protected:
  using EventType = net::WXDungeonEventTypeGroup;

  void SetUp() override {
    PlayedGame::SetUp();
    Gm("openfunc 343");
  }

  static std::string CardAt(int place) { return "FiveElemCellarCardItem[" + std::to_string(place) + "]"; }
  static int PlaceOfCard(EventType type) {
    const auto& cards = CellarState().FiveElemFloorData().EventList;
    // If no card has the type, the result is the size of the list, a place without a card.
    const auto card = std::ranges::find_if(cards, [type](const auto& event) { return event.EventType == type; });
    return static_cast<int>(card - cards.begin());
  }
  void Enter() {
    Tap("m_btnCellar", "m_btnFight");
    Wait(kShuffleSeconds);
  }
  void TurnCard(int place) {
    Tap(CardAt(place));
    Wait(0.6);
    // Some cards open a reward window, which would lie over the next card, so a tap near the
    // corner closes it.
    if (IsShown("GetRewardUI")) TapAt({20, 20});
  }
  void TurnAllCards() {
    for (int place = 0; place < kCardCount; ++place) TurnCard(place);
  }
  void MeetBoss() {
    Tap(CardAt(PlaceOfCard(EventType::WX_DUNGEON_EVENT_TYPE_BOSS)));
    Await("WorldBossLearnSkillUI", 30);
    Tap("m_btnStart");
    Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::vector<int32_t>(40, 21)); });
    StagePlay::PassGate(*this);
  }
};

TEST_F(Cellar, ShuffledCardsGiveWhatTheyHideAndTheBossOpensTheWayDown) {
  Enter();
  EXPECT_EQ(TextOf("m_textLeftCnt"), "30/30");
  const uint32_t chips = ActorHelper::GetItemNum(19522);
  TurnAllCards();
  EXPECT_EQ(ActorHelper::GetItemNum(19522), chips + 4);
  // Eight cards cost eight picks, 30 - 8 = 22. The boss and the portal are tapped again below
  // without using another, which is why 22 also stands after the restart.
  EXPECT_EQ(TextOf("m_textLeftCnt"), "22/30");
  EXPECT_THAT(TextOf("m_textBuffDetail"), AnyOf("攻击+20%", "生命+25%"));
  EXPECT_EQ(CountOf("m_goTaken"), 4);

  const int portal = PlaceOfCard(EventType::WX_DUNGEON_EVENT_TYPE_PORTAL);
  Tap(CardAt(portal));
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("击败本层首领")));

  MeetBoss();
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  EXPECT_EQ(TextOf("m_textCurrent"), "地宫第1层");
  Tap("FiveElementCellarBossResultUI/m_btnClose");
  EXPECT_EQ(TopWindow(), "FiveElementCellarUI");
  EXPECT_TRUE(CellarState().IsBossDefeated());

  Tap(CardAt(portal));
  EXPECT_EQ(TextOf("m_textTitle"), "地宫第2层");
  EXPECT_TRUE(IsShown("m_btnFight"));
  Restart();
  EXPECT_EQ(CellarState().CurLayer(), 2);
  EXPECT_EQ(CellarState().HeZuiChuCount(), 22);
}

TEST_F(Cellar, NoCardTurnsWhileTheyAreShuffledAndClosingTheWindowEndsThat) {
  Tap("m_btnCellar", CardAt(0));
  EXPECT_EQ(CellarState().HeZuiChuCount(), 30);
  Tap("m_btnFight");
  TapAt(PlaceOf("m_itemContentAni"));
  EXPECT_EQ(CellarState().HeZuiChuCount(), 30);
  Tap("FiveElementCellarUI/m_btnClose", "m_btnCellar");
  // In the reopened window the card turns at once, without the fight button or a wait for the
  // shuffling.
  TurnCard(0);
  EXPECT_EQ(CellarState().HeZuiChuCount(), 29);
}

TEST_F(Cellar, CardsTurnSideBySideAndClosingTheWindowShowsTheirAwards) {
  const auto press = [this](int place) {
    // Followed by a wait of 0.05 seconds only, so that the next press comes while this card is
    // still turning.
    Hold(PlaceOf(CardAt(place)));
    Release();
    Wait(0.05);
  };
  Enter();
  const auto& cards = CellarState().FiveElemFloorData().EventList;
  const auto isBooty = [&](int place) { return cards[place].EventType == EventType::WX_DUNGEON_EVENT_TYPE_BOOTY; };
  for (int place = 0; place < kCardCount; place += 2) {
    press(place);
    press(place);
    press(place + 1);
    // Three presses use two picks, because the second one on the same card is ignored. At place 2
    // that leaves 30 - 2 - 2 = 26.
    ASSERT_EQ(CellarState().HeZuiChuCount(), 30 - place - 2) << "one that turns takes no tap";
    // Stops while the booty is still turning, so that its award has not been shown when the back
    // key is pressed.
    if (isBooty(place) || isBooty(place + 1)) break;
    Wait(0.6);
  }
  ASSERT_FALSE(IsShown("GetRewardUI"));
  PressBack();
  EXPECT_TRUE(IsShown("GetRewardUI"));
}

TEST_F(Cellar, PicksAreSoldOnceAllAreUsed) {
  Gm("addmoney 3 100");
  Enter();
  Tap("m_btnBuyChallengeCnt");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("尚有剩余")));
  net::CSNotifyWXDungeonFloorData floor = CellarState().FiveElemFloorData();
  // Only the client's copy is emptied while the server still counts 30, so the tip below comes
  // from the client's own check.
  floor.HeZuiChu = 0;
  FiveElementCellarDataMgr::Instance().UpdtaFiveElemFloorData(floor);
  Tap(CardAt(0));
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已经用完")));
  Tap("m_btnBuyChallengeCnt");
  EXPECT_TRUE(IsShown("花费60元宝，购买5把探宫铲？"));
}

TEST_F(Cellar, AFreeGiftIsTakenOnceAndTheOthersArePaidFor) {
  Tap("m_btnCellar", "m_itemGift");
  EXPECT_FALSE(IsShown("GiftRow[0]/m_btnBuy/m_goRed"));
  const uint32_t gold = CurrentRole()->Gold();
  Tap("GiftRow[0]/m_btnBuy");
  TapAt({20, 20});
  EXPECT_EQ(CurrentRole()->Gold(), gold + 5000);
  // Empties the tips of the first taking, so that the check below sees those of the second tap
  // alone.
  TakeTips();
  Tap("GiftRow[0]/m_btnBuy");
  EXPECT_THAT(TakeTips(), IsEmpty());
}

}  // namespace
}  // namespace TzGame
