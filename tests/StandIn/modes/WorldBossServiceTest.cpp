/*
 * Checks the world boss that all roles of a server share: who is paid when a body falls, when he
 * may be fought, and what a new day or his last body changes. The tests play runs through the
 * fixture and then compare mailboxes, stage numbers and health. Several roles live on one server,
 * so what one of them fells can be seen in the mail of another. Where bodies must fall for
 * certain, MakeStrong comes before the run starts.
 */
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "GameProto/net/WorldBossMessages.h"
#include "StandIn/level/ChapterFixture.h"
#include "standin/play/Hooks.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

constexpr int kBossChapter = 103;

// Enough to fell every body.
void MakeStrong(Server& server) {
  // The hook ignores which player it is called for, so every role whose attributes pass through it
  // gains the same strength.
  OnAttributes(server, [](const Player&, Attributes& attributes) {
    attributes.Add(ResDef::ActorAttrDataType::Damage, 300'000);
    attributes.Add(ResDef::ActorAttrDataType::MaxHp, 1'000'000);
  });
}

TEST_F(ChapterFixture, WhoeverFightsTheWorldBossThatDayHasHisShareOfEachFallenBody) {
  Open(1, "veteran");
  ServedRole striker(*m_server, "ben");
  ServedRole bystander(*m_server, "cat");
  const auto mails = [](ServedRole& role) { return role.Player().Kept<Mailbox>().mails.size(); };
  const size_t before = mails(striker);
  ASSERT_EQ(mails(bystander), before);
  // Puts the striker into a run of this chapter without a fight, which is enough to count him
  // among those who fight that day.
  m_server->Act(striker.Role(),
                [](Player& player) { player.Kept<ChapterRun>() = {.chapter = {kBossChapter, 1}, .stage = 1}; });

  ASSERT_EQ(Start(kBossChapter), "");
  PlayOn({.manner = Manner::Dodges});
  // A second fight in the same run means that the first body fell; without that the mail counts
  // below would prove nothing.
  ASSERT_GT(m_fightCount, 1) << "no body has fallen";
  EXPECT_EQ(mails(striker), before + 1) << "one for all bodies that have fallen";
  EXPECT_EQ(mails(bystander), before);
  EXPECT_THAT(bystander.TakeCommands({net::CSBroadcastNotifyRes::kCmd}), testing::IsEmpty()) << "a beginner";

  const auto lastReward = [](ServedRole& role) {
    return role.Player().Kept<Mailbox>().mails.back().AttachData.AwardItem[0].AwardItemCnt;
  };
  // The fixture's role is now the bystander's account, so Start and PlayOn act for her while her
  // mailbox is read as before. Her first fight brings the share she had missed, and the second
  // adds nothing.
  m_role.emplace(*m_server, "cat");
  for (int fight = 0; fight < 2; ++fight) {
    ASSERT_EQ(Start(kBossChapter), "");
    ASSERT_GT(PlayOn({.lastTick = 600}).WorldBossTotalDamage, 0);
    EXPECT_EQ(mails(bystander), before + 1);
    EXPECT_EQ(lastReward(bystander), lastReward(striker));
  }
}

TEST_F(ChapterFixture, TheWorldBossSleepsOnlyInTheLastMinutesOfTheDay) {
  m_role->Skip(11 * kHour + 40 * kMinute);
  EXPECT_EQ(Start(kBossChapter), "");
  // Ended first, so that the next start is judged by the hour and not by a run still open.
  End();
  m_role->Skip(10 * kMinute);
  EXPECT_EQ(Start(kBossChapter), "活动未开启或已结束");
}

TEST_F(ChapterFixture, AFightOfTheDayBeforeFellsNoBodyOfTodaysWorldBoss) {
  MakeStrong(*m_server);
  Grow(20);
  ASSERT_EQ(Start(kBossChapter), "");
  const auto win = [this] { return Report(PlayStage(Stage(), {.manner = Manner::Dodges}).claim).Result.Ret; };
  for (int stage = 0; stage < 2; ++stage) {
    ASSERT_EQ(win(), 0);
    ASSERT_EQ(PassGate(), "");
  }
  ASSERT_EQ(Stage().Stage, 2);

  // The fight goes on after the day has changed. Its win is still accepted, but today's boss must
  // stay at his first body.
  m_role->Skip(24 * 3600);
  ASSERT_EQ(m_role->Refusal(net::CSContinueChapterReq{}), "");
  ASSERT_EQ(win(), 0);
  End();
  EXPECT_EQ(m_role->Last<net::CSNotifyWorldBossData>().CurrStage, 1);
}

TEST_F(ChapterFixture, WhoeverComesAfterTheLastBodyOfTheWorldBossHasFallenStillFindsOneToStrike) {
  constexpr uint32_t kLastBody = 5;
  MakeStrong(*m_server);
  Grow(20);
  ASSERT_EQ(Start(kBossChapter), "");
  PlayOn({.manner = Manner::Dodges});
  const auto mailed = [this] {
    // Sums the rewards by title instead of counting mails, so a larger payment in the same number
    // of mails would show too.
    std::map<std::string, int64_t> count;
    for (const net::CSMailData& mail : m_role->Player().Kept<Mailbox>().mails) {
      for (const net::CSBootyAwardItem& reward : mail.AttachData.AwardItem) count[mail.Title] += reward.AwardItemCnt;
    }
    return count;
  };
  const std::map<std::string, int64_t> mailedForTheFallen = mailed();

  // Nothing that is done to it lessens what the next one finds, nor does a veteran who comes with his own damage.
  ServedRole veteran(*m_server, "veteran");
  // A set keeps equal values once, so the single element expected below means that both fights met
  // the same health. The product is widened to 64 bits before it is multiplied.
  std::set<int64_t> healths;
  for (int fight = 0; fight < 2; ++fight) {
    ASSERT_EQ(Start(kBossChapter), "");
    const net::CSFinChapterRes result = PlayOn({.lastTick = 300, .manner = Manner::Dodges});
    EXPECT_EQ(Stage().Stage, kLastBody);
    EXPECT_GT(result.WorldBossTotalDamage, 0);
    healths.insert(int64_t{Stage().WorldBossData.HpMaxRecordCnt} * Stage().WorldBossData.MaxHP);
  }
  EXPECT_THAT(healths, testing::ElementsAre(testing::Gt(1'000'000'000)));
  EXPECT_EQ(mailed(), mailedForTheFallen) << "each body is paid for once";
}

}  // namespace
}  // namespace StandIn
