// The state of the choice of a chapter.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/ResDef/LevelDifficultType.h"

namespace TzGame {

class SelectChapterDataMgr : public DataCenterModule<SelectChapterDataMgr> {
 public:
  void ChangeSelectChpater(int /*chapterId*/, ResDef::LevelDifficultType) {}
  ResDef::LevelDifficultType CurSelectDiffcult() const { return ResDef::LevelDifficultType::DifficultNormal; }
};

}  // namespace TzGame
