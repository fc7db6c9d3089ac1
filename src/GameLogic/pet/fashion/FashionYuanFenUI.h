// The bonds between costumes: what each gives now and next, and the costumes that it asks for.
#pragma once

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/ResDef/FashionYuanfenConfig.h"
#include "UI/pet/Wardrobe.ui.h"

namespace TzGame {

class FashionYuanFenUIItemEquipItem : public FashionYuanFenUIItemEquipItem_tpl {
 public:
  void UpdateIcon(const ResDef::FashionYuanfenDemandInfo& demand);
};

class FashionYuanFenUIItem : public FashionYuanFenUIItem_tpl {
 public:
  void InitItem(uint32_t yuanFenId);

 private:
  Cells<FashionYuanFenUIItemEquipItem> m_itemList;
};

class FashionYuanFenUI : public FashionYuanFenUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

 private:
  void OnCreate() override;
  void Fill();

  RecycledCells<FashionYuanFenUIItem> m_rows;
};

}  // namespace TzGame
