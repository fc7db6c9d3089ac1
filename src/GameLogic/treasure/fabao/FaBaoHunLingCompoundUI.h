// Has a spirit swallow others of the bag, until their points raise its quality.
#pragma once

#include "GameLogic/common/growth/FeedingWindow.h"
#include "GameLogic/treasure/fabao/FaBaoHunLing.h"
#include "GameLogic/ui/RecycledCells.h"

namespace TzGame {

class FaBaoHunLingCompoundUI : public FaBaoHunLingCompoundUI_tpl {
 public:
  static void Open(uint32_t gid);

 private:
  void OnCreate() override;
  void Fill();
  // Called after every change of the choice.
  void ShowChoice();

  // With what has been chosen.
  uint32_t Points(const net::CSFaBaoSpiritEntry& spirit) const;
  bool ReachesGold(const net::CSFaBaoSpiritEntry& spirit) const;

  void Tap(uint32_t gid);
  void ChooseQualities(const std::vector<int>& qualities);
  void Swallow();

  uint32_t m_gid = 0;
  std::vector<uint32_t> m_chosen;
  RecycledCells<FaBaoFuHunCondiItem> m_food;
};

}  // namespace TzGame
