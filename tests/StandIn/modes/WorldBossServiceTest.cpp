#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "StandIn/level/ChapterFixture.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

constexpr int kBossChapter = 103;

TEST_F(ChapterFixture, WhoeverFightsTheWorldBossAsABodyFallsIsRewarded) {
  Open(1, "veteran");
  ServedRole striker(*m_server, "ben");
  ServedRole bystander(*m_server, "cat");
  const auto mails = [](ServedRole& role) { return role.Player().Kept<Mailbox>().mails.size(); };
  const size_t before = mails(striker);
  ASSERT_EQ(mails(bystander), before);
  m_server->Act(striker.Role(), [](Player& player) {
    player.Kept<ChapterRun>() = {.chapter = {kBossChapter, 1}, .stage = 1};
  });

  ASSERT_EQ(Start(kBossChapter), "");
  PlayOn({.manner = Manner::Dodges});
  ASSERT_GT(m_fightCount, 1) << "no body has fallen";
  EXPECT_GT(mails(striker), before);
  EXPECT_EQ(mails(bystander), before);
  EXPECT_THAT(bystander.TakeCommands({net::CSBroadcastNotifyRes::kCmd}), testing::IsEmpty()) << "a beginner";
}

}  // namespace
}  // namespace StandIn
