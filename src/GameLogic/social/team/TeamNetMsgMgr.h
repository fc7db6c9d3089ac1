// The requests of the battle team. TeamSys hears what comes of them. A player on his own is a team of one.
#pragma once

#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

struct TeamInviteData;

class TeamNetMsgMgr : public Singleton<TeamNetMsgMgr> {
 public:
  void InviteFriendBattleReq(uint64_t roleId, int chapterId, ResDef::LevelDifficultType difficult, int worldId);
  void AccpetInviteBattleReq(const TeamInviteData& invitation);
  void RefuseInviteBattleReq(uint64_t roleId, int worldId, int teamSvrInstId);

  // `onDone` runs only on success.
  void KickBattleTeamPlayerReq(uint64_t roleId, const Delegate<void()>& onDone = {});
  void LeaveBattleTeamReq(const Delegate<void()>& onDone = {});
  // Every choice of a chapter goes this way, in a team or not.
  void TeamChangeSelectChapterReq(int chapterId, ResDef::LevelDifficultType difficult);
  void UrgeBattleStartReq();
};

}  // namespace TzGame
