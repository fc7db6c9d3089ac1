#include "GameLogic/social/team/TeamNetMsgMgr.h"

#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/TeamMessages.h"

namespace TzGame {

void TeamNetMsgMgr::TeamChangeSelectChapterReq(int chapterId, ResDef::LevelDifficultType difficult) {
  Ask(net::CSTeamChangeSelectChapterReq{{chapterId, static_cast<int>(difficult)}},
      [=] { SelectChapterDataMgr::Instance().ChangeSelectChpater(chapterId, difficult); });
}

}  // namespace TzGame
