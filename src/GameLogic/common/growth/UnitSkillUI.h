// The three dialogs of a unit's skill: its details, learning it, and raising it.
#pragma once

#include "GameLogic/common/growth/UnitSkill.h"
#include "UI/common/GrowthPieces.ui.h"

namespace TzGame {

struct SkillLevelUpOffer {
  // Asked again after `dataChanged` and after each change of the bag, since the dialog stays open.
  Delegate<UnitSkill()> readSkill;
  EventId dataChanged;
  Delegate<void()> levelUp;
  // Adds a button that takes the skill off and closes the dialog.
  Delegate<void()> takeOff = {};
};

class UnitSkillUI : public UnitSkillUI_tpl {
 public:
  static void ShowDetail(const UnitSkill& skill);
  // Closes as soon as it has sent the request.
  static void OfferActivation(const UnitSkill& skill, const Delegate<void()>& activate);
  // Stays open. A skill that isn't learned yet is learned here first.
  static void OfferLevelUp(const SkillLevelUpOffer& offer);

 private:
  enum class Purpose { Detail, Activation, LevelUp };

  static UnitSkillUI* OpenAnew();
  void Fill(const UnitSkill& skill, Purpose purpose);
  void FillLevelUp(const SkillLevelUpOffer& offer);
};

}  // namespace TzGame
