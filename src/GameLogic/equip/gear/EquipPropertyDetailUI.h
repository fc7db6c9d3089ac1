// Lists the attributes of the role, or those that his wings or his talents give, under their power.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/equip/gear/EquipPropertyDetailUIType.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/EquipPage.ui.h"

namespace TzGame {

class EquipPropertyDetailUI : public EquipPropertyDetailUI_tpl {
 public:
  void Init(EquipPropertyDetailUIType type);

 private:
  struct Line {
    std::string name;
    float value;
    bool isPercent;
    std::string icon;
  };
  // Leaves out an attribute that is not for show or lies at its base.
  using Adjustment = float (*)(int attrId, float value);
  static std::vector<Line> LinesOf(const ActorAttrImpactMgr& attributes, Adjustment adjust);

  void ShowProperty();
  void ShowWingProperty();
  void ShowTianFuProperty();
  void Fill(const std::vector<Line>& lines);

  Cells<EquipDesItem> m_proList;
};

}  // namespace TzGame
