// The world boss and the custom boss, played by the pilot.
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/FireworksMessages.h"
#include "GameProto/net/WorldBossMessages.h"
#include "StandIn/level/ChapterFixture.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using testing::Contains;
using testing::ElementsAreArray;
using testing::Field;
using testing::SizeIs;

constexpr int kWorldBossChapter = 103;
// Start refuses this chapter until a CSCustomBossCustomReq has named the boss; the world boss
// needs no such step.
constexpr int kCustomBossChapter = 106;

// Both modes open with a stage without monsters, whose end brings an offer of skills, and the boss
// waits behind the gate. So a test calls Start, WinFirstStage and PassGate in that order, and only
// then does Stage() describe the fight with the boss.
class BossModes : public ChapterFixture {
 protected:
  // Wins the stage without monsters, and gives the offer that comes with it.
  net::CSLevelEventData WinFirstStage() {
    EXPECT_EQ(Stage().IsCurrStageAutoFin, 1);
    const auto events = Win().PlayerList[0].EventList;
    EXPECT_THAT(events, SizeIs(1));
    // SizeIs has failed the test by then; the blank event only keeps it from reading past the end
    // of the list.
    return events.empty() ? net::CSLevelEventData() : events[0];
  }
  // Gives the stage up with the claim of what was played, then asks for the chapter's result. The
  // claim goes first, so that its damage counts in that result. It is accepted for a stage already
  // reported as won, too.
  net::CSFinChapterRes Stop(const PlayedStage& played) {
    EXPECT_EQ(m_role->Refusal(net::CSLevelFailStageReq{played.claim}), "");
    return End();
  }
  // Health over all the bars that are left. The count includes the bar in use, so with 3 bars of
  // 100 and 40 left on the current one it is (3 - 1) * 100 + 40 = 240.
  static int HealthOf(const net::CSWorldBossDataEntry& body) {
    return (body.BossHpMaxRecordCnt - 1) * body.BossMaxHp + body.BossHp;
  }
  const net::CSNotifyWorldBossData& Boss() { return m_role->Last<net::CSNotifyWorldBossData>(); }
};

TEST_F(BossModes, TheFirstSkillsAreRolledForAPriceTakenWholeAndCarriedIntoTheFight) {
  ASSERT_EQ(Start(kWorldBossChapter), "");
  const net::CSLevelEventData offer = WinFirstStage();
  EXPECT_THAT(offer.SkillList, SizeIs(6));
  const int64_t diamonds = m_role->Player().Balance(ResDef::CurrencyType::CURRENCY_DIAMOND);
  const auto rolled = m_role->Ask<net::CSBossReRandSkillRes>(net::CSBossReRandSkillReq{offer.EventGID});
  EXPECT_EQ(rolled.ReRandNum, 1);
  EXPECT_EQ(m_role->Player().Balance(ResDef::CurrencyType::CURRENCY_DIAMOND), diamonds - 10);

  // Confirms with the id from before the roll and still gets the rolled skills, not those of the
  // first offer.
  const auto taken = m_role->Ask<net::CSBossConfirmSelectSkillRes>(net::CSBossConfirmSelectSkillReq{offer.EventGID});
  EXPECT_THAT(taken.SkillList, ElementsAreArray(rolled.EventData.SkillList));
  EXPECT_EQ(PassGate(), "");
  EXPECT_THAT(Hero().SkillList, SizeIs(6));
  EXPECT_EQ(Stage().HasWorldBossData, 1);
}

// A roll names the offer it replaces. Sent again with the same id, as by a client that lost the
// answer, it returns the same skills and counter and takes no diamonds. With the id of the newest
// offer it is a new roll, and paid.
TEST_F(BossModes, WhoHasMissedARollGetsItUnpaidAndCanGoOn) {
  const auto roll = [this](uint32_t eventGid) {
    return m_role->Ask<net::CSBossReRandSkillRes>(net::CSBossReRandSkillReq{eventGid});
  };
  const auto diamonds = [this] { return m_role->Player().Balance(ResDef::CurrencyType::CURRENCY_DIAMOND); };
  ASSERT_EQ(Start(kWorldBossChapter), "");
  const uint32_t first = WinFirstStage().EventGID;
  const auto missed = roll(first);
  const int64_t left = diamonds();
  const auto seen = roll(first);
  EXPECT_THAT(seen.EventData.SkillList, ElementsAreArray(missed.EventData.SkillList));
  EXPECT_EQ(seen.ReRandNum, 1);
  EXPECT_EQ(diamonds(), left);

  const auto missedAgain = roll(seen.EventData.EventGID);
  EXPECT_EQ(missedAgain.ReRandNum, 2);
  EXPECT_LT(diamonds(), left);
  // This id is one roll old by now, and the second pass repeats a confirmation already made. Both
  // must answer with the skills of the latest roll.
  const net::CSBossConfirmSelectSkillReq confirm{seen.EventData.EventGID};
  for (int time = 0; time < 2; ++time) {
    EXPECT_THAT(m_role->Ask<net::CSBossConfirmSelectSkillRes>(confirm).SkillList,
                ElementsAreArray(missedAgain.EventData.SkillList));
  }
  EXPECT_EQ(PassGate(), "");
  EXPECT_THAT(Hero().SkillList, SizeIs(6));
}

