/*
 * Hands the rider's seat point and horse point to a pooled bind agent. The pose of the seat's
 * parent bone is kept at the start and given back at the end.
 */
#include "GameLogic/scene/actor/RiderSeat.h"

#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

RiderSeat::RiderSeat(const GameActor& rider) : m_bindAgent(ActorBindTransformPool::CreateBindTransform()) {
  Transform* seat = rider.GetDummyPoint(DummyPoint::DM_ACTOR_BIND);
  if (!seat) return;
  m_bindAgent->SetBindTransform(seat, rider.GetDummyPoint(DummyPoint::DM_HORSE_ACTOR));
  m_bone = seat->Parent();
  m_positionOnFoot = m_bone->LocalPosition();
  m_rotationOnFoot = m_bone->LocalRotation();
}

RiderSeat::~RiderSeat() {
  ActorBindTransformPool::DestroyBindTranform(m_bindAgent);
  // Without a seat point no pose was saved.
  if (!m_bone) return;
  m_bone->SetLocalPosition(m_positionOnFoot);
  m_bone->SetLocalRotation(m_rotationOnFoot);
}

}  // namespace TzGame
