/*
 * Lists the pending invitations, each with a button to accept and one to refuse. The window
 * redraws from a fresh copy of TeamSys's list at each OnInviteInfoChange. A button first sends its
 * answer through TeamNetMsgMgr and then removes the record from TeamSys, which raises that event
 * and so brings the list up to date.
 */
#include "GameLogic/social/team/TeamInviteInfoUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/level/hell/HellLevelCfgMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/social/team/TeamTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// It cuts through the third, which shows that there are more.
constexpr float kTallestList = 600;

}  // namespace

void TeamInviteInfoUIItem::Fill(const TeamInviteData& invitation) {
  using enum ResDef::LevelDifficultType;
  // A copy, because the world id is cleared only for display; the refusal below still has to send
  // the real one.
  ContactsData inviter(invitation.BaseShowData);
  inviter.worldID = 0;  // his name stands without it here
  FillPlayer(inviter);

  const ResDef::ChapterConfig* chapter =
      LevelCfgMgr::Instance().GetChapterCfg(invitation.ChapterId, invitation.Difficult);
  if (chapter != nullptr) m_textMission.text(Tr(TextDefine::ID_LABEL_TEAM_MISSION, chapter->Name));
  m_goDifficultElite.show(invitation.Difficult == DifficultElite);
  m_goDifficultHell.show(invitation.Difficult == DifficultHell);
  // Stays null for other difficulties and for a count without a config, and the cost is then
  // hidden.
  const ResDef::HellDifficultTypeConfig* hell =
      invitation.Difficult == DifficultHell
          ? HellLevelCfgMgr::Instance().GetHellDifficultTypeCfg(invitation.RedoubleCnt)
          : nullptr;
  m_goHellCost.show(hell != nullptr);
  if (hell != nullptr) {
    // RedoubleCnt counts from 0: 0 is written as 1, and 2 as 3.
    m_textHellCost.text(Tr(TextDefine::ID_LABEL_HELL_TEAM_SHOW_DESC, invitation.RedoubleCnt + 1));
    m_hellCosts.fill(*this, m_hlayHellCost, *hell);
  }

  // The invitation is captured by value, since the list it came from is gone by the time of the
  // click. Removing the record also stops its timer, which would otherwise refuse the invitation
  // that was just accepted. The window closes without waiting for the server's answer.
  m_btnAccept.click([invitation] {
    TeamNetMsgMgr::Instance().AccpetInviteBattleReq(invitation);
    TeamSys::Instance().RemoveInviteData(invitation.RoleId);
    ITeamUI::CloseTeamInviteInfoUI();
  });
  m_btnRefuse.click([invitation] {
    TeamNetMsgMgr::Instance().RefuseInviteBattleReq(invitation.RoleId, invitation.worldID, invitation.teamSvrInstID);
    TeamSys::Instance().RemoveInviteData(invitation.RoleId);
  });
}

void TeamInviteInfoUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_itemPicture.m_textExtraAwardTips.text(TeamTexts::ExtraAwardTips());
  m_toggleNotAccepInvite.on(TeamSys::Instance().NotAcceptInvite);
  m_toggleNotAccepInvite.changed([](bool isOn) {
    // Nothing is sent when the toggle merely takes on the value that TeamSys already has.
    if (isOn != TeamSys::Instance().NotAcceptInvite) FriendNetMsgMgr::Instance().SetNotAcceptInviteReq(isOn);
  });
  live(
      [this] {
        const std::vector<TeamInviteData> invitations = TeamSys::Instance().GetAllInviteList();
        m_invitations.fill(*this, m_scrollInvitations.content(), invitations, &TeamInviteInfoUIItem::Fill);
        m_scrollInvitations.show(!invitations.empty());
        FitToContent(m_scrollInvitations, kTallestList);
        m_itemEmpty->ShowIf(invitations.empty());
      },
      ITeamLogic::OnInviteInfoChange);
}

}  // namespace TzGame
