// Activates, raises and fields a spirit artefact.
#pragma once

#include "GameLogic/common/growth/UnitLevelPage.h"

namespace TzGame {

class LingQiBasePageUI : public UnitLevelPage {
 private:
  void ShowUnit(uint32_t lingQiId) override;
};

}  // namespace TzGame
