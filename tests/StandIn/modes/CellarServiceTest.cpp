// The five-element cellar from the first floor to the final award, with its bosses fought by the pilot.
#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/net/WXDungeonBossStateGroup.h"
#include "GameProto/net/WuXingDungeonMessages.h"
#include "StandIn/level/ChapterFixture.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using testing::HasSubstr;

// The tests count on five floors, and the fifth has no way down, so its boss opens the final award
// instead.
constexpr int kCellarChapter = 107;
constexpr int kFloorCount = 5;

class CellarService : public ChapterFixture {
 protected:
  const net::CSNotifyWXDungeonFloorData& Floor() { return m_role->Last<net::CSNotifyWXDungeonFloorData>(); }
  std::string Shuffle() { return m_role->Refusal(net::CSWXDungeonBeginExploreReq{}); }
  std::string GoDown() { return m_role->Refusal(net::CSEnterWXDungeonNextFloorReq{}); }
  std::string TakeAward() { return m_role->Refusal(net::CSAwardWXDungeonFinalBossReq{}); }
  net::CSExploreWXDungeonRes Turn(int place) {
    return m_role->Ask<net::CSExploreWXDungeonRes>(net::CSExploreWXDungeonReq{place});
  }
  // Counts by title alone, so an award mailed in an earlier round would count as well.
  int64_t AwardsInMail() const {
    return std::ranges::count(m_role->Player().Kept<Mailbox>().mails, "五行地宫", &net::CSMailData::Title);
  }
  // Needs a shuffled floor, and money for the items that run out on the way. The card count and
  // HeZuiChu are read from the latest floor notification at each step, because a turned card uses
  // up an item. An item is bought only when none is left, since the server refuses the purchase
  // before that.
  void TurnAll() {
    for (int place = 0; std::cmp_less(place, Floor().EventList.size()); ++place) {
      while (Floor().HeZuiChu < 1) EXPECT_EQ(m_role->Refusal(net::CSBuyWXDungeonExploreItemReq{1}), "");
      EXPECT_EQ(Turn(place).Result.Ret, 0);
    }
  }
  void BeatFloors(int count);
  // With his first skills taken as they come.
  void EnterBossRoom() {
    // Leaves the run at the boss's stage, so that Stage() describes him afterwards. The first
    // skill offered in the court's report is confirmed before the gate is passed.
    EXPECT_EQ(Start(kCellarChapter), "");
    const net::CSLevelFinStageRes court = Report(PlayStage(Stage()).claim);
    const net::CSLevelEventData& offer = court.PlayerList[0].EventList[0];
    EXPECT_EQ(m_role->Refusal(net::CSWXDungeonConfirmSkillReq{offer.EventGID}), "");
    EXPECT_EQ(PassGate(), "");
  }
  // The pilot plays the fight to its end before the clock moves, so secondsLate delays only the
  // report: with kDay, a fight of one day is reported on the next.
  net::CSFinChapterRes FightBoss(int secondsLate = 0) {
    EnterBossRoom();
    const PlayedStage fight = PlayStage(Stage(), {.manner = Manner::Dodges});
    m_playedSeconds = fight.seconds;
    m_role->Skip(secondsLate);
    if (fight.isWon) {
      EXPECT_EQ(Report(fight.claim).Result.Ret, 0);
    }
    EXPECT_EQ(m_role->Refusal(net::CSLevelFailStageReq{fight.claim}), "");
    return End();
  }
};

// Expects to begin on the first floor, not yet shuffled. With a count below five it ends one floor
// further down, again unshuffled; with five it stays on the fifth and leaves the final award
// untaken. A failed ASSERT returns from this helper alone, so the calling test runs on.
void CellarService::BeatFloors(int count) {
  Gm("addmoney 3 1000");
  for (int floor = 1; floor <= count; ++floor) {
    SCOPED_TRACE(Format("floor {0}", floor));
    ASSERT_EQ(Floor().CurrFloorID, floor);
    EXPECT_EQ(Shuffle(), "");
    TurnAll();
    // Asked before the fight, both requests must be refused: floors 1 to 4 ask for the way down,
    // floor 5 for the award.
    EXPECT_THAT(floor < kFloorCount ? GoDown() : TakeAward(), HasSubstr("击败本层首领"));
    bool isWon = false;
    // A lost fight may be tried again on the same floor, up to four fights in all. The loop stops
    // at the first win, because a beaten boss cannot be challenged again.
    for (int fight = 0; fight < 4 && !isWon; ++fight) isWon = FightBoss().IsFinChapter;
    ASSERT_TRUE(isWon);
    EXPECT_GT(m_playedSeconds, 8);
    EXPECT_EQ(Floor().BossState, net::WXDungeonBossStateGroup::WX_DUNGEON_BOSS_STATE_DEFEAT);
    EXPECT_THAT(Start(kCellarChapter), HasSubstr("首领"));
    if (floor < kFloorCount) {
      EXPECT_EQ(GoDown(), "");
    }
  }
}

TEST_F(CellarService, EachBossOpensTheWayDownAndTheLastOneTheFinalAward) {
  Grow(16);
  BeatFloors(kFloorCount);
  EXPECT_EQ(TakeAward(), "");
  EXPECT_EQ(Floor().IsAwardFinalBoss, 1);
  EXPECT_THAT(TakeAward(), HasSubstr("已经领取"));
  m_role->Skip(kDay);
  EXPECT_EQ(AwardsInMail(), 0);
}

