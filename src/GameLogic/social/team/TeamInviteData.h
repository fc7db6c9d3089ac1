// The records of teams: an invitation that has come, the teammate, and whether a player may be invited.
#pragma once

#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/role/PlayerHeadInfo.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/net/CSRoleBaseShowData.h"

namespace net {
struct CSNotifyInviteBattle;
}

namespace TzGame {

struct TeamInviteData {
  TeamInviteData() = default;
  explicit TeamInviteData(const net::CSNotifyInviteBattle& invitation);

  uint64_t RoleId = 0;  // who invites
  int ChapterId = 0;
  ResDef::LevelDifficultType Difficult{};
  int RedoubleCnt = 0;
  int worldID = 0;
  int teamSvrInstID = 0;
  net::CSRoleBaseShowData BaseShowData;
  GameTimer timeout;
};

struct TeammateData {
  explicit TeammateData(const net::CSRoleBaseShowData& player);

  uint64_t RoleId = 0;
  uint32_t WorldID = 0;
  std::string RoleName;
  ResDef::RoleBodyType BodyType{};
  PlayerHeadInfo HeadInfo;
  uint32_t FightVal = 0;
};

enum class InviteTeammateUIState : uint8_t {
  eNone,
  eCantAssist,
  eAssist,  // he is offline
  eLevelLimit,
  eSTMALimit,
  eInBattle,
  eWaiting,
  eInvite,
};

}  // namespace TzGame
