/*
 * Shows what a hell difficulty costs, in two cells: the item first, the money second. HellCosts
 * makes the cells, and HellCostItem fills one and ties the tap on its icon.
 */
#include "GameLogic/level/hell/HellCostItem.h"

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/HellDifficultTypeConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void HellCostItem::Init(const std::string& costImg, int costNum, int itemId) {
  m_imgHellCost.sprite(costImg);
  m_textHellCostNum.text(Format("x{0}", costNum));
  m_btnCostIcon.click([itemId] {
    // The money's cell passes 0, so a tap on it does nothing.
    if (itemId != 0) EquipItem::SimpleClickFunc(itemId, {}, /*level=*/0, /*count=*/1);
  });
}

void HellCosts::fill(UIWindowBase& owner, SceneObject* parent, const ResDef::HellDifficultTypeConfig& step) {
  m_cells.resize(owner, parent, 2);
  // If no cells could be made, the indexing below would reach into an empty list.
  if (m_cells.empty()) return;
  const std::string itemIcon = UICommonCfg::ItemCfgIconNameBySex(Table<ResDef::GoodsConfig>().Get(step.CostItemID));
  m_cells[0].Init(itemIcon, step.CostItemCnt, step.CostItemID);
  m_cells[1].Init(UICommonCfg::GetCurrencyIconName(step.CostMoneyType), step.CostMoneyCnt, /*itemId=*/0);
}

}  // namespace TzGame
