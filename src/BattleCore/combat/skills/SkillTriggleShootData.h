// What repeat elements are told about a shot: the actors that it hit, or the place where it met the scene.
#pragma once

#include <vector>

#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;
struct DamageInfo;

struct SkillShootTargetData {
  ActorEntity* m_target = nullptr;
  TSVector m_inDir;  // of the shot into the target; not normalised
  bool m_isMiss = false;
  bool m_isDead = false;
  FP m_damageRatio = 1;
  FP m_fiveEleDamageRatio = 1;
};

struct SkillTriggleShootData {
  int32_t m_shootId = 0;
  std::vector<SkillShootTargetData> m_listTarget;

  // A shot with one target. Without a damage record it counts as a plain hit.
  void Set(ActorEntity* target, int32_t shootId, const TSVector& inDir, const DamageInfo* damageInfo = nullptr);

  void Reset(int32_t shootId) {
    m_shootId = shootId;
    m_listTarget.clear();
  }
};

struct HitWallTriggerData {
  int32_t shootId = 0;
  int32_t wallLayer = 0;
  TSVector hitPos;
  TSVector hitNormal;
  TSVector hitInDir;
};

}  // namespace BattleCore
