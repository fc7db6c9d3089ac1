// The state of teams.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/app/ShowTip.h"

namespace TzGame {

struct TeamInviteData {};

class TeamSys : public DataCenterModule<TeamSys> {
 public:
  // The battle flow notes how many players a chapter began with; its result window resets both.
  bool InitBattle = false;
  int PlayerCountCache = 0;

  bool IsInTeam() const { return false; }
  bool IsSelfCaptain() const { return false; }
  bool CanGetExtraAward() const { return false; }
  uint64_t GetTeammateRoleId() const { return 0; }
  std::vector<TeamInviteData> GetAllInviteList() const { return {}; }
  bool CheckCanUrge(ShowTip) const { return false; }
  void HandleOnUrge() {}
  bool IsTeammate(uint64_t /*roleId*/) const { return false; }
  // The server's setting, and the device's.
  bool NotAcceptInvite = false;
  bool CloseInviteVibrate = false;
};

}  // namespace TzGame
