/*
 * Works out the angle, position and damage shares of each bullet of a shot and hands them to
 * BulletMgr. FireVolley picks the directions, Volley turns them into rows, and FireBullet creates
 * a fly bullet or a ray. The bullets share one parameter block, next, which each step overwrites
 * in part, so a value that is not set again carries over to the following bullet.
 */
#include "BattleCore/combat/bullets/BulletVolley.h"

#include <algorithm>
#include <span>
#include <utility>

#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/combat/display/SkillElemBullet.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorFixLib/TSQuaternion.h"

namespace BattleCore {

namespace {

// In degrees from the forward, in the order of firing.
std::span<const FP> AnglesOf(SkillFixedBulletDir direction) {
  static constexpr FP kForward[] = {0};
  static constexpr FP kBackward[] = {180};
  static constexpr FP kLeftRight[] = {-90, 90};
  static constexpr FP kForwardLeftRight[] = {-45, 45};
  // The same as -135 and 135: 45 degrees to either side of straight back.
  static constexpr FP kBackLeftRight[] = {225, 135};
  switch (direction) {
    case SkillFixedBulletDir::DirForward: return kForward;
    case SkillFixedBulletDir::DirBackward: return kBackward;
    case SkillFixedBulletDir::DirLeftRight: return kLeftRight;
    case SkillFixedBulletDir::DirForwardLeftRight: return kForwardLeftRight;
    case SkillFixedBulletDir::DirBackLeftRight: return kBackLeftRight;
    case SkillFixedBulletDir::DirMax: break;
  }
  return {};
}

template <class T>
T EntryOrOne(const std::vector<T>& entries, int32_t index) {
  // The lists may be shorter than the directions: a missing share or row size counts as 1.
  return std::cmp_less(index, entries.size()) ? entries[index] : T(1);
}

struct Volley {
  void FireFixedDirection(int32_t index) {
    // Taken from origin, not from next, so that the shares of successive directions do not
    // multiply up.
    next.damageRatio = EntryOrOne(group.m_fixDirDamageRatio, index) * origin.damageRatio;
    next.fiveEleDamageRatio = EntryOrOne(group.m_fixDirFiveEleDamageRatio, index) * origin.fiveEleDamageRatio;
    for (const FP degrees : AnglesOf(group.m_fixedDir[index])) {
      FireRow(degrees, EntryOrOne(group.m_fixDirParallelBulletNum, index));
    }
  }

  void FireFanDirection(int32_t index) {
    // Centres the fan on the forward: 4 directions 30 degrees apart start at -45 and go on to -15,
    // 15 and 45.
    const FP firstDegrees = ((group.m_autoDegreeDelta * -1) * (group.m_autoDegreeCount - 1)) / 2;
    FP degrees = firstDegrees + group.m_autoDegreeDelta * index;
    // Limits no more than 0.1 apart count as no spread and take no random draw.
    if (FP::Abs(group.m_degreeRandomDeltaMax - group.m_degreeRandomDeltaMin) > FP::EN1) {
      degrees += context.random.Next(group.m_degreeRandomDeltaMin, group.m_degreeRandomDeltaMax);
    }
    FireRow(degrees, group.m_autoParallelBulletCount);
  }

  // A single bullet starts where the bullet before it did, even if that one was the end of a row: the server's do.
  void FireRow(FP degrees, int32_t parallelCount) {
    const TSQuaternion turn = TSQuaternion::Euler(0, degrees, 0);
    next.initForward = turn * origin.initForward;
    if (parallelCount <= 1 && group.m_fireOffset <= FP::EN2) {
      FireBullet();
      return;
    }

    const TSQuaternion rowRotation = TSQuaternion::LookRotation(origin.initForward) * turn;
    const FP spacing = data.m_parallelBulletDist;
    // Centres the row: 4 bullets 1 apart start at -1.5. The division is done in FP, since the
    // integer -3 / 2 would give -1.
    const FP rowStart = (FP(1 - parallelCount) / 2) * spacing;
    for (int32_t i = 0; i < parallelCount; ++i) {
      next.initPos = origin.initPos + rowRotation * TSVector(rowStart + i * spacing, 0, group.m_fireOffset);
      FireBullet();
    }
  }

  void FireBullet() const {
    if (data.m_bulletType == SkillBulletType::FlyBullet) {
      context.bulletMgr->CreateFlyBullet(base, next);
      return;
    }
    RayBullet* ray = context.bulletMgr->CreateRayBullet(base, next);
    if (ray && createdRays) createdRays->push_back(ray);
  }

  const CreateBulletBaseParam& base;
  const CreatFlyBulletParam& origin;
  std::vector<RayBullet*>* createdRays;
  // The members from here on are initialised from those above them, so the order of declaration
  // matters.
  BattleContext& context = base.caster->Context();
  const SkillBulletData& data = origin.elemData->m_bulletData;
  const SkillBulletGroup& group = data.m_fireGroup;
  CreatFlyBulletParam next = origin;
};

}  // namespace

int32_t FireVolley(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param, int32_t firstDirection,
                   std::vector<RayBullet*>* createdRays) {
  Volley volley{base, param, createdRays};
  const SkillBulletGroup& group = volley.group;
  const bool isFixed = group.m_groupType == SkillBulletFireGroupType::DirFixed;
  const int32_t count = isFixed ? static_cast<int32_t>(group.m_fixedDir.size()) : group.m_autoDegreeCount;
  // In sequence, 5 directions from 0 on fire one and leave 4; otherwise end is count and nothing
  // is left.
  const int32_t end = group.m_needSeqFire ? std::min(count, firstDirection + 1) : count;

  for (int32_t index = firstDirection; index < end; ++index) {
    if (isFixed) {
      volley.FireFixedDirection(index);
    } else {
      volley.FireFanDirection(index);
    }
  }
  return count - end;
}

}  // namespace BattleCore
