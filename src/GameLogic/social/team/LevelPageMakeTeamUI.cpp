/*
 * Draws the role's own head and name beside a slot for the teammate. The panel stores nothing
 * about the team: each half is drawn anew from CurrentRole or TeamSys when an event tells of a
 * change. The slot shows the teammate, a countdown while sent invitations wait for an answer, or
 * the offer to invite. What a tap on it does is decided at the moment of the tap.
 */
#include "GameLogic/social/team/LevelPageMakeTeamUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/UITextFormatHelper.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// Matching comes first, because it bars both inviting and looking at the teammate. A teammate
// whose role or world id is 0 can't be looked up, so the tap then does nothing.
void OpenMateSlot() {
  if (PvpSys::Instance().IsMatching()) return Tip(TextDefine::ID_LABEL_PVP_MATCHING_TIP_BY_MULITY);
  const std::optional<TeammateData>& mate = TeamSys::Instance().Teammate();
  if (!mate) return ITeamUI::ShowInviteTeammateUI();
  if (mate->RoleId != 0 && mate->WorldID != 0) IChatUI::ShowPlayerDetail(mate->RoleId, mate->WorldID, "");
}

}  // namespace

void LevelPageMakeTeamUI::OnCreate() {
  m_btnInvite.click(OpenMateSlot);
  m_itemSelfHead->SetIconBtnCanClick(false);
  live([this] { ShowSelf(); }, IHeadSettingUI::UpdateHeadInfo, IActorLogicEvent::OnMainPlayerNameChange);
  live([this] { ShowMateSlot(); }, ITeamLogic::OnTeamInfoChange, ITeamLogic::OnInviteTimeChange);
  // No event is raised as an invitation runs out; without this tick the countdown would stand
  // still and the offer to invite wouldn't come back.
  Scope().Every(1, [this] { ShowMateSlot(); });
}

void LevelPageMakeTeamUI::ShowSelf() {
  if (!CurrentRole()) return;
  m_itemSelfHead->SetValue(*CurrentRole(), HeadLevel::Hide);
  m_textSelfName.text(UITextFormatHelper::SetPlayerNameFormat(CurrentRole()->roleName(), CurrentRole()->WorldID()));
}

void LevelPageMakeTeamUI::ShowMateSlot() {
  const TeamSys& team = TeamSys::Instance();
  const std::optional<TeammateData>& mate = team.Teammate();
  // A teammate makes any wait irrelevant. Without one, an answer due in 12 seconds gives "12S" and
  // hides m_goAdd; at 0 the countdown goes and isFree turns true.
  const int waitingSeconds = mate ? 0 : team.GetMaxWaitingTime();
  const bool isFree = !mate && waitingSeconds < 1;

  m_itemMateHead.show(mate.has_value());
  m_textFriName.show(mate.has_value());
  if (mate) {
    m_itemMateHead->SetValue(mate->HeadInfo, mate->BodyType);
    m_textFriName.text(UITextFormatHelper::SetPlayerNameFormat(mate->RoleName, mate->WorldID));
  }
  m_goInviteFrame.show(!mate);
  m_goAdd.show(isFree);
  m_textInviteState.show(!mate);
  m_textInviteState.text(
      Tr(isFree ? TextDefine::ID_LABEL_TEAM_INVITE_FRIEND : TextDefine::ID_LABEL_TEAM_WAITING_FRIEND));
  m_textCountDown.show(waitingSeconds > 0);
  m_textCountDown.text(Format("{0}S", waitingSeconds));
  m_imgSelfCaptain.show(mate && team.IsSelfCaptain());
  m_imgFriCaptain.show(mate && !team.IsSelfCaptain());
}

}  // namespace TzGame
