// The shape of an actor and the settings of its motion.
#pragma once

#include "QorFixLib/FP.h"

namespace BattleCore {

struct SkillAttrDamageData;

struct ActorConfigData {
  void SetCapusRadius(FP radius) {
    m_capusRadius = radius;
    RuntimeCapusRadius = radius;
  }

  // A scale never enters the radius of hit tests; it only undoes a radius that was set by hand. The server does the
  // same.
  void SetActorScale(FP scale) {
    if (scale != FP::One) RuntimeCapusRadius = m_capusRadius;
  }

  FP m_baseMoveSpeed = 1;  // at which the walk animation plays unscaled
  FP m_walkRadius = FP::EN1 * 3;
  FP m_moveRotSpeed = 360;  // degrees a second
  FP m_aimRotSpeed = 360;
  FP RuntimeCapusRadius;  // of hit tests
  FP m_capusRadius;       // of the model
  FP m_capusHeight;
  FP m_diedDestroyTime;  // seconds that the dead actor stays
  bool m_noMove = false;
  bool m_noPushMoved = false;
  bool m_defaultNoCollider = false;  // unless a buff turns it on
  bool m_hasColliderDamage = false;  // its touch hurts
  const SkillAttrDamageData* m_colliderDamageAttr = nullptr;
};

}  // namespace BattleCore
