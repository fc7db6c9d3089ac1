/*
 * Places attach points half a capsule height above the actor's position, whichever point is asked
 * for.
 */
#include "BattleCore/kernel/actor/EntityDummyPoint.h"

#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

TSVector EntityDummyPoint::GetDummyPosition(SkillCoreDummyPoint) const { return Raised(OwnActor()->Position()); }

TSVector EntityDummyPoint::GetDummyPosition(SkillCoreDummyPoint, const TSVector& offset) const {
  // The height is added before the transform, so it is turned together with the offset.
  return OwnActor()->transform.TransformPoint(Raised(offset));
}

TSVector EntityDummyPoint::Raised(const TSVector& point) const {
  return {point.x, point.y + OwnActor()->ConfigData.m_capusHeight / 2, point.z};
}

}  // namespace BattleCore
