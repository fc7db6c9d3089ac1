// The page of the dragon-soul pieces that are not worn. A tap shows one, or picks it while a batch is being decomposed.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/growth/Furnace.h"
#include "GameLogic/common/growth/FurnacePicks.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/equip/LongHun.ui.h"

namespace TzGame {

class LongHunBagItem : public LongHunBagItem_tpl {
 public:
  void Init(const LongHunInfo& piece, bool isSelected);
};

class LongHunUIBagPage : public LongHunUIBagPage_tpl {
  static constexpr size_t kMostPicks = 64;

  void OnCreate() override;
  void Fill();
  void FillBatch();
  void SetBatchMode(bool isOn);
  void OnTap(uint32_t gid);
  void Decompose();

  bool m_isBatchDecompose = false;
  FurnacePicks m_picks{kMostPicks};
  RecycledCells<LongHunBagItem> m_bag;
  Cells<FurnaceReturn> m_decomposeItems;
};

}  // namespace TzGame
