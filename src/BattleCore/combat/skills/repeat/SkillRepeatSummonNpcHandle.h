// Summons monsters at each target of a shot, or around the caster.
#pragma once

#include "BattleCore/combat/display/SkillActorElements.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

class SkillRepeatSummonNpcHandle final : public SkillTemplateRepeatHandle<SkillElemSummonNpc> {
 public:
  static constexpr const char* kName = "SkillRepeatSummonNpcHandle";

  using SkillTemplateRepeatHandle::SkillTemplateRepeatHandle;

  // At every target, be it missed or dead.
  void OnShootTarget(const SkillTriggleShootData& shootData) override;
  void OnSelfTrigger() override;
  void OnHitScene(const HitWallTriggerData& /*hit*/) override { OnSelfTrigger(); }
};

}  // namespace BattleCore
