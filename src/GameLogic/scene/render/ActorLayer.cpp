/*
 * Maps battle sides and a bullet's hit flags to engine layers.
 */
#include "GameLogic/scene/render/ActorLayer.h"

#include "BattleCore/combat/display/SkillElemBullet.h"
#include "GameLogic/app/GameLayer.h"

namespace TzGame::ActorLayer {

int GetActorLayerBySide(BattleCore::ActorEntitySide side) {
  using enum BattleCore::ActorEntitySide;
  if (side == SideNone) return GameLayer::ActorNoneLayer();
  // The range includes SidePvp1 but not SidePvpMax. Any other side except SideNone and SideAtk
  // falls to the defenders' layer.
  const bool attacks = side == SideAtk || (side >= SidePvp1 && side < SidePvpMax);
  return attacks ? GameLayer::ActorAtkLayer() : GameLayer::ActorDefLayer();
}

uint32_t GetSceneColliderLayerMask(const BattleCore::SkillBulletHitLayerMask& hits) {
  using Engine::Layers::Mask;
  // Each flag adds its own bit; with none set the mask is 0.
  return (hits.m_maskGround ? Mask(GameLayer::WalkerLayer()) : 0) |
         (hits.m_maskWall ? Mask(GameLayer::BounderLayer()) : 0) |
         (hits.m_maskItem ? Mask(GameLayer::ColliderSceneBoxLayer()) : 0);
}

}  // namespace TzGame::ActorLayer
