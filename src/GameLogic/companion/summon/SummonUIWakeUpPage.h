// The page of a summoned beast's forms. The one in the middle is chosen; it can be awakened, raised and worn.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/ui/UICenterOnChild.h"
#include "GameLogic/ui/UIScrollScale.h"
#include "UI/companion/SummonUI.ui.h"

namespace ResDef {
struct SummonAwakeConfig;
}

namespace TzGame {

class SummonAwakeAttr : public SummonAwakeAttr_tpl {
 public:
  void Fill(const AttrStep& step);
};

class WakeUpItem : public WakeUpItem_tpl {
 public:
  // As it will be once awakened, until it is.
  void Init(uint32_t summonId, uint32_t awakeType, uint32_t awakeLevel);
  void RefreshSelectFrame(bool isSelected) { m_goSelect.show(isSelected); }

 private:
  Cells<SummonAwakeAttr> m_rows;
};

class SummonUIWakeUpPage : public SummonUIWakeUpPage_tpl {
 public:
  Delegate<void(uint32_t awakeType)> onChoose;

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void ShowUnit(uint32_t summonId) override;
  void CenterOnChild(int index);
  void RefreshState();

  uint32_t m_summonId = 0;
  // Stays from beast to beast.
  uint32_t m_awakeType = 0;
  std::vector<const ResDef::SummonAwakeConfig*> m_forms;
  Cells<WakeUpItem> m_awakeUpItems;
  UICenterOnChild m_centerOnChild;
  UIScrollScale m_scrollScale;
};

}  // namespace TzGame
