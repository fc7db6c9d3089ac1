// The row of a DianCang art: its skill, its bonuses, and the arts that must be learnt before it.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/cultivation/wuxue/WuXueEquipItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/cultivation/WuXueRows.ui.h"

namespace TzGame {

// An art that something else asks for: grey until the role has learnt it. It binds no tap by itself.
class DianCangActiveSkillItem : public DianCangActiveSkillItem_tpl {
 public:
  void SetValue(uint32_t wuXueId);
};

class DianCangItem : public DianCangItem_tpl {
 public:
  void RefreshData(const WuXueInfo* info);

 private:
  void OnCreate() override;

  bool m_awaitsStudy = false;
  Cells<EquipProperty> m_bonuses;
  Cells<DianCangActiveSkillItem> m_collectedArts;
};

}  // namespace TzGame
