// An area that stays for a while, at a fixed point, on an actor or circling it, and strikes or shields.
#pragma once

#include "BattleCore/combat/bullets/Bullet.h"
#include "BattleCore/combat/bullets/ShootPointDamageFunc.h"
#include "BattleCore/combat/bullets/ShootPointShieldFunc.h"
#include "BattleCore/combat/display/SkillElemShootPoint.h"

namespace BattleCore {

class ShootPointBullet final : public Bullet {
 public:
  static constexpr const char* kName = "ShootPointBullet";

  bool Create(const CreateBulletBaseParam& base, const CreateShootPointBulletParam& param);
  const SkillElemShootPoint& ElemData() const { return *m_elemData; }
  // The actor on whom the point was placed; null for a point at a fixed position.
  ActorEntity* BindActor() const { return m_bindActor; }

  bool Update(FP nowTime, FP deltaTime) override;
  FP DelayDestroyTime() const override;
  void SelfDestroy() override;
  std::string Name() const override { return kName; }
  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityShootPointBullet; }

 private:
  struct Orbit {
    FP degrees;
    FP distance;
    FP distanceSpeed;
    bool isDistanceChanging = false;
  };

  void OnDestroy() override;
  void SetCenter(const TSVector& center);
  void SetForward(const TSVector& forward);
  void BindPosition(ActorEntity* target);
  ActorEntity* FaceAndChooseAnchor(ActorEntity* target);
  TSVector AnchorPoint() const;
  bool IsLifeOver(FP nowTime) const;
  bool FollowAnchor(FP deltaTime);
  void ChangeOrbitDistance(FP deltaTime);

  const SkillElemShootPoint* m_elemData = nullptr;
  ActorEntity* m_bindActor = nullptr;
  FP m_createTime;
  Orbit m_orbit;
  ShootPointShieldFunc m_shieldFunc;
  ShootPointDamageFunc m_damageFunc;
  // The one of the two that is in use.
  IShootPointFunc* m_func = &m_damageFunc;
};

}  // namespace BattleCore
