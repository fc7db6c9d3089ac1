/*
 * Shows a cell for each configured skill slot and sends a tap to the dialog that suits the slot's
 * state. SpiritData decides whether a slot is locked, empty or equipped, and both the look of the
 * cell and the effect of the tap follow from that answer. An equipped slot leads, by way of the
 * ISpiritUI event, to OfferSpiritSkillLevelUp, whose dialog reads the slot anew through SkillIn.
 */
#include "GameLogic/companion/spirit/SpiritSkillPageUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/companion/spirit/SpiritSkill.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/SpiritSkillSlotConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using enum net::SpiritSlotStateGroup;

const SpiritData& SkillOwner() { return CurrentRole()->SpiritData(); }

// Empty once the skill has left its slot, as the dialog closes.
net::CSSpiritSkillEntry SkillIn(int skillSlot) {
  // Returns a copy, so the result stays valid when the spirit data is updated.
  const net::CSSpiritSkillSlotEntry* slot = SkillOwner().GetSpiritSkillSlotEntry(skillSlot);
  return slot ? slot->Skill : net::CSSpiritSkillEntry{};
}

void OpenSlot(const ResDef::SpiritSkillSlotConfig& slot) {
  // The state is asked for at the tap, not remembered from the last fill, so a slot unlocked in
  // between opens the right dialog.
  switch (SkillOwner().GetSlotState(slot)) {
    case SPIRIT_SLOT_STATE_EQUIP: return ISpiritUI::ShowSpiritSkillUpLvUI(slot.SkillSlot);
    case SPIRIT_SLOT_STATE_UNEQUIP: return ISpiritUI::ShowSpiritSkillChooseUI(slot.SkillSlot);
    case SPIRIT_SLOT_STATE_LOCK: return ISpiritUI::ShowSpiritSkillUnlockUI(slot.SkillSlot);
  }
}

}  // namespace

void SpiritSkillItem::Init(const ResDef::SpiritSkillSlotConfig& slot) {
  const net::SpiritSlotStateGroup state = SkillOwner().GetSlotState(slot);
  m_goLocked.show(state == SPIRIT_SLOT_STATE_LOCK);
  m_textProgress.text(Format("{0}/{1}", SkillOwner().GetUnlockProgress(slot.SkillSlot), slot.NeedUnlockProgress));
  m_goEmpty.show(state == SPIRIT_SLOT_STATE_UNEQUIP);
  m_goSkill.show(state == SPIRIT_SLOT_STATE_EQUIP);
  m_goRed.show(SkillOwner().CheckSlotRed(slot));
  // Set before the early return, so that a locked or empty slot gets the plain frame and a reused
  // cell doesn't keep the quality of an earlier skill.
  m_imgQuality.sprite(UICommonCfg::GetSkillQualityImgName(ResDef::ColorQuality::COLOR_BAI));
  if (state != SPIRIT_SLOT_STATE_EQUIP) return;

  const UnitSkill skill = SpiritSkillOf(SkillIn(slot.SkillSlot));
  m_imgQuality.sprite(UICommonCfg::GetSkillQualityImgName(skill.quality));
  m_imgIcon.sprite(skill.icon);
  m_textName.text(skill.name);
  m_textLv.text(Tr(TextDefine::ID_LABEL_COMM_LV_EN, skill.level));
  m_textDes.text(skill.effect);
}

void SpiritSkillPageUI::Fill() {
  m_skillItems.fill(*this, m_scrollViewSkillItem.content(), Table<ResDef::SpiritSkillSlotConfig>().All(),
                    [](SpiritSkillItem& item, const ResDef::SpiritSkillSlotConfig& slot) {
                      item.Init(slot);
                      // The handler keeps a reference to the table row, not a copy, so the rows
                      // must outlive the cells.
                      item.click([&slot] { OpenSlot(slot); });
                    });
}

void OfferSpiritSkillLevelUp(int skillSlot) {
  const auto skillId = static_cast<int32_t>(SkillIn(skillSlot).SkillID);
  // An id of 0 means that the slot holds no skill, and no dialog is opened.
  if (skillId == 0) return;
  // The skill is read from the slot at each call, so a raised level shows up after
  // SpiritDataChange. The level-up request keeps the id found on opening, while taking off names
  // the slot.
  UnitSkillUI::OfferLevelUp({.readSkill = [skillSlot] { return SpiritSkillOf(SkillIn(skillSlot)); },
                             .dataChanged = ISpiritUI::SpiritDataChange,
                             .levelUp = [skillId] { Ask(net::CSSpiritSkillUpLvReq{skillId}); },
                             .takeOff = [skillSlot] { Ask(net::CSSpiritUnEquipSkillReq{skillSlot}); }});
}

}  // namespace TzGame
