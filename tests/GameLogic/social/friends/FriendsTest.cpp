#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameProto/ResDef/FriendConfig.h"
#include "GameProto/net/FriendMessages.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::UnorderedElementsAre;

// Keeps the order of the list, so a comparison with ElementsAre also checks the sorting.
std::vector<std::string> NamesIn(FriendUITabType list) {
  std::vector<std::string> names;
  for (const ContactsData& contact : FriendMgr::Instance().GetFriendData(list)) names.push_back(contact.roleName);
  return names;
}

class Friends : public PlayedGame {
 protected:
  // Each test begins with the friends window open. The function has to be opened first, as a
  // newcomer does not have it yet.
  void SetUp() override {
    PlayedGame::SetUp();
    Gm("openfunc 1 106");
    Restart();  // without the cards of what has opened
    Tap("m_btnJiangHu", "m_itemFriend");
  }
};

TEST_F(Friends, AStrangerIsFoundAcceptsAndReturnsAGift) {
  Tap("m_btnAdd");
  Type("m_inputName", "白眉");
  Tap("m_btnFind");
  EXPECT_THAT(TakeTips(), ElementsAre("江湖中没有这号人物"));
  // Twenty-five characters, far above the seven allowed. The player is told of the limit and not
  // that nobody was found.
  Type("m_inputName", "天外飞仙来自千里之外的青崖山上白云深处人家门前老松");
  Tap("m_btnFind");
  EXPECT_THAT(TakeTips(), ElementsAre("角色名最多七个汉字，或十四个字母")) << "no message holds it";
  // Part of a name is enough to find the player.
  Type("m_inputName", "凌霄");
  Tap("m_btnFind");
  EXPECT_EQ(CountOf("PlayerCard"), 1);
  Tap("PlayerCard/m_btnAdd");
  // Leaves time for the stranger to accept; until then he is not among the friends.
  Wait(8);
  Tap("m_btnClose");
  EXPECT_THAT(NamesIn(FriendUITabType::MyFriend), Contains("凌霄子"));
  EXPECT_EQ(FriendMgr::Instance().GetFriendData(FriendUITabType::MyFriend).front().roleName, "凌霄子")
      << "the strongest";

  // The second gift to the same friend on one day is refused with a tip. The first is returned
  // during the wait and is found after the restart.
  Tap("FriendItem/m_btnSend");
  Tap("FriendItem/m_btnSend");
  EXPECT_THAT(TakeTips(), Contains("今日已赠过这位好友"));
  Wait(10);
  Restart();
  EXPECT_THAT(NamesIn(FriendUITabType::GetTili), Contains("凌霄子"));
  EXPECT_EQ(FriendMgr::Instance().SendsLeftToday(), 29u);
}

TEST_F(Friends, GiftsAreCollectedAloneAndTogether) {
  // Two gifts of 2 are waiting. One is collected alone and the other with the button for all, so
  // stamina rises by 2 and then by 4 in total, and the red note goes out with the last.
  const uint32_t stamina = CurrentRole()->Stma();
  Tap("DockTab[1]");
  EXPECT_EQ(TextsOf("m_textStamina"), std::vector<std::string>(2, "X2"));
  Tap("FriendItem/m_btnGet");
  EXPECT_EQ(CurrentRole()->Stma(), stamina + 2);
  EXPECT_EQ(CountOf("FriendItem"), 1);
  Tap("m_btnGetAll");
  EXPECT_EQ(CurrentRole()->Stma(), stamina + 4);
  EXPECT_TRUE(IsShown("m_itemEmpty"));
  EXPECT_FALSE(FriendMgr::Instance().CheckGetTiLiRedNote());
  EXPECT_EQ(TextOf("GetTiliPage/m_textTip"), "今日还可收礼 8 次");
}

TEST_F(Friends, ApplicantsAreAcceptedAndRefused) {
  EXPECT_TRUE(IsShown("DockTab[2]/m_goRedNote"));
  Tap("DockTab[2]", "FriendItem/m_btnAccept");
  Tap("m_btnRefuseAll");
  EXPECT_FALSE(IsShown("DockTab[2]/m_goRedNote"));
  // The restart shows that accepting and refusing reached the server and did not just clear the
  // list on the screen.
  Restart();
  EXPECT_TRUE(NamesIn(FriendUITabType::ApplyList).empty());
  EXPECT_EQ(FriendMgr::Instance().GetFriendCnt(), 4);
}

TEST_F(Friends, OneIsLetGoAfterAQuestion) {
  Tap("m_btnDelete");
  // The name is read right before the tap, and the question must contain it, so the friend who is
  // let go is surely the one that was tapped.
  const std::string name = FriendMgr::Instance().GetFriendData(FriendUITabType::MyFriend).front().roleName;
  Tap("FriendItem/m_btnDelete");
  EXPECT_THAT(TextOf("m_richTextContent"), HasSubstr(name)) << "the list moves as friends come and go";
  Tap("确定");
  EXPECT_THAT(NamesIn(FriendUITabType::MyFriend), Not(Contains(name)));
  // Going to another tab and back has to end the deleting mode, or a later tap could hit a delete
  // button by mistake.
  Tap("DockTab[3]", "DockTab[0]");
  EXPECT_FALSE(IsShown("FriendItem/m_btnDelete")) << "deleting has ended";
}

