// The base of a dialog that chooses one of the learnt skills for a slot. Its template is a copy with words of its own:
//
//   window SpiritSkillChooseUI =UnitSkillChoice base=UnitSkillChoice
#pragma once

#include "GameLogic/common/growth/UnitSkillPage.h"
#include "UI/common/SkillChoice.ui.h"

namespace TzGame {

struct SkillOption {
  uint32_t id = 0;
  UnitSkill skill;
};

struct SkillOffer {
  std::vector<SkillOption> options;
  uint32_t chosenId = 0;
  // Says that none is chosen yet; without it `choose` is told 0.
  TextId noneTip{};
  // The dialog closes with it.
  Delegate<void(uint32_t skillId)> choose;
};

class UnitSkillChoice : public UnitSkillChoice_tpl {
 protected:
  void Offer(SkillOffer offer);

 private:
  void OnCreate() override;
  void Fill();

  SkillOffer m_offer;
  Cells<UnitSkillRow> m_rows;
};

}  // namespace TzGame
