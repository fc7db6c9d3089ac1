// The engine's layers for the sides of a battle, and for what stops a bullet.
#pragma once

#include <cstdint>

#include "BattleCore/kernel/actor/ActorEntitySide.h"

namespace BattleCore {
struct SkillBulletHitLayerMask;
}

namespace TzGame::ActorLayer {

int GetActorLayerBySide(BattleCore::ActorEntitySide side);
// Ground, walls and items; actors are never part of it.
uint32_t GetSceneColliderLayerMask(const BattleCore::SkillBulletHitLayerMask& hits);

}  // namespace TzGame::ActorLayer
