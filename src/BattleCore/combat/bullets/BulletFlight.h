// What fly bullets and rays share: a delayed start, a longest life, and the walls that stop them.
#pragma once

#include <optional>

#include "BattleCore/combat/bullets/BulletShooter.h"
#include "QorFixLib/Physics2D/PhyWorld.h"

namespace BattleCore {

class BattleContext;
struct SkillElemBullet;

class BulletFlight {
 public:
  enum class Phase { Waiting, Starting, Flying, TooLong };

  void Init(const BattleContext& context, const BulletShooter& shooter, const SkillElemBullet& element);
  // Once a tick. Starting is answered once, and only after a delay; TooLong is logged.
  Phase Advance(FP nowTime);

  bool IsFlying() const { return m_isFlying; }
  FP StartTime() const { return m_startTime; }

  // The nearest wall, box, enemy shield or floor among those that the element's mask names.
  std::optional<PhyHitInfo> RaycastScene(const TSVector& start, const TSVector& direction, FP distance) const;
  // How far a bullet gets towards a hit without touching it.
  static FP DistanceShortOf(const PhyHitInfo& hit);

 private:
  Physics2D::PhyWorld* m_world = nullptr;
  uint32_t m_skillId = 0;
  int32_t m_sceneLayerMask = 0;
  FP m_startTime;
  bool m_isFlying = false;
};

}  // namespace BattleCore
