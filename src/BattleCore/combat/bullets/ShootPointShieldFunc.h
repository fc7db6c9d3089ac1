// A shot area that stands in the collision world, where enemy bullets run into it like into a wall.
#pragma once

#include "BattleCore/combat/bullets/IShootPointFunc.h"

namespace BattleCore {

class ActorEntity;
class PhyObject;
struct SkillShootTestParam;

namespace Physics2D {
class PhyWorld;
}

class ShootPointShieldFunc final : public IShootPointFunc {
 public:
  // A circle for SHOOTTEST_RADIUS, a box for every other shape.
  void Init(const ActorEntity& caster, const SkillShootTestParam& shape);

  void SetPosition(const TSVector& position) override;
  void SetForward(const TSVector& forward) override;
  bool TryFire(FP /*nowTime*/) override { return true; }
  void CheckFirstFireOnFree(FP /*nowTime*/) override {}
  void Destroy() override;

 private:
  Physics2D::PhyWorld* m_world = nullptr;
  PhyObject* m_collider = nullptr;
};

}  // namespace BattleCore
