// Places a summoned beast in battle, or takes one out of it.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/companion/SummonDialogs.ui.h"

namespace TzGame {

class SummonFightItem : public SummonFightItem_tpl {
 public:
  // `summonId` is 0 for an empty place; a place from `openCount` on is shut.
  void Init(uint32_t summonId, int index, int openCount, bool isSelected);
};

class SummonFightUI : public SummonFightUI_tpl {
 public:
  void Init(uint32_t summonId);

 private:
  void OnCreate() override;
  void RefreshSummon();

  int32_t m_summonId = 0;
  int32_t m_selectIndex = -1;
  int32_t m_selectSummonId = -1;
  Cells<SummonFightItem> m_places;
};

}  // namespace TzGame
