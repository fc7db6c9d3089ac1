// A shot area that strikes every enemy inside it, at intervals.
#pragma once

#include <memory>
#include <vector>

#include "BattleCore/combat/bullets/BulletShooter.h"
#include "BattleCore/combat/bullets/IShootPointFunc.h"
#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/combat/display/SkillElemBullet.h"
#include "BattleCore/combat/skills/SkillShootPointNumLimit.h"
#include "BattleCore/combat/skills/SkillTriggleShootData.h"

namespace BattleCore {

class ShootPointDamageFunc final : public IShootPointFunc {
 public:
  // The area starts at the world's origin, whatever was set before. The shared limit may be null.
  void Init(const BulletShooter& shooter, const SkillShootTestParam& shape, const SkillShootPointFireCount& rhythm,
            DamageRatios ratios, std::shared_ptr<SkillShootPointNumLimit> shareLimit);
  // The area's own copy, which a ray stretches.
  SkillShootTestParam& Shape() { return m_shape; }
  // The bullet itself has hit the actor: the area spares it as if it had struck it.
  void RecordHit(ActorEntity* actor);

  void SetPosition(const TSVector& position) override { m_center = position; }
  void SetForward(const TSVector& forward) override { m_forward = forward; }
  bool TryFire(FP nowTime) override { return nowTime < m_nextFireTime || Fire(nowTime); }
  void CheckFirstFireOnFree(FP nowTime) override;
  void Destroy() override { m_shareLimit.reset(); }

 private:
  struct ShootPointTargetData {
    ActorEntity* target;
    DamageInfo damageInfo;
  };

  bool Fire(FP nowTime);
  void Strike(FP nowTime);
  bool CanDealDamage() const;
  bool AdmitTarget(ActorEntity* actor, FP nowTime);
  void AddTarget(ActorEntity* actor, bool dealsDamage);

  BulletShooter m_shooter;
  SkillShootTestParam m_shape;
  SkillShootPointFireCount m_rhythm;
  DamageRatios m_ratios;
  SkillShootPointNumLimit m_limit;
  std::shared_ptr<SkillShootPointNumLimit> m_shareLimit;
  TSVector m_center;
  TSVector m_forward;
  FP m_nextFireTime;
  int32_t m_currFireCount = 0;

  std::vector<ActorEntity*> m_listHit;
  std::vector<ShootPointTargetData> m_listDamage;
  SkillTriggleShootData m_shootData;
};

// The shot area that a fly bullet or a ray may carry; it is dropped once it is spent.
class CarriedShotArea {
 public:
  void Init(const BulletShooter& shooter, const SkillBulletTestParam& test, DamageRatios ratios) {
    m_isActive = test.m_hasShootPoint;
    if (m_isActive) m_func.Init(shooter, test.m_shootTestParam, test.m_shootFireCount, ratios, nullptr);
  }

  void TryFire(FP nowTime) {
    if (m_isActive && !m_func.TryFire(nowTime)) Drop();
  }

  void Drop() { m_isActive = false; }
  explicit operator bool() const { return m_isActive; }
  ShootPointDamageFunc* operator->() { return &m_func; }

 private:
  bool m_isActive = false;
  ShootPointDamageFunc m_func;
};

}  // namespace BattleCore
