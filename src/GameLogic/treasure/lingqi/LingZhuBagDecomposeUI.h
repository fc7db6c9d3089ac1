// The furnace for beads: picked one by one, or by their quality.
#pragma once

#include "GameLogic/common/growth/FurnacePicks.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/CSLingZhuEntry.h"
#include "UI/treasure/LingZhu.ui.h"

namespace TzGame {

class LingZhuBagDecomposeUI : public LingZhuBagDecomposeUI_tpl {
 private:
  static constexpr size_t kMostPicks = 50;

  void OnCreate() override;
  // Begins with the bag as it is now, unless the beads on show are about to burn.
  void Reload();
  void FillBag();
  void ShowPicks();
  void PickByQuality();
  void Decompose();
  void OnDecomposed();

  // Copies, which the list shows until they have burnt.
  std::vector<net::CSLingZhuEntry> m_beads;
  FurnacePicks m_picks{kMostPicks};
  bool m_isAwaitingAnswer = false;
  RecycledCells<DecomposeBagEquipItem> m_bag;
};

}  // namespace TzGame
