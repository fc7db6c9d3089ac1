/*
 * Compares a pet before and after its rise in grade and shows only what differs. Both attribute
 * lists are worked out from the grade rows at the level each pet has, then paired into steps. Init
 * needs two separate states of the pet: were both the same, no step and no talent would remain.
 */
#include "GameLogic/pet/pets/PetCompoundResultUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/pet/pets/PetItem.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

using namespace ResDef;

std::vector<ResAttrImpactData> AttributesAtLevel(const PetQualityConfig& grade, uint32_t level) {
  std::vector<ResAttrImpactData> attributes;
  for (const ResAttrLvImpactData& row : grade.Attr) {
    // At level 4 a row with 50 and 3 per level gives 62.
    attributes.push_back({row.DataType, row.AddType, row.Value + row.LvAddValue * static_cast<float>(level)});
  }
  return attributes;
}

std::vector<std::string> NewTalents(const PetQualityConfig& before, const PetQualityConfig& after) {
  std::vector<std::string> lines;
  for (size_t i = 0; i < std::size(after.TalentSkill); ++i) {
    // Talents are compared slot by slot, so only a slot that was empty and is now filled counts; a
    // talent that replaces another is not announced.
    if (before.TalentSkill[i] != 0 || after.TalentSkill[i] == 0) continue;
    const auto* talent = Table<PetTalentConfig>().Get(after.TalentSkill[i]);
    if (talent != nullptr) lines.push_back(talent->Desc);
  }
  return lines;
}

}  // namespace

void PetCompoundResultUI::OnCreate() {
  HideModelsBeneath(*this);
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundPopPetCompoundUI);
  PlaySound(*this, SysEffectSoundID::SysSoundPetCompoundUILoop);
  m_btnOk.click([this] { Close(); });
}

void PetCompoundResultUI::Init(const PetInfo* after, net::PET_QUALITY_UP_RET, const PetInfo* before) {
  m_itemMain->Init(after);
  m_itemStand.m_itemModel->ShowModel(after->ModelID());
  const PetQualityConfig* now = before->GetPetQualityConfig();
  const PetQualityConfig* next = after->GetPetQualityConfig();
  // The pet and its model are already in place here, so a missing grade row costs only the
  // comparison.
  if (now == nullptr || next == nullptr) return;
  const std::vector<ResAttrImpactData> reached = AttributesAtLevel(*next, after->PetLevel());
  std::vector<AttrStep> steps =
      AttrSteps(WithNewAttributes(AttributesAtLevel(*now, before->PetLevel()), reached), reached);
  // Leaves out attributes that the new grade does not change.
  std::erase_if(steps, [](const AttrStep& step) { return step.next.empty() || step.next == step.now; });
  m_itemAttrs->Fill(steps);

  const std::vector<std::string> talents = NewTalents(*now, *next);
  m_goNewSkill.show(!talents.empty());
  m_textNewSkill.text(Join(talents, "\n"));
}

}  // namespace TzGame
