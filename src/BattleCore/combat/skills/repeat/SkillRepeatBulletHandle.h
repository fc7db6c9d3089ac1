// Fires a volley from the caster, from each target of a shot, or from where a shot met the scene.
#pragma once

#include "BattleCore/combat/display/SkillElemBullet.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

class SkillRepeatBulletHandle final : public SkillTemplateRepeatHandle<SkillElemBullet> {
 public:
  static constexpr const char* kName = "SkillRepeatBulletHandle";

  using SkillTemplateRepeatHandle::SkillTemplateRepeatHandle;

  static std::string CheckElementConfig(const SkillElemBullet& element, uint32_t skillId);

  void OnShootTarget(const SkillTriggleShootData& shootData) override;
  void OnHitScene(const HitWallTriggerData& hit) override;
  void OnSelfTrigger() override;
  void OnTranslateFinish() override { OnSelfTrigger(); }

 private:
  const SkillBulletPosition& Position() const { return m_elemData.m_bulletData.m_position; }
  // From the actor's fire point, along its forward.
  CreatFlyBulletParam StartAt(const ActorEntity& actor) const;
  // Null, and no change, when there is no enemy in range.
  ActorEntity* AimAtNearestEnemy(CreatFlyBulletParam& param, const ActorEntity* ignored) const;
  bool AimFromSceneHit(CreatFlyBulletParam& param, const HitWallTriggerData& hit) const;
  void FireAtTarget(ActorEntity& target) const;
  void FireFromTarget(const SkillShootTargetData& hit) const;
};

}  // namespace BattleCore
