// What the client makes of the server's pushes about teams.
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/friends/ContactsData.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/net/CSFriendInviteDataRes.h"
#include "GameProto/net/TeamMessages.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Player.h"
#include "standin/services/social/Friends.h"

namespace TzGame {
namespace {

using enum InviteTeammateUIState;

// Reaches the client's team data directly and lets the server push invitations, so no second
// player is needed.
class TeamData : public PlayedVeteran {
 protected:
  static TeamSys& Team() { return TeamSys::Instance(); }
  // Pushes an invitation as if the given role had sent it. World, name and chapter stay the same,
  // so two calls differ by the role's id alone.
  void BeInvitedBy(uint64_t roleId) {
    Act([=](StandIn::Player& player) {
      player.Push(net::CSNotifyInviteBattle{.InviteRoleBaseData = {.RoleID = roleId, .WorldID = 13, .RoleName = "甲"},
                                            .Chapter = {1, 2}});
    });
  }
  // Counts on the server's side, which shows that a refusal was really sent and not just that the
  // client's list got shorter.
  int CountOfRefusals() { return Server().Game().RequestCount(net::CSRefuseInviteBattleReq::kCmd); }
};

TEST_F(TeamData, AnInvitationIsRefusedWhenItsOwnTimeIsUp) {
  BeInvitedBy(900001);
  Wait(20);
  BeInvitedBy(900001);
  BeInvitedBy(900002);
  EXPECT_EQ(Team().GetAllInviteList().size(), 2u);
  // The first invitation would be 35 seconds old by now, but its replacement is 15. The last wait
  // brings both remaining ones to 35, and they go.
  Wait(15);
  EXPECT_EQ(Team().GetAllInviteList().size(), 2u) << "the replaced invitation's time no longer counts";
  EXPECT_EQ(CountOfRefusals(), 0);
  Wait(20);
  EXPECT_TRUE(Team().GetAllInviteList().empty());
  // One refusal for each of the two roles; the replaced invitation sends none.
  EXPECT_EQ(CountOfRefusals(), 2);
}

TEST_F(TeamData, NothingOutlivesTheLogoutButTheDevicesSetting) {
  // The switch lies in the device's saved settings, not in the team's data, so TeamSys finds it
  // again after the restart.
  ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams[SystemSaveData::kTeamInviteVibrationOff] = 1;
  BeInvitedBy(900001);
  Restart();
  EXPECT_TRUE(Team().GetAllInviteList().empty());
  EXPECT_TRUE(Team().CloseInviteVibrate);
  // Longer than the 35 seconds after which the test above sees invitations refused: a timer that
  // had outlived the logout would send its refusal in this time.
  Wait(40);
  EXPECT_EQ(CountOfRefusals(), 0);
}

TEST_F(TeamData, WhetherAPlayerCanBeInvited) {
  // A chapter has to be selected first, as its stamina cost is the limit in the cases below.
  Tap("m_btnInfo", "m_itemElite", "m_btnSelect");
  const auto ownLevel = static_cast<int>(CurrentRole()->Level());
  const int cost = SelectChapterDataMgr::Instance().SelectedChapter()->StartCostStma;
  // The rows also fix which reason wins. Being in battle is reported despite missing stamina, as
  // eAssist for somebody offline and as eInBattle for somebody online. Levels may differ by 30: a
  // role of level 50 can invite level 20, but neither 19 nor 81.
  const struct {
    bool isOnline, isInBattle;
    int stamina, level;
    InviteTeammateUIState state;
  } cases[] = {
      {true, false, cost, ownLevel - 30, eInvite},
      {false, true, 0, 1, eAssist},
      {true, true, 0, 1, eInBattle},
      {true, false, cost - 1, 1, eSTMALimit},
      {true, false, cost, ownLevel - 31, eLevelLimit},
      {true, false, cost, ownLevel + 31, eLevelLimit},
  };
  for (const auto& [isOnline, isInBattle, stamina, level, state] : cases) {
    ContactsData contact;
    contact.roleId = 5;
    contact.isOnline = isOnline;
    contact.IsInBattle = isInBattle;
    contact.STMA = stamina;
    contact.level = static_cast<uint32_t>(level);
    EXPECT_EQ(Team().CalcState(contact), state);
  }
  ContactsData asked;
  asked.roleId = 6;
  asked.isOnline = true;
  // Treated as the server's answer to an invitation of role 6, this starts the cool time that
  // makes CalcState say eWaiting. Selecting another chapter below resets it to 0.
  Team().HanldInviteFriendBattleRes(6);
  EXPECT_EQ(Team().CalcState(asked), eWaiting);
  Tap("m_btnInfo", "m_itemHell", "m_btnSelect");
  EXPECT_EQ(Team().GetInviteCoolTime(6), 0) << "another chapter, another question";
}

TEST_F(TeamData, AFriendsAnswerThatComesLateLeavesTheOnlinePlayersAlone) {
  Tap("m_btnInfo", "m_itemElite", "m_btnSelect", "m_itemMakeTeam/m_btnInvite", "m_itemOnlineTab");
  const std::string first = TextOf("InviteTeammateUIItem/m_textName");
  // An empty list of friends arrives while the tab of online players is open. Were it shown there,
  // the first row's name would be gone after the short wait.
  ITeamLogic::UpdateFriendInviteData(net::CSFriendInviteDataRes{});
  Wait(0.1);
  EXPECT_EQ(TextOf("InviteTeammateUIItem/m_textName"), first);
}

TEST_F(TeamData, WhoHasNoFriendsIsLedToTheSearch) {
  // Empties the friends kept by the server before the window is opened, so the window receives an
  // empty list.
  Act([](StandIn::Player& player) { player.Kept<StandIn::FriendBook>().friends.clear(); });
  Tap("m_btnInfo", "m_itemElite", "m_btnSelect", "m_itemMakeTeam/m_btnInvite");
  EXPECT_EQ(TextOf("m_itemEmpty/m_textTitle"), "尚无好友可邀");
  Tap("m_itemEmpty/m_btnGo");
  EXPECT_TRUE(IsShown("MyFriendPage"));
}

}  // namespace
}  // namespace TzGame
