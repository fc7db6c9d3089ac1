// The invitations that have come, to be accepted or refused.
#pragma once

#include "GameLogic/level/hell/HellCostItem.h"
#include "GameLogic/social/friends/ContactRow.h"
#include "GameLogic/ui/Cells.h"
#include "UI/social/Team.ui.h"

namespace TzGame {

struct TeamInviteData;

class TeamInviteInfoUIItem : public TeamInviteInfoUIItem_tpl {
 public:
  void Fill(const TeamInviteData& invitation);

 private:
  HellCosts m_hellCosts;
};

class TeamInviteInfoUI : public TeamInviteInfoUI_tpl {
  void OnCreate() override;

  Cells<TeamInviteInfoUIItem> m_invitations;
};

}  // namespace TzGame
