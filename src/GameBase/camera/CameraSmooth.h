// Lets the battle's camera follow an actor on a damped spring.
#pragma once

#include "Engine/Scene/Transform.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class CameraSmooth {
 public:
  // One frame's step along z, and along x within the limit. The height stays. Nothing happens for a null transform.
  void SmootFollowCamera(Transform* cameraTrans, const Transform* followActorTrans, float widthLimit);

 private:
  float m_currVel = 0;
  float m_currVelX = 0;
};

}  // namespace TzGame
