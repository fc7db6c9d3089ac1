/*
 * Fills one cell with a talent's look, puts its level where a count would stand, and shows the
 * rare mark for a QiHun alone.
 */
#include "GameLogic/treasure/tianfu/TianFuBagItem.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/treasure/tianfu/TianFuInfo.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void TianFuBagItem::Init(const TianFuInfo& info) {
  m_itemEquip->RefreshData(info.Look(), 0);
  m_itemEquip->SetTextNumString(Tr(TextDefine::ID_LABEL_COMM_LV_EN, info.Level()));
  m_goRare.show(info.IsQiHun());
}

}  // namespace TzGame
