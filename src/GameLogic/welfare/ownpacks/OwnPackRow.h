// The row of a pack that the player composes: its slots, and its price once each of them holds something.
#pragma once

#include "GameLogic/common/activity/PackSlotCell.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/welfare/ownpacks/OwnPackFamily.h"
#include "UI/welfare/OwnPacksFrame.ui.h"

namespace TzGame {

class OwnPackRow : public OwnPackRow_tpl {
 public:
  void Fill(const OwnPackFamily& family, const OwnPack& pack);

 private:
  Cells<PackSlotCell> m_slots;
};

}  // namespace TzGame
