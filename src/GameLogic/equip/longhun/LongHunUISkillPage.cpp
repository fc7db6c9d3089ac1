/*
 * Builds the list of skills and the row of equipped slots, and offers the dialog that raises a
 * skill. LongHunSkillOf turns a skill id into display data at the role's level, and the list, the
 * slots and the dialog all read through it. Row and slot taps only raise UI events, and the data
 * events bring the page back to Fill.
 */
#include "GameLogic/equip/longhun/LongHunUISkillPage.h"

#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/equip/longhun/LongHunConfigMgr.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/LongHunSkillConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

std::optional<UnitSkill> LongHunSkillOf(uint32_t skillId) {
  if (!CurrentRole()) return std::nullopt;
  // A skill that is not learnt has level 0, so it is shown only if the table has a row for level
  // 0.
  const uint32_t level = CurrentRole()->LongHunData().GetSkillLv(skillId);
  const auto* row = Table<ResDef::LongHunSkillConfig>().Get(skillId, level);
  if (row == nullptr) return std::nullopt;
  UnitSkill skill{.name = row->SKillName,
                  .icon = row->SkillIcon,
                  .quality = ResDef::ColorQuality::COLOR_ZI,
                  .level = level,
                  .effect = row->SKillDesc,
                  .cost = Cost::Of(*row),
                  .isLeftToServer = true};
  // At the top level there is no next row, and nextEffect stays empty.
  if (const auto* next = Table<ResDef::LongHunSkillConfig>().Find(skillId, level + 1))
    skill.nextEffect = next->SKillDesc;
  return skill;
}

void OfferLongHunSkill(uint32_t skillId) {
  const std::optional<UnitSkill> skill = LongHunSkillOf(skillId);
  if (!skill) return;
  // readSkill looks the skill up afresh on each call, so the dialog follows a level gained while
  // it is open. The copy taken at opening stands in if the lookup gives nothing.
  UnitSkillUI::OfferLevelUp({.readSkill = [skillId, skill] { return LongHunSkillOf(skillId).value_or(*skill); },
                             .dataChanged = ILongHunUI::OnLongHunSkillDataChange,
                             .levelUp = [skillId] { LongHunNetMgr::ReqUpSkillLv(skillId); }});
}

void LongHunUISkillPageEquipPosItem::UpdateItem(uint32_t skillId, int index) {
  // Id 0 marks an empty slot and shows the add sign. An id without a row shows neither the sign
  // nor an icon.
  const std::optional<UnitSkill> skill = skillId != 0 ? LongHunSkillOf(skillId) : std::nullopt;
  m_goAdd.show(skillId == 0);
  m_goSkill.show(skill.has_value());
  if (skill) m_imgIcon.sprite(skill->icon);
  m_textOrder.number(index + 1);
  click([index, skillId] { ILongHunUI::ShowLongHunSelectSkillUI(index, skillId); });
}

void LongHunUISkillPage::OnCreate() {
  live([this] { Fill(); }, ILongHunUI::OnLongHunSkillDataChange, ILongHunUI::OnLongHunEquipSkillDataChange,
       IActorLogicEvent::OnMainPlayerEquipChange);
}

void LongHunUISkillPage::Fill() {
  constexpr size_t kSkillSlots = 5;
  if (!CurrentRole()) return;
  std::vector<UnitSkillLine> lines;
  for (const uint32_t skillId : LongHunConfigMgr::Instance().GetSkillIDList()) {
    const std::optional<UnitSkill> skill = LongHunSkillOf(skillId);
    if (!skill) continue;
    lines.push_back({.skill = *skill,
                     .levelUp = [skillId] { ILongHunUI::ShowLongHunSkillUpLvUI(skillId); },
                     .levelUpLearns = true});
  }
  m_itemList.fill(*this, m_scrollSkills.content(), lines, &UnitSkillRow::Fill);

  // GetEquipSkillID gives 0 past the end of the server's list, so a shorter list still fills all
  // five slots.
  std::array<uint32_t, kSkillSlots> slots{};
  for (size_t i = 0; i < slots.size(); ++i) slots[i] = CurrentRole()->LongHunData().GetEquipSkillID(i);
  m_equipPosItemList.fill(*this, m_tfEquipPosNode, slots, &LongHunUISkillPageEquipPosItem::UpdateItem);
}

}  // namespace TzGame
