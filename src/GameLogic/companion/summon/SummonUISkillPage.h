// The page of a summoned beast's skills. The server grants each at its level; a dialog raises it.
#pragma once

#include "GameLogic/common/growth/UnitSkillPage.h"

namespace TzGame {

class SummonUISkillPage : public UnitSkillPage {
  void ShowUnit(uint32_t summonId) override;
};

// The dialog follows the skill's present level, whichever it is given.
void OfferSummonSkillLevelUp(uint32_t summonId, uint32_t skillType, uint32_t level);

}  // namespace TzGame
