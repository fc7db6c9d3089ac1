// The masks of the collision layers that stop walking actors and bullets.
#pragma once

#include <cstdint>

#include "BattleCore/kernel/actor/ActorEntitySide.h"

namespace BattleCore {

struct SkillBulletHitLayerMask;

namespace ActorEntityLayer {

int32_t GetActorWalkColliderLayerMask(bool ignoreBox, bool ignoreWater);
int32_t GetSceneColliderLayerMask(const SkillBulletHitLayerMask& data);
int32_t GetAllSceneColliderLayerMask();
int32_t GetMonsterEndPosColliderLayerMask();

// The scene's layers that a bullet hits, and that of the shields of the sides it is meant for.
int32_t GetBulletSceneColliderLayer(ActorEntitySideFilter battleSide, const SkillBulletHitLayerMask& mask);

// The layer, not a mask, of the shield of an actor of that side. All PvP sides share one.
int32_t GetShiledLayer(ActorEntitySide actorSide);

}  // namespace ActorEntityLayer
}  // namespace BattleCore
