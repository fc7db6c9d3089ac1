/*
 * Draws an award and keeps a copy of it in the callback for a later tap.
 */
#include "GameLogic/common/rewards/AwardCell.h"

#include "GameLogic/common/items/EquipItem.h"

namespace TzGame {

void AwardCell::SetAward(const net::CSBootyAwardItem& award) {
  InitItem(award);
  SetCallBack([award](RewardItemEx&) { EquipItem::ClickItemFunc(nullptr, &award); });
}

}  // namespace TzGame
