// Holds an actor on his mount for as long as it lives.
#pragma once

#include "GameBase/agents/ActorBindTransformPool.h"

namespace TzGame {

class GameActor;

// No clip need move the bone by which he is held, so in the end it is put back where it was.
class RiderSeat {
 public:
  explicit RiderSeat(const GameActor& rider);
  RiderSeat(const RiderSeat&) = delete;
  RiderSeat& operator=(const RiderSeat&) = delete;
  ~RiderSeat();

 private:
  Ref<ActorBindTransformAgent> m_bindAgent;
  Ref<Transform> m_bone;
  Vector3 m_positionOnFoot;
  Quaternion m_rotationOnFoot;
};

}  // namespace TzGame
