// Places the effect of one element of a skill: at the caster, at a target, on a wall or in the middle of the map.
#pragma once

#include <cstdint>

#include "BattleCore/combat/display/SkillVisualElements.h"
#include "Engine/Math/Quaternion.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class GameActor;

// Every call picks one of the element's variants by chance. A caster may be null: his bullets outlive him.
// The effects of a boss, and those that follow the local player, don't count towards the limit on skill effects.
class SkillEffectHandleComm {
 public:
  // `mustLifeTime` is for variants that name no lifetime; with 0 they last until they are destroyed.
  SkillEffectHandleComm(const BattleCore::SkillElemEffect& element, float mustLifeTime)
      : m_element(element), m_mustLifeTime(mustLifeTime) {}

  BattleCore::SkillEffectPosMode PosMode() const { return m_element.m_position.m_posMode; }

  // Each gives the effect's id; 0 when none was made.
  uint64_t CreateCasterEffect(GameActor* caster) const;
  uint64_t CreateTargetEffect(const GameActor* caster, GameActor& target, uint32_t skillId) const;
  uint64_t CreateHitEffect(const GameActor* caster, Vector3 hitPos, Vector3 hitNormal) const;

 private:
  const BattleCore::SkillEffectInfo* SelectEffectInfo() const;
  float GetEffectTime(const BattleCore::SkillEffectInfo& info) const;
  BattleCore::SkillDummyParam DummyParam() const;
  Quaternion GetTargetRotation(const GameActor* caster, const GameActor& target) const;
  uint64_t CreateWorldPosEffect(const GameActor* caster, Vector3 position, Quaternion rotation) const;
  uint64_t CreateDummyEffect(const GameActor* caster, const GameActor& owner, Quaternion rotation) const;
  uint64_t CreateActorFollowEffect(GameActor& actor, Quaternion rotation) const;

  const BattleCore::SkillElemEffect& m_element;
  float m_mustLifeTime;
};

}  // namespace TzGame