TEST_F(BossModes, AnOfferThatIsLeftOpenComesAgainAfterARestart) {
  ASSERT_EQ(Start(kWorldBossChapter), "");
  const net::CSLevelEventData offer = WinFirstStage();
  // Open keeps the folder and logs the same account in, so the run goes on from what the server
  // has stored. The stage without monsters is won a second time, and must bring the old offer
  // rather than a fresh roll.
  Open();
  EXPECT_EQ(m_role->Refusal(net::CSContinueChapterReq{}), "");
  const net::CSLevelEventData again = WinFirstStage();
  EXPECT_EQ(again.EventGID, offer.EventGID);
  EXPECT_THAT(again.SkillList, ElementsAreArray(offer.SkillList));
}

TEST_F(BossModes, TheWorldBossKeepsItsWoundsAndTheRoleItsDamage) {
  ASSERT_EQ(Start(kWorldBossChapter), "");
  WinFirstStage();
  ASSERT_EQ(PassGate(), "");
  const net::CSFinChapterRes result = Stop(PlayStage(Stage(), {.lastTick = 600}));
  const int damage = result.PlayerStatDataList[0].TotalDamage;
  EXPECT_GT(damage, 0);
  EXPECT_EQ(result.WorldBossTotalDamage, damage);
  const net::CSWorldBossDataEntry& body = Boss().BossList[0];
  // Holds only for a body that was whole when the fight began, as on a new server.
  EXPECT_EQ(HealthOf(body), body.BossMaxHpMaxRecordCnt * body.BossMaxHp - damage);

  // The next fight begins where this one has ended, and so does one of the next start.
  Open();
  const int bar = Boss().BossList[0].BossMaxHp;
  // What remains on the bar in use: with bars of 1000 and a damage of 2300, two are gone and the
  // third stands at 1000 - 300 = 700.
  EXPECT_EQ(Boss().BossList[0].BossHp, bar - damage % bar);
  ASSERT_EQ(Start(kWorldBossChapter), "");
  WinFirstStage();
  ASSERT_EQ(PassGate(), "");
  EXPECT_EQ(Stage().WorldBossData.HP, Boss().BossList[0].BossHp);
}

