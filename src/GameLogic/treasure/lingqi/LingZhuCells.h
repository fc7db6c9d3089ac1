// How a bead looks in the item cells of bags, lists and tips, and the lines for what beads give.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameProto/net/CSLingZhuEntry.h"
#include "UI/treasure/LingQi.ui.h"

namespace TzGame {

// The look of the goods that stand for the bead.
BootyBaseShowData LookOfLingZhu(const net::CSLingZhuEntry& bead);
std::string LevelTextOf(const net::CSLingZhuEntry& bead);
void ShowLingZhu(EquipItem& cell, const net::CSLingZhuEntry& bead);

class LingZhuAttrRow : public LingZhuAttrRow_tpl {
 public:
  void Fill(const AttrStep& step);
};

}  // namespace TzGame
