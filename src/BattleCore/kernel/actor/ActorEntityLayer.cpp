/*
 * Combines collision layers into bit masks for walking and for bullets. Each flag adds one layer,
 * and a mask of 0 contains none. Shields lie on one of two layers, and the side filter of a bullet
 * decides which of them goes into its mask.
 */
#include "BattleCore/kernel/actor/ActorEntityLayer.h"

#include "BattleCore/combat/display/SkillElemBullet.h"
#include "BattleCore/kernel/battle/BattleLayer.h"

namespace BattleCore::ActorEntityLayer {
namespace {

using namespace BattleLayer;

int32_t ShieldMaskOf(ActorEntitySideFilter filter) {
  const bool isAttacker = filter.m_side == ActorEntitySide::SideAtk;
  // A filter for enemies takes the opposite shield: SideAtk gives the defenders' layer, and every
  // other side the attackers'.
  if (filter.m_filterEnemy) return MaskOf(isAttacker ? ColliderDefBox() : ColliderAtkBox());
  if (isAttacker) return MaskOf(ColliderAtkBox());
  // A filter for the own side knows only attackers and defenders; for other sides it adds no
  // shield.
  return filter.m_side == ActorEntitySide::SideDef ? MaskOf(ColliderDefBox()) : 0;
}

}  // namespace

// The boundary is always in the mask, and a true argument leaves a layer out.
int32_t GetActorWalkColliderLayerMask(bool ignoreBox, bool ignoreWater) {
  int32_t mask = MaskOf(BounderLayer());
  if (!ignoreBox) mask |= MaskOf(ColliderSceneBoxLayer());
  if (!ignoreWater) mask |= MaskOf(ColliderSceneWater());
  return mask;
}

int32_t GetSceneColliderLayerMask(const SkillBulletHitLayerMask& data) {
  int32_t mask = 0;
  if (data.m_maskGround) mask |= MaskOf(WalkerLayer());
  if (data.m_maskWall) mask |= MaskOf(BounderLayer());
  if (data.m_maskItem) mask |= MaskOf(ColliderSceneBoxLayer());
  return mask;
}

// Equals GetSceneColliderLayerMask with its three flags set; water is in neither.
int32_t GetAllSceneColliderLayerMask() {
  return MaskOf(WalkerLayer()) | MaskOf(BounderLayer()) | MaskOf(ColliderSceneBoxLayer());
}

int32_t GetMonsterEndPosColliderLayerMask() { return MaskOf(BounderLayer()); }

int32_t GetBulletSceneColliderLayer(ActorEntitySideFilter battleSide, const SkillBulletHitLayerMask& mask) {
  return ShieldMaskOf(battleSide) | GetSceneColliderLayerMask(mask);
}

int32_t GetShiledLayer(ActorEntitySide actorSide) {
  // Relies on the PvP sides being consecutive in the enum; SidePvpMax itself is excluded.
  const bool isPvpSide = actorSide >= ActorEntitySide::SidePvp1 && actorSide < ActorEntitySide::SidePvpMax;
  if (actorSide == ActorEntitySide::SideAtk || isPvpSide) return ColliderAtkBox();
  return actorSide == ActorEntitySide::SideDef ? ColliderDefBox() : 0;
}

}  // namespace BattleCore::ActorEntityLayer
