/*
 * Holds an actor's animation values for its visual. Each setter stores the value before it sends
 * the event, which names only the kind of change, so a handler that reads the getter finds the new
 * value.
 */
#include "BattleCore/kernel/actor/ActorVisualRuntime.h"

#include "BattleCore/kernel/entity/Entity.h"

namespace BattleCore {

void ActorVisualRuntime::SetSkillAnimIndex(int32_t index) {
  m_skillAnimIndex = index;
  m_actor.SendVisualEvent(EntityVisualEvent::ACTOR_SKILL_ANIM_ID_CHANGE, VisualDelivery::Merged);
}

void ActorVisualRuntime::SetSkillAnimScale(float scale) {
  m_skillAnimScale = scale;
  m_actor.SendVisualEvent(EntityVisualEvent::ACTOR_SKILL_ANIM_SCALE_CHANGE, VisualDelivery::Merged);
}

void ActorVisualRuntime::SetWalkAnimScale(float scale) {
  m_walkAnimScale = scale;
  m_actor.SendVisualEvent(EntityVisualEvent::ACTOR_WALK_ANIM_SCALE_CHANGE, VisualDelivery::Merged);
}

}  // namespace BattleCore
