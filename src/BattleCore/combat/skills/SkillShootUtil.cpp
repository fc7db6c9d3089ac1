/*
 * Turns a shot's shape into an overlap query on the actor physics, and holds the two static tests
 * that decide whether a hit may set off a repeat element.
 */
#include "BattleCore/combat/skills/SkillShootUtil.h"

#include "BattleCore/combat/display/SkillElemData.h"
#include "BattleCore/combat/display/SkillShootTestParam.h"
#include "BattleCore/combat/skills/SkillTriggleShootData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/ActorPhysics.h"

namespace BattleCore {

void SkillShootUtil::CheckShootPointTarget(TSVector center, const TSVector& forward, const SkillShootTestParam& shape,
                                           const ActorEntitySideFilter& side,
                                           std::vector<ActorEntity*>& listResult) const {
  const FP centerDistance = shape.m_centerParam.m_distance;
  // Forward is normalised so that the parameter is a true length: 2 moves the centre two units
  // ahead, -2 two units back. Shifts of EN2 or less are ignored.
  if (FP::Abs(centerDistance) > FP::EN2) center += forward.normalized() * centerDistance;

  ActorPhysics& physics = m_context.actorMgr->Physics();
  switch (shape.m_type) {
    case SkillShootTestType::SHOOTTEST_RADIUS:
      physics.SphereOverlapActor(center, shape.m_range.m_radiusOut, listResult, side);
      break;
    case SkillShootTestType::SHOOTTEST_RANGE:
      physics.RangeOverlapActor(center, shape.m_range.m_radiusOut, forward, shape.m_range.m_angle, listResult, side);
      break;
    case SkillShootTestType::SHOOTTEST_RECT:
    // A dynamic ray is tested as the same oriented box as a rectangle.
    case SkillShootTestType::SHOOTTEST_DYNAMIC_RAY:
      physics.BoxOverlapActor(center, shape.m_rect.m_width, shape.m_rect.m_length, forward, listResult, side);
      break;
  }
}

bool SkillShootUtil::CanTriggerTarget(const SkillRepeatTriggleParam& trigger, const SkillShootTargetData& target) {
  // A miss and a kill each need their own flag; a record marked as both needs both flags.
  return (!target.m_isMiss || trigger.m_isMissTriggle) && (!target.m_isDead || trigger.m_isDeadTriggle);
}

bool SkillShootUtil::CanTriggerKillTarget(const SkillRepeatTriggleParam& trigger, const ActorEntity* target) {
  // A state id of 0 sets no condition. A target that is no longer alive passes too, and the order
  // of the tests keeps it from being dereferenced.
  return trigger.m_buffStateIdTrigger == 0 || !alive(target) ||
         target->CheckSetBuffStateId(trigger.m_buffStateIdTrigger);
}

}  // namespace BattleCore
