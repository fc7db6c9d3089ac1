// The elements of a skill that are seen or heard: animations, effects, sounds, hidden objects and camera shakes.
#pragma once

#include <optional>
#include <string>

#include "BattleCore/combat/display/SkillElemBullet.h"

namespace BattleCore {

// SkillCaster refuses an active skill whose first animation is not SKILL_ACTIVE; attached skills
// skip that check.
NAMED_ENUM(SkillDispType, int32_t, SKILL_ACTIVE, SKILL_ATTACH, SKILL_SUB);
// Counts from 1, so a zero in the data names no mode. The rest follow on, up to 7 for
// SKILL_EFFECT_MAP_CENTER_POS, and a mode inserted in the middle would shift the later numbers.
NAMED_ENUM(SkillEffectPosMode, int32_t, SKILL_EFFECT_CASTER_POS = 1, SKILL_EFFECT_TARGET_POS,
           SKILL_EFFECT_FOLLOW_CASTER, SKILL_EFFECT_FOLLOW_TARGET, SKILL_EFFECT_HIT_POS, SKILL_EFFECT_CASTER_CENTER_POS,
           SKILL_EFFECT_MAP_CENTER_POS);
NAMED_ENUM(SkillEffectDir, int32_t, DIR_ORIGINAL, DIR_AS_TARGET, DIR_AS_CASTER, DIR_CASTER_TO_TARGET, DIR_HIT_NORMAL);
NAMED_ENUM(SkillSoundPosType, int32_t, SoundCaster, SoundTarget, SoundHitPos);
NAMED_ENUM(HideObjType, int32_t, HIDE_OBJ_NONE, HIDE_OBJ_FABAO);
NAMED_ENUM(SkillCameraShakeType, int32_t, YAXES_SMALL_LOOP, YAXES_BIG_LOOP, ZOOM_SMALL_LOOP, ZOOM_BIG_LOOP, ZOOM_ONCE,
           STEP_SHAKE, BORN_SHAKE, ROUND_SHAKE, LEFT_RIGHT_SLOW_SHAKE, LEFT_RIGHT_QUICK_SHAKE, TRANSLATE_CRASH_SHAKE);
NAMED_ENUM(SkillCameraShakeActor, int32_t, SKILL_SHAKE_ACTOR_CASTER, SKILL_SHAKE_ACTOR_ALL);

struct SkillAnimationTime {
  FP m_durTime = 0;  // seconds
  std::string m_animationClipPath;
};

// The first animation of a skill decides its kind and whether the caster aims; the end of the last one that is not a
// preparation frees the caster for the next skill.
struct SkillElemAnimation : SkillElemData {
  SkillDispType m_dispType = SkillDispType::SKILL_ACTIVE;
  bool m_needAimToTargetDir = true;
  bool m_prepareAnim = false;
  int32_t m_animatorId = 0;
  SkillAnimationTime m_animatorTime;
};

struct SkillDummyParam {
  DummyPoint m_pos = DummyPoint::DM_ACTOR_S_BREAST;
  TSVector m_posOffset{};
};

struct SkillEffectPosition {
  SkillEffectPosMode m_posMode = SkillEffectPosMode::SKILL_EFFECT_CASTER_POS;
  // Empty is a state of its own, different from a SkillDummyParam left at its defaults, which
  // already names DM_ACTOR_S_BREAST; test it before reading.
  std::optional<SkillDummyParam> m_dummyParam;
  SkillEffectDir m_dirType = SkillEffectDir::DIR_ORIGINAL;
  bool m_syncRotateWithDummy = false;
};

// SkillElemShootPoint uses this type too, so a changed default also reaches placed areas.
struct SkillEffectInfo {
  std::string m_templatePath;
  FP m_scale = 1;
  FP m_lifeTime = 0;
  FP m_delayShowTime = 0;
  FP m_delayDestroyTime = 0;
  bool m_isLocalTrailEffect = false;
};

// One position serves all five effects: they can differ in template, scale and timing, but not in
// position mode, dummy point or direction.
struct SkillElemEffect : SkillElemData {
  SkillEffectPosition m_position;
  SkillEffectInfo m_effectInfo;
  SkillEffectInfo m_effectInfo2;
  SkillEffectInfo m_effectInfo3;
  SkillEffectInfo m_effectInfo4;
  SkillEffectInfo m_effectInfo5;
};

// Carries no SkillEffectPosition: its place comes from a dummy point and a rotation in degrees, so
// the position and direction modes of SkillElemEffect cannot be set here.
struct SkillElemLineEffect : SkillElemData {
  SkillEffectInfo m_effectInfo;
  FP m_rotateDegree = 0;
  SkillDummyParam m_dummyParam;
  bool m_checkRaycast = false;
  int32_t m_maxCheckReflectCount = 1;
  FP m_maxDistance = 0;
  SkillBulletHitLayerMask m_raycastMask;
};

struct SkillElemSoundConfig {
  int32_t m_soundResId = 0;
  SkillSoundPosType m_posType = SkillSoundPosType::SoundCaster;
};

struct SkillElemSound : SkillElemData {
  SkillElemSoundConfig m_audioConfig;
};

// The default names HIDE_OBJ_FABAO, so hiding nothing has to be set explicitly.
struct SkillHideInfo {
  HideObjType m_hideType = HideObjType::HIDE_OBJ_FABAO;
  FP m_durationTime = 0;
};

struct SkillElemHideObj : SkillElemData {
  SkillHideInfo m_hideInfo;
};

// Has no duration of its own; its only times are the triggers inherited from SkillElemData.
struct SkillElemShakeCamera : SkillElemData {
  SkillCameraShakeType m_shakeType = SkillCameraShakeType::YAXES_SMALL_LOOP;
  SkillCameraShakeActor m_shakeActor = SkillCameraShakeActor::SKILL_SHAKE_ACTOR_CASTER;
  FP m_shakeDist = 0;
};

}  // namespace BattleCore
