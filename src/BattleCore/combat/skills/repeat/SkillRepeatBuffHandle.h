// Adds a buff to the targets of a shot, or to the caster's own side.
#pragma once

#include "BattleCore/combat/skills/handles/SkillBuffHandle.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

class SkillRepeatBuffHandle final : public SkillTemplateRepeatHandle<SkillElemBuff> {
 public:
  static constexpr const char* kName = "SkillRepeatBuffHandle";

  using SkillTemplateRepeatHandle::SkillTemplateRepeatHandle;

  void OnShootTarget(const SkillTriggleShootData& shootData) override;
  // Every other event buffs the caster, whatever the element's object type says.
  void OnSelfTrigger() override { Grant().AddTo(&Caster()); }
  void OnHitScene(const HitWallTriggerData& /*hit*/) override { OnSelfTrigger(); }
  void OnTranslateFinish() override { OnSelfTrigger(); }

 private:
  SkillBuffGrant Grant() const;
};

}  // namespace BattleCore
