/*
 * Sets the caster's skill animation index on start and resets it on stop, with both moments fixed
 * in the constructor from the element's times.
 */
#include "BattleCore/combat/skills/handles/SkillAnimationHandle.h"

#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

namespace {

constexpr int32_t kNoAnimation = 0;
constexpr int32_t kPrepareAnimation = 100;

}  // namespace

SkillAnimationHandle::SkillAnimationHandle(SkillPlayData& play, const SkillElemAnimation& element)
    : SkillTemplateHandle(play, element) {
  if (element.m_dispType == SkillDispType::SKILL_ACTIVE) {
    m_startTrigger = {SkillTriggleEvent::TimeEvent, element.StartTime()};
    // A start time of 0.2 and a duration of 1 stop the animation at 1.2.
    m_stopTrigger = {SkillTriggleEvent::TimeEvent, element.StartTime() + element.m_animatorTime.m_durTime};
  } else {
    // Other display types start at 0 but show nothing, since IsShown refuses them.
    m_startTrigger = {SkillTriggleEvent::TimeEvent, 0};
  }
}

void SkillAnimationHandle::OnStart() {
  if (IsShown()) Caster().VisualRuntime.SetSkillAnimIndex(AnimationIndex());
}

// A later animation that has taken over is not cut.
void SkillAnimationHandle::OnStop() {
  ActorVisualRuntime& visual = Caster().VisualRuntime;
  // Asks the same IsShown as OnStart, so an element that set no animation clears none.
  if (IsShown() && visual.SkillAnimIndex() == AnimationIndex()) visual.SetSkillAnimIndex(kNoAnimation);
}

bool SkillAnimationHandle::IsShown() const {
  return m_elemData.m_dispType == SkillDispType::SKILL_ACTIVE && m_elemData.m_animatorTime.m_durTime > 0;
}

int32_t SkillAnimationHandle::AnimationIndex() const {
  // The prepare flag wins over the element's own animator id.
  return m_elemData.m_prepareAnim ? kPrepareAnimation : m_elemData.m_animatorId;
}

}  // namespace BattleCore
