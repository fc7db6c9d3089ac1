// Plays the caster's skill animation for exactly its duration.
#pragma once

#include "BattleCore/combat/display/SkillVisualElements.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

class SkillAnimationHandle final : public SkillTemplateHandle<SkillElemAnimation> {
 public:
  static constexpr const char* kName = "SkillAnimationHandle";

  SkillAnimationHandle(SkillPlayData& play, const SkillElemAnimation& element);

 private:
  void OnStart() override;
  void OnStop() override;
  bool IsShown() const;
  int32_t AnimationIndex() const;
};

}  // namespace BattleCore
