// Opens a slot for spirit skills, item by item.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/companion/SpiritDialogs.ui.h"

namespace TzGame {

class SpiritSkillUnlockItem : public SpiritSkillUnlockItem_tpl {
 public:
  void Init(uint32_t itemId, uint32_t progress, bool isSelected);
};

class SpiritSkillUnlockUI : public SpiritSkillUnlockUI_tpl {
 public:
  void Init(int skillSlot);

 private:
  void OnCreate() override;
  void Refresh();

  int m_skillSlot = 0;
  uint32_t m_selectedItemId = 0;
  Cells<SpiritSkillUnlockItem> m_items;
};

}  // namespace TzGame
