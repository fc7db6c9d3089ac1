// Pushes the targets of a shot away from the caster.
#pragma once

#include "BattleCore/combat/display/SkillActorElements.h"
#include "BattleCore/combat/skills/SkillTimer.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

class SkillRepeatTranslateHandle final : public SkillTemplateRepeatHandle<SkillElemTranslate> {
 public:
  static constexpr const char* kName = "SkillRepeatTranslateHandle";

  using SkillTemplateRepeatHandle::SkillTemplateRepeatHandle;

  // A target that is being pushed already is not pushed anew.
  void OnShootTarget(const SkillTriggleShootData& shootData) override;

 private:
  struct MoveData {
    ActorEntity* target;
    TSVector direction;
    FP speed;
    FP distanceDone = 0;
  };

  void OnDestroy() override;
  void StepAll();
  // False when the push is over.
  bool Step(MoveData& move) const;

  std::vector<MoveData> m_moveDatas;
  SkillTimer m_timer;
};

}  // namespace BattleCore
