/*
 * Takes bullets from their pools, keeps them in m_listBullet while their Update returns true, and
 * frees them at once or after a delay. The Create methods share one template, which may run in the
 * middle of the update pass and then appends to the list that is being walked. An ended bullet
 * that needs a delay waits in m_listDelayDestroy for its timer.
 */
#include "BattleCore/combat/bullets/BulletMgr.h"

#include <utility>

#include "BattleCore/combat/bullets/FlyBullet.h"
#include "BattleCore/combat/bullets/LightChainBullet.h"
#include "BattleCore/combat/bullets/RayBullet.h"
#include "BattleCore/combat/bullets/ShootPointBullet.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleContextGlobalAttr.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/ScopeExit.h"

namespace BattleCore {

// Admission comes before Alloc, so a refused shot takes nothing from the pool. A bullet that fails
// in Create goes back through SelfDestroy and never enters the list.
template <class Kind, class Param>
Kind* BulletMgr::CreateBullet(const CreateBulletBaseParam& base, const Param& param) {
  if (!AdmitNewBullet(base)) return nullptr;

  Kind* bullet = Context().Pool<Kind>().Alloc();
  bullet->InitEntity(Context());
  if (!alive(base.caster) || !bullet->Create(base, param)) {
    BLogger::Error("bullet create failed, SkillId[{0}]", base.skill->SkillID);
    bullet->SelfDestroy();
    return nullptr;
  }
  m_listBullet.push_back(bullet);
  return bullet;
}

bool BulletMgr::AdmitNewBullet(const CreateBulletBaseParam& base) {
  SkillCaster* skillCaster = base.caster ? base.caster->Caster : nullptr;
  if (!skillCaster || skillCaster->RepeatTriggerMgr().IsDestroyed()) {
    BLogger::EditorWarning("SkillId[{0}] repeat mgr is destroy", base.skill->SkillID);
    return false;
  }
  if (!m_bornInPass) return true;

  // The count runs on past the limit, so that the error is logged once a pass, at bullet 10,001,
  // and not for each one refused.
  const int32_t count = ++*m_bornInPass;
  if (count == kMaxBulletsBornInOnePass + 1) {
    BLogger::Error("more than {0} bullets in one tick, the rest is not fired, SkillId[{1}]", kMaxBulletsBornInOnePass,
                   base.skill->SkillID);
  }
  return count <= kMaxBulletsBornInOnePass;
}

FlyBullet* BulletMgr::CreateFlyBullet(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param) {
  return CreateBullet<FlyBullet>(base, param);
}

RayBullet* BulletMgr::CreateRayBullet(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param) {
  return CreateBullet<RayBullet>(base, param);
}

ShootPointBullet* BulletMgr::CreateShootPointBullet(const CreateBulletBaseParam& base,
                                                    const CreateShootPointBulletParam& param) {
  return CreateBullet<ShootPointBullet>(base, param);
}

LightChainBullet* BulletMgr::CreateLightChainBullet(const CreateBulletBaseParam& base,
                                                    const CreatLightChainBulletParam& param) {
  return CreateBullet<LightChainBullet>(base, param);
}

void BulletMgr::ClearFlyBulletBySide(ActorEntitySide side) {
  for (Bullet* bullet : m_listBullet) {
    auto* flyBullet = dynamic_cast<FlyBullet*>(bullet);
    if (flyBullet && flyBullet->TargetSide().IsMatch(side)) flyBullet->MarkWaitDestroy();
  }
}

void BulletMgr::FixedUpdate() {
  UpdateBullets();
  for (size_t i = 0; i < m_listBullet.size(); ++i) m_listBullet[i]->FlushVisualEvent();
}

void BulletMgr::OnDestroy() {
  // Each list is emptied before its bullets are destroyed, so whatever SelfDestroy sets off does
  // not find them there.
  for (Bullet* bullet : std::exchange(m_listBullet, {})) bullet->SelfDestroy();
  for (Bullet* bullet : std::exchange(m_listDelayDestroy, {})) bullet->SelfDestroy();
  SkillRepeatMgr::DestroyWaitingManagers(Context());
}

// A slow-down of exactly 1 stops bullets; a greater one leaves them a hundredth of their speed.
FP BulletMgr::SlowedDeltaTime() const {
  FP slowDown = Context().globalAttr->AttrData().m_bulletDecSpeed;
  if (slowDown > 1) slowDown = 1 - FP::EN2;
  // A slow-down of 0.25 leaves three quarters of the tick; a negative one does not speed bullets
  // up.
  return slowDown > 0 ? Context().deltaTime * (1 - slowDown) : Context().deltaTime;
}

void BulletMgr::UpdateBullets() {
  m_bornInPass = 0;
  const ScopeExit endPass([this] { m_bornInPass.reset(); });
  const FP slowedDeltaTime = SlowedDeltaTime();

  size_t index = 0;
  // An index, not an iterator: Update may create bullets, and push_back may then move the vector's
  // storage.
  while (index < m_listBullet.size()) {
    Bullet& bullet = *m_listBullet[index];
    const bool isSlowed = bullet.TargetSide().IsMatch(ActorEntitySide::SideAtk);
    // Only the tick length is slowed; the clock passed beside it is not, so start delays and life
    // times run on as usual.
    if (bullet.Update(Context().time, isSlowed ? slowedDeltaTime : Context().deltaTime)) {
      ++index;
      continue;
    }
    // The last bullet fills the gap and index stays, so that it is updated next: when A of A, B, C
    // ends, C comes before B.
    m_listBullet[index] = m_listBullet.back();
    m_listBullet.pop_back();
    Release(bullet);
  }
}

void BulletMgr::Release(Bullet& bullet) {
  const FP delay = bullet.DelayDestroyTime();
  if (delay <= 0) {
    bullet.SelfDestroy();
    return;
  }
  m_listDelayDestroy.push_back(&bullet);
  bullet.DelayTimer().StartOnce(Context(), "bullet", delay, [this, &bullet] {
    // Off the list first, or OnDestroy could destroy a bullet that is already back in its pool.
    std::erase(m_listDelayDestroy, &bullet);
    bullet.SelfDestroy();
  });
}

}  // namespace BattleCore
