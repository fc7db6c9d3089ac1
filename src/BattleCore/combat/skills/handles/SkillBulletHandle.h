// Fires a bullet element: one volley, a sequence of volleys, or one direction after the other.
#pragma once

#include "BattleCore/combat/display/SkillElemBullet.h"
#include "BattleCore/combat/skills/SkillTimer.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

class RayBullet;

// Fly bullets outlive the element; rays end with it.
class SkillBulletHandle final : public SkillTemplateHandle<SkillElemBullet> {
 public:
  static constexpr const char* kName = "SkillBulletHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

 private:
  void OnStart() override;
  void OnStop() override;
  void FireNextDirection();
  void FireNextVolley();
  // Gives the number of directions that are still to be fired.
  int32_t Fire(int32_t firstDirection);
  const ActorEntity* SourceActor() const;

  int32_t m_sequenceSteps = 0;
  FP m_rangeRatio = 1;
  SkillTimer m_sequenceTimer;
  std::vector<RayBullet*> m_boundRays;
};

}  // namespace BattleCore
