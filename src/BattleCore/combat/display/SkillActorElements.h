// The elements of a skill that act without a shot: buffs, summons, dashes and jumps, turns, and clearing bullets.
#pragma once

#include <string>

#include "BattleCore/combat/display/SkillElemData.h"

namespace BattleCore {

NAMED_ENUM(SkillBufferObjetType, int32_t, SKILL_BUFF_OBJECT_CASTER, SKILL_BUFF_OBJECT_TARGET,
           SKILL_BUFF_OBJECT_CASTER_OWNER, SKILL_BUFF_OBJECT_CASTER_AND_OWNER);
NAMED_ENUM(SKillBuffIdSourceType, int32_t, SpecBuffId, FromSkillConfig);
NAMED_ENUM(SkillElemClearType, int32_t, ClearBullet);
NAMED_ENUM(SkillMoveActorType, int32_t, SKILL_MOVE_CASTER = 1, SKILL_MOVE_TARGET);
NAMED_ENUM(SkillMoveDestType, int32_t, SKILL_MOVE_DEST_FORWARD, SKILL_JUMP_TO_POS, SKILL_MOVE_AWAY, SKILL_MOVE_TO_POS);
NAMED_ENUM(SkillElemRotateMode, int32_t, ModeAimTarget, ModeCurve);

struct SkillElemBuff : SkillElemData {
  SkillBufferObjetType m_objectType = SkillBufferObjetType::SKILL_BUFF_OBJECT_CASTER;
  SKillBuffIdSourceType m_buffIdSourceType = SKillBuffIdSourceType::SpecBuffId;
  int32_t m_buffId = 0;
  int32_t m_buffIndex = 0;  // into BuffID of the skill's base record
  bool m_canRepeatAddStack = false;
};

struct SkillElemClear : SkillElemData {
  SkillElemClearType m_clearType = SkillElemClearType::ClearBullet;
};

struct SkillElemSummonNpc : SkillElemData {
  uint32_t m_npcResID = 0;
  int32_t m_summonNpcCount = 0;
  FP m_range = 0;  // half the width of the square over which the monsters are scattered
  FP m_shootID = 0;
};

struct SkillTranslateParam {
  SkillMoveActorType m_actorType = SkillMoveActorType::SKILL_MOVE_CASTER;
  SkillMoveDestType m_destType = SkillMoveDestType::SKILL_MOVE_DEST_FORWARD;
  FP m_gravity = 100;
  FP m_initSpeed = 0;
  FP m_accelSpeed = 0;
  FP m_maxDis = 0;
  bool m_triggerSkillFinish = true;  // a blocked dash ends the skill
  bool m_colliderStopWithActor = true;
  int32_t m_translateId = 0;  // the id under which repeat elements hear of the move's end
};

struct SkillElemTranslate : SkillElemData {
  SkillTranslateParam m_transParam;
};

struct SkillRotateCurveData {
  int32_t m_cycleCount = 0;
  std::string m_curve;
  FP m_curveDurTime = 1;
};

struct SkillElemRotate : SkillElemData {
  SkillElemRotateMode m_mode = SkillElemRotateMode::ModeAimTarget;
  SkillRotateCurveData m_curveData;
  FP m_rotateAimSpeed = -1;  // negative: at once
};

}  // namespace BattleCore
