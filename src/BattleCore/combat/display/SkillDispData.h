// A skill's display data: everything that the skill does and shows over time, as lists of elements.
#pragma once

#include <vector>

#include "BattleCore/combat/display/SkillActorElements.h"
#include "BattleCore/combat/display/SkillElemBullet.h"
#include "BattleCore/combat/display/SkillElemLightChain.h"
#include "BattleCore/combat/display/SkillElemRuleEvent.h"
#include "BattleCore/combat/display/SkillElemShootPoint.h"
#include "BattleCore/combat/display/SkillSubElemBullet.h"
#include "BattleCore/combat/display/SkillVisualElements.h"

namespace BattleCore {

// Casts, handles and bullets point into these lists, so the data never change once they are in use.
struct SkillDispData {
  std::vector<SkillElemAnimation> m_allElemAnimation;
  std::vector<SkillElemRuleEvent> m_allRuleEvent;
  std::vector<SkillElemEffect> m_allElemEffect;
  std::vector<SkillElemShootPoint> m_allElemShootPoint;
  std::vector<SkillElemBullet> m_allElemBullet;
  std::vector<SkillElemTranslate> m_allElemTranslate;
  std::vector<SkillElemBuff> m_allElemBuff;
  std::vector<SkillElemShakeCamera> m_allElemShakeCamera;
  std::vector<SkillElemSound> m_allElemSound;
  std::vector<SkillElemRotate> m_allElemRotate;
  std::vector<SkillElemSummonNpc> m_allElemSummonNpc;
  std::vector<SkillElemLineEffect> m_allElemLineEffect;
  std::vector<SkillElemLightChain> m_allElemLightChain;
  std::vector<SkillElemClear> m_allElemClear;
  std::vector<SkillSubElemBullet> m_allSubElemBullet;
  std::vector<SkillElemHideObj> m_AllElemHideObj;
};

}  // namespace BattleCore
