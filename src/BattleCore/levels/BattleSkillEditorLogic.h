// The skill editor's level: one actor whose skills are previewed, and no rules.
#pragma once

#include "BattleCore/levels/BattleLevelLogic.h"

namespace BattleCore {

class BattleSkillEditorLogic final : public BattleLevelLogic {
 public:
  explicit BattleSkillEditorLogic(BattleContext& context)
      : BattleLevelLogic(context, LevelLogicType::SkillEditorType) {}

  ActorEntity* Caster() const { return m_caster; }

 private:
  bool OnStart() override;

  ActorEntity* m_caster = nullptr;
};

}  // namespace BattleCore
