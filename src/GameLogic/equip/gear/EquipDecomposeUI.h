// The furnace: picked pieces or pets are decomposed together, other goods through the window that asks how many.
#pragma once

#include <set>

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/growth/FurnacePicks.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/equip/forge/DecomposeReturns.h"
#include "GameLogic/equip/gear/DecomposeTabType.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/equip/Decompose.ui.h"

namespace TzGame {

class EquipDecomposeUI : public EquipDecomposeUI_tpl {
 public:
  void Init(DecomposeTabType tab);

 private:
  static constexpr size_t kMostPicks = 64;

  void OnCreate() override;
  void SwitchTab(DecomposeTabType tab);
  // The list of the current tab, from the bag as it is now.
  void Reload();
  void FillTabs();
  void FillCell(DecomposeBagEquipItem& cell, uint32_t gid);
  void ShowPicks();

  void Pick(uint32_t gid);
  void ShowTipsOf(uint32_t gid) const;
  void ChooseFilters();
  void ApplyFilters();
  FurnacePicks& Picks() { return m_tab == DecomposeTabType::Pet ? m_pickedPets : m_pickedPieces; }

  void Decompose();
  void OnDecomposed();
  void StartAnew();

  DecomposeTabType m_tab = DecomposeTabType::Equip;
  std::vector<uint32_t> m_listedGids;
  // Copies, so that the list can show what has left the bag until it has burnt.
  std::map<uint32_t, GoodsInfo> m_listedItems;
  FurnacePicks m_pickedPieces{kMostPicks};
  // Unpicked by hand: the filters leave them alone until one is chosen anew.
  std::set<uint32_t> m_sparedGids;
  FurnacePicks m_pickedPets{kMostPicks};
  uint32_t m_chosenGoodsGid = 0;
  // True from a request until its answer.
  bool m_playEffect = false;
  Cells<SheetTab> m_tabs;
  RecycledCells<DecomposeBagEquipItem> m_bag;
};

}  // namespace TzGame