TEST_F(Friends, WhomTheRoleIgnoresIsHeardNoMore) {
  constexpr uint64_t kSmallStone = 900001;
  // Without an earlier conversation, the check below that it is gone would prove nothing.
  ASSERT_FALSE(ChatSys::Instance().GetChatData({}, kSmallStone).empty());
  IChatUI::ShowPlayerDetail(kSmallStone, 1, "");
  Await("PlayerDetailUI");
  // One tap ends both the conversation and the friendship.
  Tap("m_btnAddblack");
  EXPECT_TRUE(ChatSys::Instance().GetChatData({}, kSmallStone).empty());
  EXPECT_FALSE(FriendMgr::Instance().IsFriend(kSmallStone));
  Tap("m_btnChat");
  EXPECT_THAT(TakeTips(), ElementsAre("此人在你的黑名单中，传音不达"));
  EXPECT_FALSE(IsShown("m_btnDownUnread")) << "what others have said is not unread here";
  // Typing and sending are still possible here; the refusal comes as the same tip as for the chat
  // button.
  Type("m_inputChat", "在吗");
  Tap("m_btnSend");
  EXPECT_THAT(TakeTips(), ElementsAre("此人在你的黑名单中，传音不达"));
  EXPECT_EQ(TextOf("m_inputChat/Text"), "") << "also a refused message has been sent";
  Play("m_btnClose; 5,20");
  Tap("DockTab[3]", "FriendItem/m_btnRelease");
  EXPECT_FALSE(FriendMgr::Instance().IsInBlackList(kSmallStone));
}

TEST_F(Friends, TheSettingThatRefusesInvitationsLasts) {
  Tap("m_btnClose", "m_btnWorld", "m_itemRoleNode/m_btnClickIcon", "m_tfSwitches/m_toggleCom");
  EXPECT_TRUE(TeamSys::Instance().NotAcceptInvite);
  // The value in memory is turned back before the restart, so true afterwards can come only from
  // what was stored.
  TeamSys::Instance().NotAcceptInvite = false;
  Restart();
  EXPECT_TRUE(TeamSys::Instance().NotAcceptInvite);
}

class FriendAnswers : public HeadlessGame {
 protected:
  FriendAnswers() {
    // The table must be in place before the game starts. Its daily limit of 3 is what the gift
    // test below counts against.
    tables.PutJson<ResDef::FriendConfig>(R"([{"SendTiLiVal": 2, "DailyTiLiMaxCnt": 3, "SendOnePlayerTiLiLimit": 1}])");
    StartGame();
    Enter();
    LogIn({.RoleID = 1});
  }

  // The name is the id as text, so the expected lists can be read as ids.
  static net::CSOneFriendData Player(uint64_t id, uint32_t fightVal = 0, bool isOnline = true) {
    return {.RoleBaseData = {.RoleID = id, .RoleName = std::to_string(id), .FightVal = fightVal}, .IsOnline = isOnline};
  }
  // Runs one frame after the push, so that the answer has been handled on return.
  template <class Message>
  void Push(const Message& message) {
    server->Push(message);
    RunFrame();
  }
};

TEST_F(FriendAnswers, APartialAnswerChangesOnlyItsPlayersAndTheOrderHolds) {
  // Those online come first, and within each group the stronger. That gives 2 with 50, 4 with 10,
  // and then 3, who has 90 but is offline.
  Push(net::CSFriendDataRes{.IsAll = 1, .FriendData = {Player(2, 50), Player(3, 90, false), Player(4, 10)}});
  EXPECT_THAT(NamesIn(FriendUITabType::MyFriend), ElementsAre("2", "4", "3")) << "those online first";
  // Without IsAll the answer is merged: 4 rises to 70, 5 joins with 60, and 2 and 3 stay as they
  // were. The 3 already collected reach the daily limit, so a waiting gift no longer lights the
  // red note.
  Push(net::CSFriendDataRes{.GetTiLiVal = 3, .FriendData = {Player(4, 70), Player(5, 60)}});
  EXPECT_THAT(NamesIn(FriendUITabType::MyFriend), ElementsAre("4", "5", "2", "3"));

  Push(net::CSFriendTiLiListRes{.IsAll = 1, .FriendList = {{Player(2).RoleBaseData, 1, 1}}});
  EXPECT_FALSE(FriendMgr::Instance().CheckGetTiLiRedNote()) << "today's gifts are all collected";
  EXPECT_EQ(FriendMgr::Instance().CollectsLeftToday(), 0u);
}

TEST_F(FriendAnswers, ARefusalLeavesTheListsAsTheyWere) {
  Push(net::CSFriendRecommendRes{.RecommendFriendList = {Player(1), Player(7)}});
  // The refused answer carries an empty list, which must not replace the one before. One player is
  // left of two because role 1 is the player himself.
  Push(net::CSFriendRecommendRes{.Result = {.Ret = 1000}});
  ASSERT_EQ(FriendMgr::Instance().GetFindData().size(), 1u) << "nor does it recommend the role to himself";

  Push(net::CSFriendApplyListRes{.IsAll = 1, .ApplyList = {Player(8)}});
  FriendNetMsgMgr::Instance().HandleFriendAddReq(net::ApplyProcEnum::APPLY_PROC_PASS, 8);
  // The answer carries the echo of the request just sent, which ties it to that request. As it is
  // refused, applicant 8 must stay in the list.
  server->Push(net::CSFriendApplyProcRes{.Result = {.Ret = 1000}, .RoleID = 8}, server->TakeSent().back().Head.Echo);
  RunFrame();
  EXPECT_THAT(NamesIn(FriendUITabType::ApplyList), ElementsAre("8"));
}

}  // namespace
}  // namespace TzGame
