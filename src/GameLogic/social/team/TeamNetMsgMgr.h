// The requests of the battle team. A player on his own is a team of one.
// Not built yet: all but the choice of the chapter.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class TeamNetMsgMgr : public Singleton<TeamNetMsgMgr> {
 public:
  void TeamChangeSelectChapterReq(int chapterId, ResDef::LevelDifficultType difficult);

  void KickBattleTeamPlayerReq(uint64_t /*roleId*/, const Delegate<void()>& /*onDone*/ = {}) {}
  void LeaveBattleTeamReq(const Delegate<void()>& /*onDone*/ = {}) {}
  void UrgeBattleStartReq() {}
};

}  // namespace TzGame
