/*
 * Shows a worn piece with its name and, if it has one, its engraved suit. The gid is looked up
 * among worn pieces only, so the window closes at once for a piece in the bag, an unknown gid or a
 * missing role.
 */
#include "GameLogic/equip/longhun/MingKeResultUI.h"

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {

void MingKeResultUI::Init(uint32_t itemGid) {
  const LongHunInfo* piece = CurrentRole() ? CurrentRole()->LongHunData().GetEquipLongHunInfoByGid(itemGid) : nullptr;
  if (piece == nullptr) return Close();
  m_btnClose.click([this] { Close(); });
  m_itemEquip->RefreshDataByLongHunInfo(piece);
  m_textEquipName.text(piece->FullName());
  const auto* suit = piece->GetEquipMingKeSuitConfig();
  m_itemSuit.show(suit != nullptr);
  if (suit != nullptr) m_itemSuit->Init(*suit, LongHunMingKeItem::Lit::Reached);
}

}  // namespace TzGame
