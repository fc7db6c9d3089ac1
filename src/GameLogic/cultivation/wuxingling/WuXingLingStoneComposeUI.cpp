/*
 * Lets the player choose how many whole items to join from chips, and sends the request. InitGoods
 * must come first: it finds the recipe and sets the chip id and price that ShowCounts and Compose
 * rely on. Each change of the bag runs it again with the same chip, so that the counter's limit
 * follows what is left.
 */
#include "GameLogic/cultivation/wuxingling/WuXingLingStoneComposeUI.h"

#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/ItemComposeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {

void WuXingLingStoneComposeUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnUse.click([this] { Compose(); });
  AddUIEvent(IActorLogicEvent::OnMainPlayerEquipChange, [this] {
    IEquipUI::CloseEquipProTipUI();  // the chip's tips beneath would go on showing the old count
    InitGoods(m_chipID);
  });
}

void WuXingLingStoneComposeUI::InitGoods(uint32_t chipId) {
  const auto* recipe = Table<ResDef::ItemComposeConfig>().Get(chipId);
  if (recipe == nullptr) return Close();
  // Both fields are set before the counter gets its callback, since ShowCounts reads them.
  m_chipID = chipId;
  m_chipsForOne = recipe->SrcItemCount;
  m_itemChip->RefreshDataByItemId(chipId, 0);
  m_itemFull->RefreshDataByItemId(recipe->DstItemID, 0);
  m_itemChip->SetTextNumState(true);
  m_itemFull->SetTextNumState(true);
  m_btnUse.grey(ActorHelper::GetItemNum(chipId) < m_chipsForOne);
  // Whole items only, rounded down: 17 chips at 5 each allow 3. The test for 0 avoids a division
  // by zero.
  m_itemCount->Init({.most = m_chipsForOne == 0 ? 0 : ActorHelper::GetItemNum(chipId) / m_chipsForOne,
                     .tipAtMost = TextDefine::ID_LABEL_WUXINGLING_COMPOSE_MAX_COMPOSE_TIP,
                     .tipAtLeast = TextDefine::ID_LABEL_WUXINGLING_COMPOSE_MIN_COMPOSE_TIP,
                     .onChange = [this] { ShowCounts(); }});
}

void WuXingLingStoneComposeUI::ShowCounts() {
  const uint32_t count = m_itemCount->Count();
  // Chips to be spent against chips owned: 2 items at 5 chips each, out of 17, read "10/17".
  m_itemChip->SetTextNumString(Format("{0}/{1}", count * m_chipsForOne, ActorHelper::GetItemNum(m_chipID)));
  m_itemFull->SetTextNumString(std::to_string(count));
}

void WuXingLingStoneComposeUI::Compose() {
  if (ActorHelper::GetItemNum(m_chipID) < m_chipsForOne)
    return Tip(TextDefine::ID_LABEL_WUXINGLING_COMPOSE_MAX_COMPOSE_TIP);
  // The count sent is of whole items, not of chips.
  EquipNetMgr::Instance().ItemComboundReq(m_chipID, static_cast<int>(m_itemCount->Count()));
}

}  // namespace TzGame
