// Summons monsters to the caster's side, scattered around a point and clear of walls.
#pragma once

#include "BattleCore/combat/display/SkillActorElements.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

struct TSVector;

class SkillSummonNpcHandle final : public SkillTemplateHandle<SkillElemSummonNpc> {
 public:
  static constexpr const char* kName = "SkillSummonNpcHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

  // They face the enemies' player and take him as their target.
  static void SummonNpc(const SkillElemSummonNpc& element, const ActorEntity& caster, TSVector center);

 private:
  void OnStart() override;
};

}  // namespace BattleCore
