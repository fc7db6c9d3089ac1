// One player of a match that is being formed, or of the battle that it became.
#pragma once

#include "GameProto/net/MatchPlayerData.h"
#include "GameProto/net/MatchTeamPlayerStatus.h"

namespace TzGame {

struct PvpMatchPlayerData {
  uint64_t RoleId() const { return BaseShowData().RoleID; }
  const net::CSRoleBaseShowData& BaseShowData() const { return SvrData.RoleBaseShowData; }
  // He has confirmed the match.
  bool IsReady() const { return Status == net::MatchTeamPlayerStatus::MATCH_TEAM_PLAYER_STATUS_TEAM_CONFIRMED; }

  net::MatchPlayerData SvrData;
  net::MatchTeamPlayerStatus Status = {};
};

}  // namespace TzGame
