// Places shoot points on the targets of a shot, where a shot met the scene, or on the caster.
#pragma once

#include "BattleCore/combat/display/SkillElemShootPoint.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

class SkillRepeatShootPointHandle final : public SkillTemplateRepeatHandle<SkillElemShootPoint> {
 public:
  static constexpr const char* kName = "SkillRepeatShootPointHandle";

  using SkillTemplateRepeatHandle::SkillTemplateRepeatHandle;

  static std::string CheckElementConfig(const SkillElemShootPoint& element, uint32_t /*skillId*/) {
    return FiresOnShot(element, element.m_impactData.m_shootId) ? kOwnShotMistake : "";
  }

  void OnShootTarget(const SkillTriggleShootData& shootData) override;
  void OnHitScene(const HitWallTriggerData& hit) override;
  void OnSelfTrigger() override;
  void OnTranslateFinish() override { OnSelfTrigger(); }

 private:
  void Place(CreateShootPointBulletParam param);
};

}  // namespace BattleCore
