// Chooses a bead for an empty hole.
#pragma once

#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/treasure/LingZhu.ui.h"

namespace TzGame {

class LingQiLingZhuChooseItem : public LingQiLingZhuChooseItem_tpl {
 public:
  void Fill(const net::CSLingZhuEntry& bead);
};

class LingQiLingZhuChooseUI : public LingQiLingZhuChooseUI_tpl {
 public:
  // A click on an open hole without a bead leads here from LingQiNodeItem::Fill; a hole that holds
  // one opens LingZhuAttrTipsUI instead.
  static void Open(const LingQiHole& hole);

 private:
  void OnCreate() override;
  void Fill();

  LingQiHole m_hole;
  RecycledCells<LingQiLingZhuChooseItem> m_beads;
};

}  // namespace TzGame
