// The requests of the battle team. A player on his own is a team of one.
// Not built yet: all but the choice of the chapter.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/LevelDifficultType.h"

namespace TzGame {

class TeamNetMsgMgr : public Singleton<TeamNetMsgMgr> {
 public:
  void TeamChangeSelectChapterReq(int chapterId, ResDef::LevelDifficultType difficult);
};

}  // namespace TzGame
