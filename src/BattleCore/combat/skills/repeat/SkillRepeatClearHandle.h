// Wipes the enemies' fly bullets from the field on an event.
#pragma once

#include "BattleCore/combat/skills/handles/SkillClearHandle.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

class SkillRepeatClearHandle final : public SkillTemplateRepeatHandle<SkillElemClear> {
 public:
  static constexpr const char* kName = "SkillRepeatClearHandle";

  using SkillTemplateRepeatHandle::SkillTemplateRepeatHandle;

  void OnSelfTrigger() override { SkillClearHandle::Clear(m_elemData, Caster()); }
  void OnShootTarget(const SkillTriggleShootData& /*shootData*/) override { OnSelfTrigger(); }
  void OnHitScene(const HitWallTriggerData& /*hit*/) override { OnSelfTrigger(); }
  void OnTranslateFinish() override { OnSelfTrigger(); }
};

}  // namespace BattleCore
