/*
 * Places one collider in the battle's physics world and keeps it in step with the shot area. Init
 * picks the layer from the caster's side and creates a circle or a box at the origin. SetPosition
 * and SetForward then move and turn it, so they need Init to have run. The 3D x and z become the
 * 2D x and y, and height is dropped.
 */
#include "BattleCore/combat/bullets/ShootPointShieldFunc.h"

#include <utility>

#include "BattleCore/combat/display/SkillShootTestParam.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorFixLib/Physics2D/PhyWorld.h"

namespace BattleCore {

namespace {

constexpr const char* kColliderName = "shootpointshiled";

}  // namespace

void ShootPointShieldFunc::Init(const ActorEntity& caster, const SkillShootTestParam& shape) {
  m_world = caster.Context().world.get();
  const int32_t layer = ActorEntityLayer::GetShiledLayer(caster.Side);
  if (shape.m_type == SkillShootTestType::SHOOTTEST_RADIUS) {
    m_collider =
        m_world->AddCircleCollider(kColliderName, TSVector2::zero, TSVector2::up, shape.m_range.m_radiusOut, layer);
  } else {
    const TSVector2 size{shape.m_rect.m_width, shape.m_rect.m_length};
    m_collider = m_world->AddBoxCollider(kColliderName, TSVector2::zero, TSVector2::up, size, layer);
  }
}

void ShootPointShieldFunc::SetPosition(const TSVector& position) { m_collider->SetPosition({position.x, position.z}); }

void ShootPointShieldFunc::SetForward(const TSVector& forward) {
  m_collider->SetForward(TSVector2(forward.x, forward.z).normalized());
}

void ShootPointShieldFunc::Destroy() {
  // The pointer is cleared as it is handed over, so a second Destroy does nothing.
  if (m_collider) m_world->RemoveObject(std::exchange(m_collider, nullptr));
}

}  // namespace BattleCore
