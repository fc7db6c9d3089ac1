// Compounds stones, pills and the mount's skill books: three slots and their result, above the things to pick from.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/equip/compound/CompoundBench.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/equip/Compound.ui.h"

namespace TzGame {

class CompoundBagEquipItem : public CompoundBagEquipItem_tpl {
 public:
  void Init(const CompoundBench::Entry& entry);
};

class CompoundSlot : public CompoundSlot_tpl {};

class StoneCompoundUI : public StoneCompoundUI_tpl {
  void OnCreate() override;
  void SwitchTab(ComposeType type);
  void OnCompounded();

  void Fill();
  void FillTabs();
  void FillSlots(const CompoundBench::Plan& plan);
  void FillResult(const CompoundBench::Plan& plan);

  ComposeType m_nowComposeType = ComposeType::StoneCompose;
  std::unique_ptr<CompoundBench> m_bench = CompoundBench::For(m_nowComposeType);
  Cells<SheetTab> m_tabs;
  Cells<CompoundSlot> m_slots;
  RecycledCells<CompoundBagEquipItem> m_bag;
};

}  // namespace TzGame