TEST_F(CellarService, AFinalAwardThatNobodyTookComesByMail) {
  Grow(16);
  BeatFloors(kFloorCount);
  m_role->Skip(kDay);
  // A second mail would come on this day if the award were still owed after the first.
  m_role->Skip(kDay);
  EXPECT_EQ(AwardsInMail(), 1);
}

TEST_F(CellarService, ABossWhoFallsAfterMidnightLeavesHisSpoilsAndTheFinalAwardThatWaitedForHim) {
  Grow(16);
  BeatFloors(kFloorCount - 1);
  EXPECT_EQ(Shuffle(), "");
  TurnAll();
  // Copied before the fight, because the day that passes during it begins a new round with floor
  // data of its own.
  const RewardList spoils = m_role->Last<net::CSNotifyWXDungeonFloorShowData>().BossBootyList;
  const net::CSFinChapterRes result = FightBoss(kDay);
  ASSERT_EQ(result.IsFinChapter, 1);
  const auto diamondsIn = [](const RewardList& rewards) {
    return Rewards::AsPrice(rewards).money[ResDef::CurrencyType::CURRENCY_DIAMOND];
  };
  // The final award of the old round comes in the same result as the spoils, so their diamonds
  // grow by 200 and no mail is sent. Floor() already shows the first floor of the new round by
  // then.
  constexpr int kInFinalAward = 200;
  EXPECT_EQ(diamondsIn(result.BootyAwardList), diamondsIn(spoils) + kInFinalAward);
  EXPECT_EQ(Floor().CurrFloorID, 1);
  EXPECT_EQ(Floor().BossState, net::WXDungeonBossStateGroup::WX_DUNGEON_BOSS_STATE_HIDEN);
  EXPECT_EQ(AwardsInMail(), 0);
}

TEST_F(CellarService, AFightThatAnOlderServerBeganIsOfTheCurrentRound) {
  Grow(16);
  BeatFloors(1);
  EXPECT_EQ(Shuffle(), "");
  TurnAll();
  EnterBossRoom();
  // Read before the load, to compare with the stage that the continued run gives.
  const int32_t health = Stage().WuXingDungeonData.AttrData.MaxHP;
  JsonValue older = JsonValue::Object();
  older.Set("CellarFight", JsonValue::Object());
  m_role->Role().kept.Load(older);
  EXPECT_EQ(m_role->Refusal(net::CSContinueChapterReq{}), "");
  EXPECT_EQ(Stage().WuXingDungeonData.AttrData.MaxHP, health);
}

TEST_F(CellarService, WhoHasJustBeenLetInBeatsTheFirstFloors) {
  Grow(11);
  BeatFloors(2);
}

TEST_F(CellarService, ACardIsTurnedOnceAndEachRoundBeginsAnew) {
  EXPECT_THAT(m_role->Refusal(net::CSExploreWXDungeonReq{0}), HasSubstr("先洗牌"));
  EXPECT_EQ(Shuffle(), "");
  EXPECT_THAT(Shuffle(), HasSubstr("已经洗过"));
  EXPECT_EQ(Turn(3).EventIndex, 3);
  EXPECT_THAT(m_role->Refusal(net::CSExploreWXDungeonReq{3}), HasSubstr("已经翻开"));
  EXPECT_THAT(m_role->Refusal(net::CSExploreWXDungeonReq{8}), HasSubstr("没有这张牌"));
  EXPECT_THAT(m_role->Refusal(net::CSBuyWXDungeonExploreItemReq{1}), HasSubstr("尚有剩余"));
  // The one card turned took one of the 30 items; the refused requests took none.
  EXPECT_EQ(Floor().HeZuiChu, 29);

  Gm("nextday");
  m_server->Step(1);
  EXPECT_EQ(Floor().HeZuiChu, 30);
  EXPECT_EQ(Floor().IsExplore, 0);
}

TEST_F(CellarService, GiftsAreCountedByTheRoundAndOnlyFreeOnesAreHadForNothing) {
  const auto bought = [this](int index) {
    return m_role->Last<net::CSNotifyWXDungeonGiftData>().GiftList[index].BuyCnt;
  };
  // The free gift can be had once a round, so the second request is refused and the next day
  // allows it again. The count of the other gift rises through the charge and not through the
  // request.
  EXPECT_EQ(m_role->Refusal(net::CSXianJieActGiftAwardReq{39200}), "");
  EXPECT_EQ(bought(0), 1);
  EXPECT_EQ(m_role->Refusal(net::CSXianJieActGiftAwardReq{39200}), "已达购买上限");
  EXPECT_THAT(m_role->Refusal(net::CSXianJieActGiftAwardReq{39201}), HasSubstr("付款"));
  Gm("charge 39201");
  EXPECT_EQ(bought(1), 1);
  Gm("nextday");
  m_server->Step(1);
  EXPECT_EQ(m_role->Refusal(net::CSXianJieActGiftAwardReq{39200}), "");
}

}  // namespace
}  // namespace StandIn
