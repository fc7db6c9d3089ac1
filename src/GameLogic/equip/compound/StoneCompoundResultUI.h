// Three stones merge into a better one, whose attributes then stand beside the old ones.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/equip/Compound.ui.h"

namespace TzGame {

class StoneResultProperty : public StoneResultProperty_tpl {};

class StoneCompoundResultUI : public StoneCompoundResultUI_tpl {
 public:
  void Init(uint32_t oldItemId, uint32_t newItemId);

 private:
  void OnCreate() override;
  void OnAnimationEvent(int eventId);
  void FillAttributes(uint32_t oldItemId, uint32_t newItemId);

  Cells<StoneResultProperty> m_proList;
};

}  // namespace TzGame
