// One engraving suit: how many worn pieces bear it, and what each count of them gives.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/LongHunDialogs.ui.h"

namespace ResDef {
struct LongHunEquipMingKeSuitCfg;
}

namespace TzGame {

class LongHunMingKeItem : public LongHunMingKeItem_tpl {
 public:
  // Which of its steps are green.
  enum class Lit { None, All, Reached };

  void Init(const ResDef::LongHunEquipMingKeSuitCfg& suit, Lit lit);

 private:
  Cells<EquipProperty> m_proList;
};

}  // namespace TzGame
