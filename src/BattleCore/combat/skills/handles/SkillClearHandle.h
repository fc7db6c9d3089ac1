// Wipes the enemies' fly bullets from the field.
#pragma once

#include "BattleCore/combat/display/SkillActorElements.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

// Does its work once, on start, and keeps no state. The work sits in a static method that needs
// only an element and a caster, so it can run without a handle.
class SkillClearHandle final : public SkillTemplateHandle<SkillElemClear> {
 public:
  static constexpr const char* kName = "SkillClearHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

  static void Clear(const SkillElemClear& element, const ActorEntity& caster);

 private:
  void OnStart() override { Clear(m_elemData, Caster()); }
};

}  // namespace BattleCore
