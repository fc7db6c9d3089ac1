// What the four kinds of bullet share: who fired them at whom, and their way out of a pool and back.
#pragma once

#include "BattleCore/combat/bullets/BulletParams.h"
#include "BattleCore/combat/bullets/BulletShooter.h"
#include "BattleCore/combat/skills/SkillTimer.h"
#include "BattleCore/kernel/entity/Entity.h"
#include "BattleCore/kernel/pool/FMemPool.h"

namespace BattleCore {

// Bullets are reused: a kind's Create sets every field that the kind depends on.
class Bullet : public Entity, public FMemPoolObject {
 public:
  // Null once the caster is gone.
  ActorEntity* GetCaster() const;
  uint32_t SkillId() const { return m_shooter.SkillId(); }
  const ActorEntitySideFilter& TargetSide() const { return m_shooter.targetSide; }

  // False when the bullet leaves play.
  virtual bool Update(FP nowTime, FP deltaTime) = 0;
  // Asks a ray or a shoot point to end at its next update.
  void MarkWaitFree() { m_waitFree = true; }

  // How long the bullet is still shown after it has left play.
  virtual FP DelayDestroyTime() const { return 0; }
  SkillTimer& DelayTimer() { return m_delayTimer; }
  // Returns the bullet to its pool.
  virtual void SelfDestroy() = 0;

  void Destroy() final;

 protected:
  void BaseCreate(const CreateBulletBaseParam& base, const SkillImpactData& impact);
  virtual void OnDestroy() = 0;

  BulletShooter m_shooter;
  bool m_waitFree = false;

 private:
  // The caster's repeat manager stays for as long as it counts a bullet.
  bool m_isCounted = false;
  SkillTimer m_delayTimer;
};

}  // namespace BattleCore
