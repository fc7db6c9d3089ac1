// The role page of the home screen: the role with what he wears, the ways into the growth systems, and the bag.
#pragma once

#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/equip/gear/EquipPageEquipItem.h"
#include "GameLogic/mainui/home/HomeChildPage.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/equip/EquipPage.ui.h"

namespace TzGame {

// A place in the bag, which may be empty.
class EquipBagSlot : public EquipBagSlot_tpl {};

class EquipPage : public EquipPage_tpl {
  void OnCreate() override;
  void OnVisible() override;
  void OnUpdate() override;

  void FillSlots();
  void FillFigures();
  void FillModel();
  void FillPets();
  void FillTitle();
  void FillBag();

  EquipPageTapType m_curTapType = EquipPageTapType::All;
  Cells<EquipPageEquipItem> m_equippedEquipItems;
  Cells<SheetTab> m_tapItems;
  RecycledCells<EquipBagSlot> m_bag;
};

}  // namespace TzGame
