// What the stand-in refuses to teams; tests/GameLogic/social/team plays the rest.
#include <gmock/gmock.h>

#include "GameProto/net/CSHellLevelRedoubleReq.h"
#include "GameProto/net/CSRoleRenameReq.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/FriendMessages.h"
#include "GameProto/net/HeadMessages.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/net/TeamMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/level/ChapterRun.h"
#include "standin/services/level/LevelEvents.h"

namespace {

// Two roles on one server, ann as the captain and ben as her mate, invite, accept, choose chapters
// and set out, and nearly every step is checked by its refusal text, empty for success. An answer
// has to fit the invitation in chapter and price, so the tests change one of these in between and
// see whether the agreement still holds. Lost lines are played by closing sessions, which stand in
// the order of connecting. What the other side learns is read from the messages that its client
// received.
constexpr net::ChapterInfo kNormal{1, 1};
// The second number is the difficulty: 1 is normal, 2 elite and 3, used further down, hell.
constexpr net::ChapterInfo kElite{1, 2};

class Teams : public testing::Test {
 protected:
  Teams() {
    // Both get the same progress, since an invitation to a chapter that the other has not unlocked
    // is refused.
    for (ServedRole* role : {&m_ann, &m_ben}) m_server.RunGm(role->Role(), "finchapter 3");
  }
  // The default is the elite chapter, as normal ones cannot be played in a team.
  std::string Invite(uint64_t roleId, const net::ChapterInfo& chapter = kElite) {
    return m_ann.Refusal(net::CSInviteFriendBattleReq{.RoleID = roleId, .Chapter = chapter});
  }
  // RedoubleCnt is left at its default, so this answer does not agree to a doubled price.
  std::string BenAccepts(const net::ChapterInfo& chapter = kElite) {
    return m_ben.Refusal(net::CSAccpetInviteBattleReq{.RoleID = m_annId, .Chapter = chapter});
  }

