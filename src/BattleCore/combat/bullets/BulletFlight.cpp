/*
 * Tells the owner each tick whether a bullet still waits, starts, flies on or has lived too long,
 * and tests its path against the scene. Init must run first, since it sets the world, the layer
 * mask and the times that the later calls read.
 */
#include "BattleCore/combat/bullets/BulletFlight.h"

#include "BattleCore/combat/display/SkillElemBullet.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleCoreConfig.h"
#include "QorFixLib/TSMath.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void BulletFlight::Init(const BattleContext& context, const BulletShooter& shooter, const SkillElemBullet& element) {
  m_world = context.world.get();
  m_skillId = shooter.SkillId();
  // In PvP all shields share a layer, so a player's own shield stops his bullets too.
  m_sceneLayerMask = ActorEntityLayer::GetBulletSceneColliderLayer(shooter.targetSide, element.m_layerMask);
  // A delay of up to 0.01 counts as none: the bullet flies at once and Advance never answers
  // Starting, so the owner must do its starting work itself.
  m_isFlying = element.m_bulletData.m_delayMove <= FP::EN2;
  m_startTime = context.time + element.m_bulletData.m_delayMove;
}

BulletFlight::Phase BulletFlight::Advance(FP nowTime) {
  if (!m_isFlying) {
    m_isFlying = nowTime >= m_startTime;
    return m_isFlying ? Phase::Starting : Phase::Waiting;
  }
  if (m_startTime + BattleCoreConfig::MaxBulletLife < nowTime) {
    BLogger::EditorWarning("bullet is fly too long, SKillID[{0}]", m_skillId);
    return Phase::TooLong;
  }
  return Phase::Flying;
}

std::optional<PhyHitInfo> BulletFlight::RaycastScene(const TSVector& start, const TSVector& direction,
                                                     FP distance) const {
  PhyHitInfo hit;
  if (!m_world->Raycast(start, direction, distance, m_sceneLayerMask, hit)) return std::nullopt;
  return hit;
}

// A hit at 0.005 gives 0 instead of a step backwards.
FP BulletFlight::DistanceShortOf(const PhyHitInfo& hit) { return TSMath::Max(0, hit.distance - FP::EN2); }

}  // namespace BattleCore
