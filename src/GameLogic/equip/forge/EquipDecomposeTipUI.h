// Decomposes a single piece, after showing what it returns.
#pragma once

#include "GameLogic/equip/forge/DecomposeReturns.h"
#include "UI/equip/ForgeDialogs.ui.h"

namespace TzGame {

class EquipDecomposeItem : public EquipDecomposeItem_tpl {
 public:
  void Init(const FurnaceYield& yield);
};

class EquipDecomposeTipUI : public EquipDecomposeTipUI_tpl {
 public:
  void Init(const DecomposeOffer& offer);

 private:
  void OnCreate() override;

  Cells<EquipDecomposeItem> m_decomposeItems;
};

}  // namespace TzGame
