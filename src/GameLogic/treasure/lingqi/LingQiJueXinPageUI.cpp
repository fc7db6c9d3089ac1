/*
 * Shows an artefact's awakening skill, its active skill and the summed attributes of its beads.
 * The skills come from the type's row, so they appear for artefacts the role doesn't own as well.
 * The awakened state and the beads come from LingQiData.
 */
#include "GameLogic/treasure/lingqi/LingQiJueXinPageUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameProto/ResDef/LingQiTypeConfig.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/Table.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {

void LingQiJueXinPageUI::OnCreate() {
  m_btnJueXingTip.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_LINGQI_JUEXING_TIP)); });
}

void LingQiJueXinPageUI::ShowUnit(uint32_t lingQiId) {
  const auto* type = Table<ResDef::LingQiTypeConfig>().Get(lingQiId);
  if (type == nullptr) return;
  const LingQiData& data = CurrentRole()->LingQiData();
  const net::CSLingQiEntry* lingQi = data.GetLingQiInfo(lingQiId);
  // An artefact that isn't active has no entry, and so shows as not awakened.
  const bool isAwake = lingQi && lingQi->IsAwaken != 0;
  m_goIsAwake.show(isAwake);
  m_goNoAwake.show(!isAwake);

  const SkillConfigMgr& skills = SkillConfigMgr::Instance();
  // An id of 0 means that the type has no such skill, and the look-up is skipped. The texts are
  // then blanked, so that those of the artefact shown before don't stay.
  const auto* passive =
      type->FuShenSkillID != 0 ? skills.GetRandomSkillLibraryConfigById(type->FuShenSkillID) : nullptr;
  m_textJueXingName.text(passive ? passive->Name : "");
  m_textJueXingEffect.text(passive ? passive->Desc : "");
  if (passive) m_imgJueXing.sprite(passive->BuffIcon);
  const auto* active = type->ActiveSkillID != 0 ? skills.GetSkillBaseConfig(type->ActiveSkillID) : nullptr;
  m_textLingQiSkillName.text(active ? active->SkillName : "");
  m_textLingQiSkill.text(active ? active->SkillDesc : "");
  if (active) m_imgSkill.sprite(active->SkillIcon);

  const ActorAttrImpactMgr beads = data.GetAllEquipLingZhuAttrList(lingQiId);
  // AttrSteps takes the config's attribute type, so each sum is copied into that form.
  std::vector<ResDef::ResAttrImpactData> sums;
  for (const ActorAttrImpactData& sum : beads.listEffect())
    sums.push_back({static_cast<uint8_t>(sum.m_dataType), static_cast<uint8_t>(sum.m_addType), sum.m_value});
  // The sums are empty when the artefact isn't active or all its holes are empty; the hint then
  // stands in place of the rows.
  m_goNoBead.show(sums.empty());
  m_attributes.fill(*this, m_gridAttr, AttrSteps(sums), &LingZhuAttrRow::Fill, m_itemAttr);
}

}  // namespace TzGame
