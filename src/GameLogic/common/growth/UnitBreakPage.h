// The page of a growth window that raises a unit's star. A system derives from it and calls Fill from ShowUnit.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/UnitBreak.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

struct UnitBreakView {
  UnitBreak step;
  std::string starName;
  std::string nextStarName = {};
  std::vector<AttrStep> attributes = {};
  std::string gift = {};  // what the star's own skill does
  TextId needLevelText = TextDefine::ID_LABEL_BIANSHEN_BREAK_NEED_LEVEL;
  TextId topTip = TextDefine::ID_LABEL_BIANSHEN_MAX_STAR_LV;
  Delegate<void(uint32_t materialId)> raiseStar = {};
};

class UnitBreakPage : public UnitBreakPage_tpl {
 protected:
  void Fill(const UnitBreakView& view);
};

}  // namespace TzGame
