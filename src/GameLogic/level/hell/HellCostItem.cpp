#include "GameLogic/level/hell/HellCostItem.h"

#include "GameLogic/common/items/EquipItem.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void HellCostItem::Init(const std::string& costImg, int costNum, int itemId) {
  m_imgHellCost.sprite(costImg);
  m_textHellCostNum.text(Format("x{0}", costNum));
  m_btnCostIcon.click([itemId] {
    if (itemId != 0) EquipItem::SimpleClickFunc(itemId, {}, /*level=*/0, /*count=*/1);
  });
}

}  // namespace TzGame
