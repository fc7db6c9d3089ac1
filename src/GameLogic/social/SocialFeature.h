// Sect, chat, friends, teams, mail and rankings.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class FriendMgr : public BaseLogicSys<FriendMgr> {
 public:
  void OnLoginData() {}
};

class MenPaiDataMgr : public DataCenterModule<MenPaiDataMgr> {
 public:
  // The role's sect contribution.
  uint32_t GetCurMenPaiGongXian() const { return 0; }
};

class ChatSys : public BaseLogicSys<ChatSys> {};
class PlayerRankDataMgr : public BaseLogicSys<PlayerRankDataMgr> {};

class TeamSys : public DataCenterModule<TeamSys> {};
class FBActNetMgr : public DataCenterModule<FBActNetMgr> {};
class MailDataMgr : public DataCenterModule<MailDataMgr> {};
class PlayerRankNetMgr : public DataCenterModule<PlayerRankNetMgr> {};
class XiaKeRoadDataMgr : public DataCenterModule<XiaKeRoadDataMgr> {};

class MenPaiUIController : public StandInUIController {};
class ChatUIController : public StandInUIController {};
class FriendUIController : public StandInUIController {};
class TeamUIController : public StandInUIController {};
class PlayerRankUIController : public StandInUIController {};

}  // namespace TzGame