  // The order of these members counts: the roles need the server, ann must connect before ben for
  // the tests that pick a session by its place, and the ids are read from the finished roles.
  StandIn::Server m_server{ServedRole::Options()};
  ServedRole m_ann{m_server, "ann"};
  ServedRole m_ben{m_server, "ben"};
  const uint64_t m_annId = m_ann.Player().Id();
  const uint64_t m_benId = m_ben.Player().Id();
};

TEST_F(Teams, NobodyJoinsUninvitedOrTooLate) {
  EXPECT_EQ(BenAccepts(), "邀请已经过期");
  EXPECT_EQ(Invite(m_benId), "");
  EXPECT_EQ(BenAccepts({2, 2}), "邀请已经过期") << "another chapter";
  // Choosing another chapter ends the open invitation, so ben's answer fails even though it names
  // the chapter he was invited to.
  EXPECT_EQ(m_ann.Refusal(net::CSTeamChangeSelectChapterReq{kNormal}), "");
  EXPECT_EQ(BenAccepts(), "邀请已经过期") << "she has chosen another";

  EXPECT_EQ(Invite(m_benId), "");
  m_ben.Skip(60);
  EXPECT_EQ(BenAccepts(), "邀请已经过期");
  // An expired invitation does not stand in the way of a new one to the same role.
  EXPECT_EQ(Invite(m_benId), "");
  EXPECT_EQ(BenAccepts(), "");
}

TEST_F(Teams, SomeCannotBeInvited) {
  constexpr uint64_t kOffline = 900003;
  constexpr uint64_t kFarStronger = 900030;
  EXPECT_EQ(Invite(m_annId), "一人成不了队");
  EXPECT_EQ(Invite(kOffline), "对方不在线");
  EXPECT_EQ(Invite(kFarStronger), "你们的等级相差太大");
  EXPECT_EQ(Invite(m_benId, kNormal), "该章节不能组队");
  m_server.RunGm(m_ann.Role(), "setlevel 15");
  // Ann alone advances, so chapter {2, 2} is refused on ben's account and not on hers.
  m_server.RunGm(m_ann.Role(), "finchapter 1 2");
  EXPECT_EQ(Invite(m_benId, {2, 2}), "对方尚未解锁这一章");
  EXPECT_EQ(m_ben.Refusal(net::CSAddBlackListReq{.RoleID = m_annId}), "");
  // The words are the same as when ben declines invitations altogether, so ann does not learn that
  // he has blocked her.
  EXPECT_EQ(Invite(m_benId), "对方谢绝一切邀请");
  EXPECT_EQ(m_ben.Refusal(net::CSDelBlackListReq{.RoleID = m_annId}), "");
  EXPECT_EQ(Invite(m_benId), "");
  EXPECT_EQ(m_ben.Refusal(net::CSSetNotAcceptInviteReq{.IsSetAccept = 0}), "");
  EXPECT_EQ(Invite(m_benId), "对方谢绝一切邀请");
}

TEST_F(Teams, WhoLooksForRivalsJoinsNobodyMeanwhile) {
  ASSERT_EQ(Invite(m_benId), "");
  ASSERT_EQ(m_ann.Refusal(net::CSPvpStartMatchReq{}), "");
  EXPECT_EQ(BenAccepts(), "对方另有要事");
  // The invitation outlasts the search: once it is cancelled, ben can accept without being invited
  // again.
  ASSERT_EQ(m_ann.Refusal(net::CSPvpCancelMatchReq{}), "");
  EXPECT_EQ(BenAccepts(), "");
}

TEST_F(Teams, NobodyFollowsACaptainWhoseLineIsLost) {
  ASSERT_EQ(Invite(m_benId), "");
  // No time is skipped before ben answers, so a captain's lost line counts at once, unlike that of
  // a mate who is already in the team.
  m_server.Game().Sessions().front()->Close();  // hers, as she came first
  EXPECT_EQ(BenAccepts(), "对方不在线");
}

TEST_F(Teams, NobodyPaysMoreThanHisInvitationSays) {
  constexpr net::ChapterInfo kHell{1, 3}, kDearerHell{2, 3};
  for (ServedRole* role : {&m_ann, &m_ben}) m_server.RunGm(role->Role(), "setlevel 45");
  m_server.RunGm(m_ann.Role(), "finchapter 1 3");
  // The doubling has to come before the team exists, as it is refused afterwards. Two of them here
  // against one for the other hell make this the dearer one.
  for (int i = 0; i < 2; ++i) ASSERT_EQ(m_ann.Refusal(net::CSHellLevelRedoubleReq{kDearerHell}), "");
  ASSERT_EQ(Invite(m_benId, kHell), "");
  // The price rises after the invitation went out, so an answer on the old terms expires and ben
  // is sent a renewed invitation.
  ASSERT_EQ(m_ann.Refusal(net::CSHellLevelRedoubleReq{kHell}), "");
  EXPECT_EQ(BenAccepts(kHell), "邀请已经过期");
  const auto renewed = m_ben.Last<net::CSNotifyInviteBattle>();
  // Chapter and count are copied from the renewed invitation, and so he agrees to the new price.
  EXPECT_EQ(m_ben.Refusal(net::CSAccpetInviteBattleReq{
                .RoleID = m_annId, .Chapter = renewed.Chapter, .RedoubleCnt = renewed.RedoubleCnt}),
            "");
  EXPECT_EQ(m_ann.Refusal(net::CSHellLevelRedoubleReq{kHell}), "组队期间不能加倍");
  EXPECT_EQ(m_ann.Refusal(net::CSTeamChangeSelectChapterReq{kDearerHell}), "那座炼狱的消耗更高，队友并未应允");
  EXPECT_EQ(m_ann.Refusal(net::CSTeamChangeSelectChapterReq{kElite}), "");
  // Passing through the cheaper chapter does not use up his consent, so the captain may return
  // without asking again.
  EXPECT_EQ(m_ann.Refusal(net::CSTeamChangeSelectChapterReq{kHell}), "") << "at the price that he has agreed to";
}

TEST_F(Teams, WhoAgreedToAnEliteChapterIsNotLedIntoHell) {
  for (ServedRole* role : {&m_ann, &m_ben}) m_server.RunGm(role->Role(), "setlevel 45");
  ASSERT_EQ(Invite(m_benId), "");
  ASSERT_EQ(BenAccepts(), "");
  EXPECT_EQ(m_ann.Refusal(net::CSTeamChangeSelectChapterReq{{1, 3}}), "那座炼狱的消耗更高，队友并未应允");
}

TEST_F(Teams, NobodyIsLedToAChapterThatHeCannotEnter) {
  for (ServedRole* role : {&m_ann, &m_ben}) m_server.RunGm(role->Role(), "setlevel 45");
  ASSERT_EQ(Invite(m_benId), "");
  ASSERT_EQ(BenAccepts(), "");
  // The chapter opens for ann alone; the refusal then names ben and his reason.
  m_server.RunGm(m_ann.Role(), "finchapter 1 2");
  EXPECT_EQ(m_ann.Refusal(net::CSTeamChangeSelectChapterReq{{2, 2}}),
            "队友" + m_ben.Player().Base().RoleName + "：该章节尚未解锁");
  // Ben now stands in an elite run whose stages are cleared but which he has not left. Such a win
  // already counts towards unlocking the next chapter.
  m_server.Act(m_ben.Role(), [](StandIn::Player& ben) {
    ben.Kept<StandIn::ChapterRun>() = {.chapter = kElite, .clearedCount = 100};
  });
  EXPECT_EQ(m_ann.Refusal(net::CSTeamChangeSelectChapterReq{{2, 2}}), "") << "he is only slower to leave their win";
}

TEST_F(Teams, OnlyTheCaptainLeads) {
  ASSERT_EQ(Invite(m_benId), "");
  ASSERT_EQ(BenAccepts(), "");
  EXPECT_EQ(m_ben.Refusal(net::CSStartChapterReq{kElite}), "由队长发起挑战");
  EXPECT_EQ(m_ben.Refusal(net::CSTeamChangeSelectChapterReq{{2, 2}}), "只有队长可以更换章节");
  EXPECT_EQ(m_ben.Refusal(net::CSKickBattleTeamPlayerReq{m_annId}), "只有队长可以请人离队");
  EXPECT_EQ(m_ann.Refusal(net::CSTeamChangeSelectChapterReq{kNormal}), "普通难度只能独自挑战");
  // Earlier messages are taken out first, so that the counts below cover just what each change
  // sends.
  m_ben.TakeCommands();
  // Her present frame is one she may surely wear, and setting it again still informs the team.
  const auto frame = static_cast<uint32_t>(m_ann.Player().Base().HeadFrame);
  EXPECT_EQ(m_ann.Refusal(net::CSSetHeadFrameReq{frame}), "");
  EXPECT_EQ(m_ben.TakeCommands({net::CSNotifyTeamPlayerData::kCmd}).size(), 1u) << "her new look";
  m_ann.Give("改名卡×1");
  EXPECT_EQ(m_ann.Refusal(net::CSRoleRenameReq{.RoleName = "雪里红"}), "");
  EXPECT_EQ(m_ben.TakeCommands({net::CSNotifyTeamPlayerData::kCmd}).size(), 1u) << "her new name";

  EXPECT_EQ(m_ann.Refusal(net::CSStartChapterReq{kElite}), "");
  EXPECT_EQ(m_ben.Refusal(net::CSStartChapterReq{kNormal}), "你的队伍已经出发")
      << "both have tapped at the same moment";
  // The captain may remove a mate even after the start; ben's own list then shrinks to himself.
  EXPECT_EQ(m_ann.Refusal(net::CSKickBattleTeamPlayerReq{m_benId}), "");
  EXPECT_EQ(m_ben.Last<net::CSNotifyTeamPlayerData>().TeamPlayerData.size(), 1u);
}

TEST_F(Teams, AMateWhoStaysLostIsNotWaitedFor) {
  ASSERT_EQ(Invite(m_benId), "");
  ASSERT_EQ(BenAccepts(), "");
  const auto teamSize = [this] { return m_ann.Last<net::CSNotifyTeamPlayerData>().TeamPlayerData.size(); };
  m_server.Game().Sessions().back()->Close();  // his, as he came last
  m_ann.Skip(1);
  // After 1 + 30 = 31 ben still has his place; the further 31 make 62 and he is dropped.
  m_ann.Skip(30);
  EXPECT_EQ(teamSize(), 2u);
  m_ann.Skip(31);
  EXPECT_EQ(teamSize(), 1u);
}

TEST_F(Teams, WhoCameBackAndIsCutOffBesideABoxIsWaitedFor) {
  ASSERT_EQ(Invite(m_benId), "");
  ASSERT_EQ(BenAccepts(), "");
  ASSERT_EQ(m_ann.Refusal(net::CSStartChapterReq{kElite}), "");
  const auto bothWin = [this] {
    for (ServedRole* role : {&m_ann, &m_ben}) {
      // Raising the count directly stands for a won stage, so no fight has to be played.
      m_server.Act(role->Role(), [](StandIn::Player& player) { ++player.Kept<StandIn::ChapterRun>().clearedCount; });
    }
  };
  const auto goOnWithoutBen = [this] {
    // The last session is ben's first line in the first call, and that of benAgain in the second.
    m_server.Game().Sessions().back()->Close();  // his, as he came last
    EXPECT_EQ(m_ann.Refusal(net::CSLevelOpenNextStageReq{}), "");
    return m_ann.Last<net::CSLevelNotifyEnterStage>().Stage;
  };
  bothWin();
  EXPECT_EQ(goOnWithoutBen(), 1);
  // The same role returns over a new line. The old m_ben stays disconnected, but its Role() still
  // serves to reach the player on the server.
  ServedRole benAgain(m_server, "ben");
  ASSERT_EQ(benAgain.Refusal(net::CSContinueChapterReq{}), "");
  bothWin();
  m_server.Act(m_ben.Role(),
               [](StandIn::Player& ben) { StandIn::LevelEvents::Offer(ben, net::LevelEventType::LevelEventOpenBox); });
  // Ann's request is granted, yet the last stage she entered is the same 1 as before: ben has an
  // unanswered box, so she waits for him.
  EXPECT_EQ(goOnWithoutBen(), 1);
}

}  // namespace
