/*
 * Binds the ITeamUI events to the windows, so that code such as TeamSys can open or close one
 * without knowing its class.
 */
#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/social/team/InviteTeammateUI.h"
#include "GameLogic/social/team/TeamInviteInfoUI.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterTeamUIController() {
  ShowOn<InviteTeammateUI>(ITeamUI::ShowInviteTeammateUI);
  CloseOn<InviteTeammateUI>(ITeamUI::CloseInviteTeammateUI);
  ShowOn<TeamInviteInfoUI>(ITeamUI::ShowTeamInviteInfoUI);
  CloseOn<TeamInviteInfoUI>(ITeamUI::CloseTeamInviteInfoUI);
  // The toggle in TeamInviteInfoUI only sends a request and leaves the flag alone; this event sets
  // it.
  GameEvent::AddListener(ITeamUI::UpdateNotAcceptInvite,
                         [](bool isRefused) { TeamSys::Instance().NotAcceptInvite = isRefused; });
}

}  // namespace TzGame
