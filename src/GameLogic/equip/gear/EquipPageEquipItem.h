// One of the six places in which a piece is worn.
#pragma once

#include "GameLogic/common/items/EquipItem.h"
#include "UI/equip/EquipPage.ui.h"

namespace TzGame {

class EquipPageEquipItem : public EquipPageEquipItem_tpl {
 public:
  // The current role's, with a sign while the piece can be levelled.
  void Init(const GoodsInfo& piece, ResDef::EquipPosDefine position);
  void InitShow(const GoodsInfo& piece, ResDef::EquipPosDefine position, const Wearer& wearer);
};

}  // namespace TzGame
