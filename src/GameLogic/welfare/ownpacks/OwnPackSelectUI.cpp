/*
 * Collects the player's prizes for one pack and sends them only when he confirms. Open leads to
 * Fill, which remembers the family and pack and loads the open slots into the picker. Each pick is
 * noted in m_picked, and Confirm passes these one by one to ChoosePrize.
 */
#include "GameLogic/welfare/ownpacks/OwnPackSelectUI.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {

void OwnPackSelectUI::Open(const OwnPackFamily& family, uint32_t packId, uint32_t slotId) {
  ShowWith(&OwnPackSelectUI::Fill, family, packId, slotId);
}

void OwnPackSelectUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnSure.click([this] { Confirm(); });
  m_itemPicker->onPick = [this](uint32_t slotId, uint32_t prizeId) { m_picked.Set(slotId, prizeId); };
}

void OwnPackSelectUI::Fill(const OwnPackFamily& family, uint32_t packId, uint32_t slotId) {
  m_family = &family;
  m_packId = packId;
  // Picks left from an earlier pack must not be sent for this one.
  m_picked = {};
  const OwnPack* pack = family.Data().Find(packId);
  if (pack == nullptr) return;
  const std::vector<PickSlot> slots = OpenSlots(pack->slots);
  const auto first = std::ranges::find(slots, slotId, &PickSlot::id);
  m_itemPicker->Fill(slots);
  m_itemPicker->ShowSlot(static_cast<size_t>(first - slots.begin()));
  GreyUnlessOpen(*this, m_btnSure, family.activity);
}

void OwnPackSelectUI::Confirm() {
  // If the activity has ended in the meantime, the window closes and the picks are dropped.
  if (!CheckActivityOpen(m_family->activity)) return Close();
  const std::vector<PickSlot>& slots = m_itemPicker->Slots();
  // A chosenId of 0 marks an empty slot. With 7, 0, 0 the picker turns to index 1, the window
  // stays open and nothing is sent.
  const auto empty = std::ranges::find(slots, 0u, &PickSlot::chosenId);
  if (empty != slots.end()) {
    m_itemPicker->ShowSlot(static_cast<size_t>(empty - slots.begin()));
    return Tip(TextDefine::ID_LABEL_PERSONAIL_GIFT_NOT_ALL);
  }
  for (const auto& [slotId, prizeId] : m_picked) ChoosePrize(*m_family, m_packId, slotId, prizeId);
  Close();
}

}  // namespace TzGame
