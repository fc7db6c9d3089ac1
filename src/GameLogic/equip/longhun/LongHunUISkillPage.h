// The page of the dragon soul's skills, and of the five slots that carry them into battle.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/growth/UnitSkillPage.h"
#include "UI/equip/LongHun.ui.h"

namespace TzGame {

// At the level that the role has. Nothing where that level has no row.
std::optional<UnitSkill> LongHunSkillOf(uint32_t skillId);
// Opens the dialog that learns or raises it.
void OfferLongHunSkill(uint32_t skillId);

class LongHunUISkillPageEquipPosItem : public LongHunUISkillPageEquipPosItem_tpl {
 public:
  void UpdateItem(uint32_t skillId, int index);
};

class LongHunUISkillPage : public LongHunUISkillPage_tpl {
  void OnCreate() override;
  void Fill();

  Cells<UnitSkillRow> m_itemList;
  Cells<LongHunUISkillPageEquipPosItem> m_equipPosItemList;
};

}  // namespace TzGame
