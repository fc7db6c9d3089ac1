/*
 * Shows the tabs, the bag, the slots and the result of whichever bench m_bench holds. Taps change
 * the bench and call Fill, which reads everything back from it, so the window keeps no picks of
 * its own. A change of the bag also leads to Fill, and a finished compounding clears the picks
 * first. SwitchTab replaces the bench, and the picks of the former tab go with it.
 */
#include "GameLogic/equip/compound/StoneCompoundUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

// A tab without a function is open from the start; the others ask FuncOpenMgr when tapped.
struct ComposeTab {
  ComposeType type;
  TextId name;
  std::optional<ResDef::FuncType> function;
};

constexpr ComposeTab kComposeTabs[] = {
    {ComposeType::StoneCompose, TextDefine::ID_LABEL_EQUIP_STONE_COMPOSE, std::nullopt},
    {ComposeType::DanYaoCompose, TextDefine::ID_LABEL_EQUIP_DANYAO_COMPOSE, ResDef::FuncType::FUNC_TYPE_DANYAO_COOKING},
    {ComposeType::HorseSkillCompose, TextDefine::ID_LABEL_EQUIP_HORSESKILL_COMPOSE,
     ResDef::FuncType::FUNC_TYPE_EQUIP_HORSESKILL_COMPOSE}};

}  // namespace

void CompoundBagEquipItem::Init(const CompoundBench::Entry& entry) {
  m_itemEquip->RefreshDataByItemId(entry.itemId, entry.countLeft);
  // A count of 0 shows no number. That is so for pills and for stacks whose things are all picked.
  m_itemEquip->SetTextNumString(entry.countLeft != 0 ? Format("x{0}", entry.countLeft) : "");
  m_goSelect.show(entry.isPicked);
  m_itemEquip.grey(entry.isBarred);
  m_goBarred.show(entry.isBarred);
  m_goCanCombound.show(entry.hasEnough);
}

void StoneCompoundUI::OnCreate() {
  HideModelsBeneath(*this);
  // Reaches the bench through the member at the time of the tap, as each change of tab puts
  // another one there.
  m_btnCompound.click([this] { m_bench->Compound(); });
  AddUIEvent(IEquipUI::OnItemComboundSuccess, [this] { OnCompounded(); });
  AddUIEvent(IHorseLogic::OnSkillCompoundResult, [this] { OnCompounded(); });
  live([this] { Fill(); }, IActorLogicEvent::OnMainPlayerEquipChange);
}

void StoneCompoundUI::SwitchTab(ComposeType type) {
  // The exchange stores the new type and returns the old one, so tapping the current tab keeps its
  // picks and its place in the list.
  if (std::exchange(m_nowComposeType, type) == type) return;
  m_bench = CompoundBench::For(type);
  Fill();
  m_bag.toStart();
}

void StoneCompoundUI::OnCompounded() {
  PlaySound(*this, SysEffectSoundID::SysSoundStoneCombound);
  // Cleared before the fill, since a large stack would still cover the old picks and
  // DropWhatIsGone would leave them in the slots. The pill bench has nothing to clear, so its pill
  // stays chosen.
  m_bench->ClearPicks();
  Fill();
}

void StoneCompoundUI::Fill() {
  // Has to come before Entries, which subtracts the picks from the stacks.
  m_bench->DropWhatIsGone();
  const std::vector<CompoundBench::Entry> entries = m_bench->Entries();
  m_goEmpty.show(entries.empty());
  m_itemPlaces->ShowBehind(entries.size());
  m_bag.fill(*this, m_scrollEquip, entries, [this](CompoundBagEquipItem& cell, const CompoundBench::Entry& entry) {
    cell.Init(entry);
    // Copies the entry, because the list it comes from ends with this call.
    cell.click([this, entry] {
      m_bench->Pick(entry);
      Fill();
    });
  });
  const CompoundBench::Plan plan = m_bench->CurrentPlan();
  FillTabs();
  FillSlots(plan);
  FillResult(plan);
}

void StoneCompoundUI::FillTabs() {
  m_tabs.fill(*this, m_hlayTab, kComposeTabs, [this](SheetTab& cell, const ComposeTab& tab) {
    cell.UpdateTabName(Tr(tab.name), CaptionWidth::AsAuthored);
    cell.SetState(tab.type == m_nowComposeType);
    cell.SetRedNote(CurrentRole()->EquipData().CheckCanCompoundByType(tab.type));
    // The reference may be kept: it is to an element of kComposeTabs, which lives as long as the
    // program.
    cell.click([this, &tab] {
      if (!tab.function || FuncOpenMgr::Instance().CheckFuncOpen(*tab.function, ShowTip::Yes)) SwitchTab(tab.type);
    });
  });
}

void StoneCompoundUI::FillSlots(const CompoundBench::Plan& plan) {
  std::vector<CompoundBench::Input> inputs = plan.inputs;
  // Brings the list to three slots. The added inputs have item id 0 and show only the plus sign,
  // or the lock if the plan is fixed.
  inputs.resize(CompoundBench::kSlotCount);
  m_slots.fill(*this, m_hlaySlots, inputs, [&](CompoundSlot& slot, const CompoundBench::Input& input, int index) {
    slot.m_imgJiaHao.sprite(plan.isFixed ? "cp_suo" : "hc_bk_add_sign");
    slot.m_itemInput.show(input.itemId != 0);
    if (input.itemId == 0) return;
    slot.m_itemInput->RefreshDataByItemId(input.itemId, 0);
    slot.m_itemInput->SetTextNumString(input.countText);
    // The index is also the place of the pick in the bench, as the plan lists its inputs in that
    // order. For pills TakeBack does nothing.
    slot.m_itemInput.click([this, index] {
      m_bench->TakeBack(static_cast<size_t>(index));
      Fill();
    });
  });
}

void StoneCompoundUI::FillResult(const CompoundBench::Plan& plan) {
  // A result of 0 and one without item config are treated alike: the cell and the words are
  // hidden, but the button still follows isReady.
  const ItemConfigData* result =
      plan.resultId != 0 ? ItemConfigDataMgr::Instance().GetItemConfig(plan.resultId) : nullptr;
  m_btnCompound.show(plan.isReady);
  m_textCompoundTip.show(!plan.isReady);
  m_itemResult.show(result != nullptr);
  m_goWords.show(result != nullptr);
  if (result == nullptr) return;
  m_itemResult->RefreshDataByItemId(plan.resultId, 0);
  m_itemResult.click([itemId = plan.resultId] { EquipItem::SimpleClickFunc(itemId, {}, /*level=*/0, /*count=*/1); });
  m_textCompoundName.text(result->ItemName());
  m_textCompoundDes.text(plan.description.empty() ? result->Desc() : plan.description);
}

}  // namespace TzGame
