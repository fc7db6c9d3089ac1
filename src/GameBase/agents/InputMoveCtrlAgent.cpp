/*
 * Casts a short line from the hero along his wanted direction and, on a hit, measures how much of
 * that direction runs along the border.
 */
#include "GameBase/agents/InputMoveCtrlAgent.h"

#include "Engine/Physics/Physics.h"

namespace TzGame {

std::optional<float> InputMoveCtrlAgent::CheckColliderWall(Vector3 heroPos, Vector2 prefDir) {
  constexpr float kReach = 0.2f;
  constexpr float kLeastSlide = 0.03f;
  const Vector3 direction = Vector3{prefDir.x, 0, prefDir.y}.Normalized();
  const uint32_t border = 1u << Layers::IndexOf("Collider_Boundary");
  const std::optional<CastHit> hit = Physics::LineCast(heroPos, heroPos + direction * kReach, border);
  if (!hit) return 1.0f;
  const Vector3 alongBorder = Vector3{hit->normal.z, 0, -hit->normal.x}.Normalized();
  // Meeting the border at 45 degrees leaves about 0.71; head on it is 0, which gives none.
  const float share = std::abs(Dot(alongBorder, direction));
  return share > kLeastSlide ? std::optional(share) : std::nullopt;
}

}  // namespace TzGame
