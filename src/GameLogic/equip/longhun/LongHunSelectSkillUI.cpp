#include "GameLogic/equip/longhun/LongHunSelectSkillUI.h"

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/LongHunUISkillPage.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {

void LongHunSelectSkillUI::InitUI(int index, uint32_t selectSkillId) {
  m_selectID = selectSkillId;
  m_btnClose.click([this] { Close(); });
  m_btnSelect.click([this, index] {
    LongHunNetMgr::ReqEquipSkill(m_selectID, index);
    Close();
  });
  Fill();
}

void LongHunSelectSkillUI::Fill() {
  if (!CurrentRole()) return;
  const std::vector<uint32_t> learnt = CurrentRole()->LongHunData().GetActiveSkillIDList();
  m_itemEmpty->ShowIf(learnt.empty());
  m_itemList.fill(*this, m_scrollView.content(), learnt, [this](UnitSkillRow& row, uint32_t skillId) {
    const std::optional<UnitSkill> skill = LongHunSkillOf(skillId);
    row.Show(skill.has_value());
    if (skill) row.Fill({*skill});
    ObjectHandle(row.rootObject()).sprite(skillId == m_selectID ? "card_on" : "card");
    row.click([this, skillId] {
      m_selectID = skillId;
      Fill();
    });
  });
}

}  // namespace TzGame
