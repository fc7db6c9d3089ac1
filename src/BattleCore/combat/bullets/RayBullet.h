// A beam that grows from its source until a wall stops it; the shot area stretched along it does the damage.
#pragma once

#include "BattleCore/combat/bullets/Bullet.h"
#include "BattleCore/combat/bullets/BulletFlight.h"
#include "BattleCore/combat/bullets/ShootPointDamageFunc.h"

namespace BattleCore {

// The transform's source position is the beam's source, its position the beam's end.
class RayBullet final : public Bullet {
 public:
  static constexpr const char* kName = "RayBullet";

  bool Create(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param);
  const SkillBulletData& BulletData() const { return *m_bulletData; }
  const TSVector& Forward() const { return m_forward; }

  bool Update(FP nowTime, FP deltaTime) override;
  void SelfDestroy() override;
  std::string Name() const override { return kName; }
  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityRayBullet; }

 private:
  void OnDestroy() override { m_shotArea.Drop(); }
  void FollowCaster(TSVector& end);
  void Grow(TSVector& end, FP deltaTime);
  void StretchShotArea();

  const SkillBulletData* m_bulletData = nullptr;
  BulletFlight m_flight;
  // Where the beam was fired; the scene is always tested from here, even when the source has moved on.
  TSVector m_origin;
  TSVector m_forward;
  TSVector m_velocity;
  bool m_hasReachedWall = false;
  CarriedShotArea m_shotArea;
};

}  // namespace BattleCore
