/*
 * Lets the player spend held items on the progress that opens a skill slot. Init remembers the
 * slot and ties Refresh to changes of spirit data and of equipment. Refresh rebuilds the bars and
 * the item cells from current data, and closes the dialog once the progress is full. The selected
 * item id is shared by the cells, the preview and the OK button, with 0 for no selection.
 */
#include "GameLogic/companion/spirit/SpiritSkillUnlockUI.h"

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::SpiritSkillSlotUnlockConfig;

// Returns copies of the unlock rows whose item the player holds at least once, in table order.
std::vector<SpiritSkillSlotUnlockConfig> HeldUnlockItems() {
  std::vector<SpiritSkillSlotUnlockConfig> held;
  for (const SpiritSkillSlotUnlockConfig& item : Table<SpiritSkillSlotUnlockConfig>()) {
    if (ActorHelper::GetItemNum(item.ItemID) > 0) held.push_back(item);
  }
  return held;
}

}  // namespace

void SpiritSkillUnlockItem::Init(uint32_t itemId, uint32_t progress, bool isSelected) {
  m_itemEquip->RefreshDataByItemId(itemId, ActorHelper::GetItemNum(itemId));
  m_textProgress.text(Format("+{0}", progress));
  m_goSelect.show(isSelected);
}

void SpiritSkillUnlockUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // The dialog stays open after the request, so several items can be used in turn; Refresh closes
  // it when the slot is done.
  m_btnOk.click([this] {
    if (m_selectedItemId == 0) return Tip(TextDefine::ID_LABEL_SPIRIT_CHOOSE_USE_ITEM);
    Ask(net::CSSpiritUnlockSkillSlotReq{static_cast<int32_t>(m_selectedItemId), m_skillSlot});
  });
}

void SpiritSkillUnlockUI::Init(int skillSlot) {
  // Must be set before live, since Refresh looks up its slot by it.
  m_skillSlot = skillSlot;
  live([this] { Refresh(); }, ISpiritUI::SpiritDataChange, IActorLogicEvent::OnMainPlayerEquipChange);
}

void SpiritSkillUnlockUI::Refresh() {
  const auto* slot = Table<ResDef::SpiritSkillSlotConfig>().Get(m_skillSlot);
  if (slot == nullptr) return;
  const auto need = static_cast<float>(slot->NeedUnlockProgress);
  const int progress = CurrentRole()->SpiritData().GetUnlockProgress(m_skillSlot);
  // Leaving here when the need is met also keeps a need of 0 from reaching the divisions below.
  if (static_cast<float>(progress) >= need) {
    Tip(TextDefine::ID_LABEL_SPIRIT_SKILL_SLOT_UNLOCK);
    return Close();
  }

  const std::vector<SpiritSkillSlotUnlockConfig> items = HeldUnlockItems();
  const auto* selected = FindIn(items, &SpiritSkillSlotUnlockConfig::ItemID, m_selectedItemId);
  const uint32_t added = selected == nullptr ? 0 : selected->Progress;
  // Forgets an item that has been used up or that adds nothing. This comes before the cells are
  // filled, because they mark the selection by this id.
  if (added == 0) m_selectedItemId = 0;
  m_imgProcess.fill(static_cast<float>(progress) / need);
  // With 30 of 100 done and an item worth 20, the bar stands at 0.3 and the preview at 0.5. From
  // 90 the sum would be 1.1, so it is capped at 1.
  m_imgPreview.fill(std::min(static_cast<float>(progress + added) / need, 1.f));
  m_textSliderNum.text(Format("{0}/{1}", progress, slot->NeedUnlockProgress));

  m_itemEmpty->ShowIf(items.empty());
  m_items.fill(*this, m_gridItems, items, [this](SpiritSkillUnlockItem& cell, const SpiritSkillSlotUnlockConfig& item) {
    cell.Init(item.ItemID, item.Progress, item.ItemID == m_selectedItemId);
    // Copies the id, because the list of items is gone when this function returns. A second tap on
    // the selected item clears the selection.
    cell.click([this, id = item.ItemID] {
      m_selectedItemId = id == m_selectedItemId ? 0 : id;
      Refresh();
    });
  });
}

}  // namespace TzGame
