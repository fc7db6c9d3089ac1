// Adds a buff to the caster, to its owner, or to both.
#pragma once

#include "BattleCore/combat/display/SkillActorElements.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

struct SkillBaseConfg;

// One buff element of one skill, ready to be added to actors.
struct SkillBuffGrant {
  SkillBuffGrant(ActorEntity& caster, const SkillBaseConfg& skill, const SkillElemBuff& element, int32_t stackCount);

  void AddTo(ActorEntity* target) const;
  // As the element's object type says; one that names the target adds nothing here.
  void AddToOwnSide(SkillBufferObjetType objectType) const;

  ActorEntity* caster;
  uint32_t skillId;
  int32_t buffId;
  int32_t stackCount;
};

class SkillBuffHandle final : public SkillTemplateHandle<SkillElemBuff> {
 public:
  static constexpr const char* kName = "SkillBuffHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

 private:
  void OnStart() override;
};

}  // namespace BattleCore
