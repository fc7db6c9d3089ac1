/*
 * Binds one handler to a button on the cell's root, which reads the stored action at each tap, so
 * replacing the action needs no new binding.
 */
#include "GameLogic/common/rewards/RewardItemEx.h"

#include "GameLogic/common/items/EquipItem.h"

namespace TzGame {

void RewardItemEx::SetDefalutCB(uint32_t itemId) {
  SetCallBack([itemId](RewardItemEx&) { EquipItem::SimpleClickFunc(itemId, {}, /*level=*/0, /*count=*/1); });
}

void RewardItemEx::BindMemberProperty() {
  m_goSelect.Bind(*m_root, "goSelect");
  Button& button = m_root->GetOrAdd<Button>();
  button.SetTransition(ButtonTransition::None);
  button.onClick += {this, [this] { m_clickAction(*this); }};
}

}  // namespace TzGame
