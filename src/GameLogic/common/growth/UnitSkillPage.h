// The page of a growth window that lists a unit's skills. A system derives from it and calls Fill from ShowUnit.
#pragma once

#include "GameLogic/common/growth/UnitSkill.h"
#include "GameLogic/ui/Cells.h"
#include "UI/common/GrowthPieces.ui.h"

namespace TzGame {

struct UnitSkillLine {
  UnitSkill skill;
  // The button of a learned skill: UnitSkill::Advance, or UnitSkillUI::OfferLevelUp. Without it there is none.
  Delegate<void()> levelUp = {};
  // It learns the skill, too, and the price for that stands in the row.
  bool levelUpLearns = false;
  // The request that learns it, sent from the activation dialog. Without it the row only names the obstacle.
  Delegate<void()> activate = {};
  // Without it the row itself takes no tap.
  Delegate<void()> tap = {};
};

class UnitSkillRow : public UnitSkillRow_tpl {
 public:
  void Fill(const UnitSkillLine& line);

 private:
  void FillAction(const UnitSkillLine& line);
};

class UnitSkillPage : public UnitSkillPage_tpl {
 protected:
  void Fill(const std::vector<UnitSkillLine>& lines) {
    m_rows.fill(*this, m_scrollSkills.content(), lines, &UnitSkillRow::Fill);
  }

 private:
  Cells<UnitSkillRow> m_rows;
};

}  // namespace TzGame
