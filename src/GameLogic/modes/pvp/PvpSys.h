// The state of ranked battles.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"

namespace TzGame {

class PvpSys : public BaseLogicSys<PvpSys> {
 public:
  const ResDef::ChapterConfig* GetPvpChapterCfg() const {
    return LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_PVP);
  }
};

}  // namespace TzGame
