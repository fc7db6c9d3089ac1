// Fires light chains at or from the targets of a shot, or without a target.
#pragma once

#include "BattleCore/combat/display/SkillElemLightChain.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

class SkillRepeatLightChainHandle final : public SkillTemplateRepeatHandle<SkillElemLightChain> {
 public:
  static constexpr const char* kName = "SkillRepeatLightChainHandle";

  using SkillTemplateRepeatHandle::SkillTemplateRepeatHandle;

  static std::string CheckElementConfig(const SkillElemLightChain& element, uint32_t /*skillId*/) {
    return FiresOnShot(element, element.m_impactData.m_shootId) ? kOwnShotMistake : "";
  }

  void OnShootTarget(const SkillTriggleShootData& shootData) override;
  void OnHitScene(const HitWallTriggerData& /*hit*/) override { Fire(nullptr); }
  void OnSelfTrigger() override;
  void OnTranslateFinish() override { OnSelfTrigger(); }

 private:
  void Fire(ActorEntity* target) const;
};

}  // namespace BattleCore