TEST_F(BossModes, AFallenBodyLeadsToTheNextAndPaysByMail) {
  Open(1, "veteran");
  ASSERT_EQ(Start(kWorldBossChapter), "");
  const net::CSLevelEventData offer = WinFirstStage();
  EXPECT_EQ(m_role->Refusal(net::CSBossConfirmSelectSkillReq{offer.EventGID}), "");
  ASSERT_EQ(PassGate(), "");
  const size_t mails = m_role->Player().Kept<Mailbox>().mails.size();
  // Read before the win is reported, as it is taken off the role's damage below.
  const int healthOfFirst = HealthOf(Boss().BossList[0]);
  ASSERT_EQ(Report(PlayStage(Stage(), {.manner = Manner::Dodges}).claim).Result.Ret, 0);
  EXPECT_EQ(m_role->Player().Kept<Mailbox>().mails.size(), mails + 2);
  ASSERT_EQ(PassGate(), "");
  EXPECT_EQ(Stage().Stage, 2);
  // What it took to fell the first doesn't wound the second.
  const int damage = Stop(PlayStage(Stage(), {.lastTick = 100})).PlayerStatDataList[0].TotalDamage;
  EXPECT_EQ(Boss().CurrStage, 2);
  // TotalDamage runs on over both stages, so the share of the first body is taken off. With 500
  // left on the first and 800 in all, the second has lost 300.
  EXPECT_EQ(HealthOf(Boss().BossList[1]), 640'000 - (damage - healthOfFirst));
  EXPECT_THAT(m_role->Last<net::CSBroadcastNotifyRes>().Msg, testing::HasSubstr("跃居诛魔榜"));
}

TEST_F(BossModes, FightsAreLimitedAndMoreCanBeBought) {
  // Starting is what uses up a fight; none of the three is played or ended before the next.
  for (int fight = 0; fight < 3; ++fight) EXPECT_EQ(Start(kWorldBossChapter), "");
  EXPECT_EQ(Start(kWorldBossChapter), "今日讨伐次数已用完");
  Gm("addmoney 3 1000");
  EXPECT_EQ(m_role->Refusal(net::CSBuyBossBattleCountReq{}), "");
  EXPECT_EQ(Start(kWorldBossChapter), "");
}

TEST_F(BossModes, ACustomBossFightsWithHisBuffsAndItsHardnessPaysOnce) {
  EXPECT_EQ(Start(kCustomBossChapter), "请先选定首领");
  EXPECT_EQ(m_role->Refusal(net::CSCustomBossCustomReq{1, {36820}}), "此首领没有这项强化");

  Open(1, "veteran");
  ASSERT_EQ(m_role->Refusal(net::CSCustomBossCustomReq{1, {36811, 36812}}), "");
  ASSERT_EQ(Start(kCustomBossChapter), "");
  WinFirstStage();
  ASSERT_EQ(PassGate(), "");
  EXPECT_THAT(Stage().CustomBossData.BuffList, testing::IsSupersetOf({36811u, 36812u}));
  const PlayedStage played = PlayStage(Stage(), {.manner = Manner::Dodges});
  ASSERT_TRUE(played.isWon);
  EXPECT_EQ(Report(played.claim).Result.Ret, 0);
  const net::CSFinChapterRes result = Stop(played);
  EXPECT_EQ(result.IsFinChapter, 1);
  EXPECT_EQ(result.CustomBossHardPoint, 60);
  EXPECT_EQ(result.CustomBossBestHardPoint, 210);

  const auto records = m_role->Ask<net::CSGetCustomBossRecordRes>(net::CSGetCustomBossRecordReq{});
  EXPECT_EQ(records.RecordList[0].RoleID, m_role->Player().Id());
  const net::CSCustomBossAwardReq all{.IsAll = 1};
  EXPECT_EQ(m_role->Refusal(all), "");
  EXPECT_EQ(m_role->Refusal(all), "没有可领取的奖励");
}

TEST_F(BossModes, ACustomBossWhoHealsHimselfIsNotWardedAgainAndAgain) {
  Gm("openfunc");
  Grow(16);
  ASSERT_EQ(m_role->Refusal(net::CSCustomBossCustomReq{1, {36815}}), "");
  ASSERT_EQ(Start(kCustomBossChapter), "");
  WinFirstStage();
  ASSERT_EQ(PassGate(), "");
  // Without a lastTick the fight runs up to the stage's time limit. A boss who outlasts it leaves
  // isWon false, so healing and wards without end would fail here.
  EXPECT_TRUE(PlayStage(Stage(), {.manner = Manner::Dodges}).isWon);
}

// They cost nothing, and the fireworks are sold for diamonds.
TEST_F(BossModes, CustomBossesThatOneLeavesAtOnceBringFireworksOnlyAFewTimesADay) {
  // Chooses the boss anew before each start, leaves without playing a stage, then collects
  // everything at once. What is collected is gone, so a second call has to count just its own ten
  // fights.
  const auto earnInTenFights = [this] {
    for (int fight = 0; fight < 10; ++fight) {
      EXPECT_EQ(m_role->Refusal(net::CSCustomBossCustomReq{.BossID = 1}), "");
      EXPECT_EQ(Start(kCustomBossChapter), "");
      End();
    }
    const net::CSYanHuaActGetItemReq all{.Total = 1};
    return m_role->Ask<net::CSYanHuaActGetItemRes>(all).BootyList.AwardItem[0].AwardItemCnt;
  };
  EXPECT_EQ(earnInTenFights(), 9);
  // The next day brings a whole new allowance.
  m_role->Skip(kDay);
  EXPECT_EQ(earnInTenFights(), 9);
}

TEST_F(BossModes, TheDaysPlaceIsPaidOnTheNextMorning) {
  Open(1, "veteran");
  Gm("nextday");
  m_server->Step(2);
  EXPECT_THAT(m_role->Player().Kept<Mailbox>().mails, Contains(Field(&net::CSMailData::Title, "诛魔榜奖励")));
  EXPECT_EQ(m_role->Last<net::CSNotifyPlayerWorldBossData>().TotalDamage, 0);
}

}  // namespace
}  // namespace StandIn
