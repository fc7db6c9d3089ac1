// Fires light chains: one at the cast's target, or one at each enemy nearby; once or as a sequence.
#pragma once

#include "BattleCore/combat/display/SkillElemLightChain.h"
#include "BattleCore/combat/skills/SkillTimer.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

class SkillLightChainHandle final : public SkillTemplateHandle<SkillElemLightChain> {
 public:
  static constexpr const char* kName = "SkillLightChainHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

  static std::string_view CheckElementConfig(const SkillElemLightChain& element);
  // Parallel chains spare the ignored actor. Both actors may be null.
  static void CreateBullet(const CreateBulletBaseParam& base, const SkillElemLightChain& element, ActorEntity* target,
                           const ActorEntity* ignored);

 private:
  void OnStart() override;
  void OnStop() override { m_sequenceTimer.Stop(); }
  void Fire();
  void FireNextInSequence();

  int32_t m_sequenceSteps = 0;
  SkillTimer m_sequenceTimer;
};

}  // namespace BattleCore
