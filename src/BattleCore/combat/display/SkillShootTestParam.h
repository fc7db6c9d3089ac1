// The shape of a shot area and the rhythm of its strikes.
#pragma once

#include "QorFixLib/FP.h"
#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

// A circle, a sector, a rectangle, and the rectangle that a ray stretches from its source to its end.
NAMED_ENUM(SkillShootTestType, int32_t, SHOOTTEST_RADIUS, SHOOTTEST_RANGE, SHOOTTEST_RECT, SHOOTTEST_DYNAMIC_RAY);

struct SkillShootCenterParam {
  FP m_distance = 0;  // moves the centre along the forward
};

struct SkillAttackRange {
  FP m_radiusOut = 3;
  FP m_angle = 120;  // degrees
};

struct SkillAttackRect {
  FP m_length = 2;
  FP m_width = 2;
};

struct SkillAttackDynamicRay {
  FP m_width = 1;
};

struct SkillShootTestParam {
  SkillShootTestType m_type = SkillShootTestType::SHOOTTEST_RADIUS;
  SkillShootCenterParam m_centerParam;
  SkillAttackRange m_range;
  SkillAttackRect m_rect;
  SkillAttackDynamicRay m_dynamicRay;
};

struct SkillShootPointFireCount {
  int32_t m_fireCount = 1;  // below 1: without end
  FP m_delayStart = 0;
  FP m_fireInterval = 0;
  FP m_minTargetImpactDurTime = 5 * FP::EN1;  // the area hits the same actor no more often than this
};

}  // namespace BattleCore
