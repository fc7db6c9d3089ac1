// What the bullet manager must be told to create a bullet of each kind.
#pragma once

#include <memory>
#include <optional>

#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;
class SkillShootPointNumLimit;
struct SkillBaseConfg;
struct SkillElemBullet;
struct SkillElemLightChain;
struct SkillElemShootPoint;

// Who fires, and with which skill's id and damage definitions.
struct CreateBulletBaseParam {
  ActorEntity* caster = nullptr;
  const SkillBaseConfg* skill = nullptr;
};

// Also for rays, which read only the element, the position and the forward.
struct CreatFlyBulletParam {
  const SkillElemBullet* elemData = nullptr;
  TSVector initPos = TSVector::one;
  TSVector initForward = TSVector::one;
  // Where a bullet with gravity comes down.
  std::optional<TSVector> destPos{};
  ActorEntity* target = nullptr;
  FP damageRatio = 1;
  FP fiveEleDamageRatio = 1;
  FP rangeRatio = 1;
  // The actor from whom the bullet starts, and whom it passes once.
  ActorEntity* firstIgnorActor = nullptr;
  // The first hit test starts at the caster instead of initPos, so that nobody in between is missed.
  bool fromCastBullet = true;
};

struct CreateShootPointBulletParam {
  const SkillElemShootPoint* elemData = nullptr;
  // Without a fixed position the point is placed on the caster or on the target, as its element says.
  std::optional<TSVector> fixedPos{};
  ActorEntity* target = nullptr;
  std::shared_ptr<SkillShootPointNumLimit> shareLimit{};
  FP damageRatio = 1;
  FP fiveEleDamageRatio = 1;
};

struct CreatLightChainBulletParam {
  const SkillElemLightChain* elemData = nullptr;
  TSVector initPos{};
  ActorEntity* target = nullptr;
  // When set, the first jump goes here, whatever the element says.
  ActorEntity* firstSelectActor = nullptr;
};

}  // namespace BattleCore
