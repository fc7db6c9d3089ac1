// The component of the skill editor's caster: it plays the requested skill as soon as no other one is playing.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityCmpt.h"
#include "QorFixLib/FP.h"

namespace BattleCore {

class HeroSkillPreviewCtrl : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "HeroSkillPreviewCtrl";

  // Without a target the nearest enemy is taken. A request right after one that still waits is dropped.
  void DoSkill(uint32_t skillId, ActorEntity* target = nullptr);
  // 0 without a skill caster.
  uint32_t GetCurSkillId() const;
  bool CanContinueMove() const { return true; }

  void FixedUpdate() override;

 private:
  struct CommandSkill {
    uint32_t skillId = 0;
    FP requestTime{};
    ActorEntity* target = nullptr;
  };

  ActorEntity* GetAttackableTarget() const;

  CommandSkill m_cmdSkill;
};

}  // namespace BattleCore
