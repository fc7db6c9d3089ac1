#include "GameLogic/social/team/TeamUIController.h"

#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/social/team/TeamSys.h"

namespace TzGame {

void TeamUIController::RegUIMessage() {
  GameEvent::AddListener(ITeamUI::UpdateNotAcceptInvite,
                         [](bool isRefused) { TeamSys::Instance().NotAcceptInvite = isRefused; });
}

}  // namespace TzGame
