// The window of summoned beasts: the chosen one, the strip of all, and the pages about it and about their stove.
#pragma once

#include "GameLogic/common/growth/GrowthWindow.h"
#include "UI/companion/SummonUI.ui.h"

namespace TzGame {

enum class EnumSummonUITabType;

class SummonUI : public SummonUI_tpl {
 public:
  void Init(EnumSummonUITabType tab) { Pages().SwichPage(tab); }

 private:
  void OnCreate() override;
  std::vector<UnitLook> ListUnits() override;
  void ShowUnit(uint32_t summonId) override;
  void ShowModel();

  uint32_t m_summonId = 0;
  // The one that the page of awakenings shows.
  uint32_t m_awakeType = 0;
};

}  // namespace TzGame
