// The animation values of an actor, which the simulation writes and never reads.
#pragma once

#include <cstdint>

namespace BattleCore {

class Entity;

// Every setter tells the visual, even of an unchanged value.
class ActorVisualRuntime {
 public:
  explicit ActorVisualRuntime(Entity& actor) : m_actor(actor) {}

  int32_t SkillAnimIndex() const { return m_skillAnimIndex; }
  void SetSkillAnimIndex(int32_t index);

  float SkillAnimScale() const { return m_skillAnimScale; }
  void SetSkillAnimScale(float scale);

  float WalkAnimScale() const { return m_walkAnimScale; }
  void SetWalkAnimScale(float scale);

 private:
  Entity& m_actor;
  float m_skillAnimScale = 1;
  float m_walkAnimScale = 1;
  int32_t m_skillAnimIndex = 0;
};

}  // namespace BattleCore
