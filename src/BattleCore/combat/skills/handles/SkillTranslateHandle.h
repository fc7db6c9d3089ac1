// Moves the caster: a dash along its forward, or a jump to the cast's destination.
#pragma once

#include "BattleCore/combat/display/SkillActorElements.h"
#include "BattleCore/combat/skills/SkillTimer.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

class SkillTranslateHandle final : public SkillTemplateHandle<SkillElemTranslate> {
 public:
  static constexpr const char* kName = "SkillTranslateHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

  static std::string_view CheckElementConfig(const SkillElemTranslate& element);

 private:
  struct Dash {
    TSVector direction;
    FP speed;
  };

  // Both ends lie on the ground.
  struct Jump {
    TSVector from;
    TSVector to;
    FP startTime;
    FP duration;
    bool mustStayOverWalkableGround = false;
  };

  void OnStart() override;
  void OnStop() override { StopTranslate(); }
  bool IsJump() const { return m_elemData.m_transParam.m_destType == SkillMoveDestType::SKILL_JUMP_TO_POS; }
  void StartDash();
  void UpdateDash();
  std::optional<FP> JumpDuration() const;
  void StartJump();
  void UpdateJump();
  bool CheckPosCanWalk(const TSVector& position) const;
  void StopTranslate();

  SkillTimer m_timer;
  Dash m_dash;
  Jump m_jump;
};

}  // namespace BattleCore
