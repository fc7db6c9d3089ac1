// Chooses what to wear in an empty position.
#pragma once

#include "GameLogic/treasure/tianfu/TianFuBagItem.h"
#include "GameLogic/ui/RecycledCells.h"

namespace TzGame {

class TianFuSelectEquipUI : public TianFuSelectEquipUI_tpl {
 public:
  void Init(uint32_t pos);

 private:
  void OnCreate() override;
  void Fill();

  uint32_t m_curPos = 0;
  RecycledCells<TianFuBagItem> m_items;
};

}  // namespace TzGame
