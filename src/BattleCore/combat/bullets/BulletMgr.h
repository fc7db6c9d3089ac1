// The battle system that creates all bullets, updates them once a tick and returns them to their pools.
#pragma once

#include <vector>

#include "BattleCore/combat/bullets/BulletParams.h"
#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "BattleCore/kernel/battle/BattleSystem.h"

namespace BattleCore {

class Bullet;
class FlyBullet;
class LightChainBullet;
class RayBullet;
class ShootPointBullet;

class BulletMgr : public BattleSystem {
 public:
  // Bullets born during the update are updated in the same pass, so shots that set each other off could keep it
  // going for ever: beyond this many, none is born until the pass is over.
  static constexpr int32_t kMaxBulletsBornInOnePass = 10'000;

  // Each logs its reason and gives null when it creates nothing.
  FlyBullet* CreateFlyBullet(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param);
  RayBullet* CreateRayBullet(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param);
  ShootPointBullet* CreateShootPointBullet(const CreateBulletBaseParam& base, const CreateShootPointBulletParam& param);
  LightChainBullet* CreateLightChainBullet(const CreateBulletBaseParam& base, const CreatLightChainBulletParam& param);

  // Ends the fly bullets that are aimed at this side.
  void ClearFlyBulletBySide(ActorEntitySide side);

  // Those in play, in the order of their updates.
  const std::vector<Bullet*>& Bullets() const { return m_listBullet; }

  void FixedUpdate() override;
  void OnDestroy() override;

 private:
  template <class Kind, class Param>
  Kind* CreateBullet(const CreateBulletBaseParam& base, const Param& param);
  bool AdmitNewBullet(const CreateBulletBaseParam& base);
  FP SlowedDeltaTime() const;
  void UpdateBullets();
  void Release(Bullet& bullet);

  std::vector<Bullet*> m_listBullet;
  // Out of play, but still shown.
  std::vector<Bullet*> m_listDelayDestroy;
  // Set during the update only.
  std::optional<int32_t> m_bornInPass;
};

}  // namespace BattleCore
