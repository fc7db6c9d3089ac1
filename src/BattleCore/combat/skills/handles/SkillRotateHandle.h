// Turns the caster until the element stops: towards the cast's target, or along a curve.
#pragma once

#include "BattleCore/combat/display/SkillActorElements.h"
#include "BattleCore/combat/skills/SkillTimer.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

class SkillRotateHandle final : public SkillTemplateHandle<SkillElemRotate> {
 public:
  static constexpr const char* kName = "SkillRotateHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

 private:
  void OnStart() override;
  void OnStop() override { m_timer.Stop(); }
  void StepAimRotate();
  void StartCurveRotate();
  void StepCurveRotate();

  SkillTimer m_timer;
  FP m_startTime;
  TSVector m_startForward;
};

}  // namespace BattleCore
