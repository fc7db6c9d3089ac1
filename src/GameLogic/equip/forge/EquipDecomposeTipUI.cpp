/*
 * Shows the yields of one offer and passes a click on to the offer's own confirmation and send.
 * The rows are drawn once, in Init, from the sums the offer holds.
 */
#include "GameLogic/equip/forge/EquipDecomposeTipUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {

void EquipDecomposeItem::Init(const FurnaceYield& yield) {
  m_imgIcon.sprite(yield.icon);
  m_textNum.text(ShortCount(yield.count));
  m_textReturn.text(yield.remark);
}

void EquipDecomposeTipUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // The click itself leaves the window open; it closes on the success event or the close button.
  AddUIEvent(IEquipUI::OnEquipDecomposeSuccess, [this] { Close(); });
}

void EquipDecomposeTipUI::Init(const DecomposeOffer& offer) {
  m_decomposeItems.fill(*this, m_vlayContent, offer.returns.Yields(TextDefine::ID_LABEL_EQUIP_REFORGE_RETURN2),
                        &EquipDecomposeItem::Init);
  // The click comes after Init has returned, so it keeps a copy of the offer, with the lock state
  // of that moment.
  m_btnDecompose.click([this, offer] {
    if (offer.isLocked) return Tip(TextDefine::ID_LABEL_EQUIP_CAN_NOT_DEC_LOCK_ITEM);
    offer.returns.ConfirmAndSend(*this, offer.skipTag, offer.send);
  });
}

}  // namespace TzGame
