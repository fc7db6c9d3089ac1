// The page of the slots for spirit skills. A tap opens a slot, fills it, or offers the next level of its skill.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/companion/SpiritUI.ui.h"

namespace ResDef {
struct SpiritSkillSlotConfig;
}

namespace TzGame {

class SpiritSkillItem : public SpiritSkillItem_tpl {
 public:
  void Init(const ResDef::SpiritSkillSlotConfig& slot);
};

class SpiritSkillPageUI : public SpiritSkillPageUI_tpl {
 private:
  void OnPageShowed(int, int) override { Fill(); }
  void RefreshCurrentChildPage() override { Fill(); }
  void Fill();

  Cells<SpiritSkillItem> m_skillItems;
};

// A dialog that follows the skill of a slot and can take it off.
void OfferSpiritSkillLevelUp(int skillSlot);

}  // namespace TzGame
