/*
 * Lists the skins that fit the slot of the chosen piece, or an empty notice when there are none;
 * the slot is turned into a fashion type, which selects the rows.
 */
#include "GameLogic/equip/gear/ForgeSkinPage.h"

#include "GameLogic/role/GoodsInfo.h"

namespace TzGame {

void ForgeSkinPage::Fill(const ForgePiece& piece) {
  const auto slot = static_cast<ResDef::EquipPosDefine>(piece.rank.slot);
  const auto skins = FashionItem::RowsOf(GoodsInfo::GetEquipRangeFashionType(slot));
  m_goEmpty.show(skins.empty());
  m_fashionItemList.fill(*this, m_scrollSkins.content(), skins, [this](FashionItem& cell, const FashionInfo* skin) {
    cell.RefreshData(skin);
    cell.RefreshChooseState(PreviewedSkin());
    cell.click([this, fashionId = skin->FashionID()] { PreviewSkin(fashionId); });
  });
}

}  // namespace TzGame
