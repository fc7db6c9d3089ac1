// The state of ranked battles.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameProto/net/MatchPlayerStatus.h"

namespace TzGame {

class PvpSys : public BaseLogicSys<PvpSys> {
 public:
  const ResDef::ChapterConfig* GetPvpChapterCfg() const {
    return LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_PVP);
  }

  net::MatchPlayerStatus MatchState() const { return {}; }
  bool IsMatching() const {
    return MatchState() == net::MatchPlayerStatus::MATCH_PLAYER_STATUS_MATCH ||
           MatchState() == net::MatchPlayerStatus::MATCH_PLAYER_STATUS_TEAM;
  }
};

}  // namespace TzGame
