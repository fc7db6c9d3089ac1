/*
 * Answers questions about obstacles and ground with sphere, ray and line casts. The sphere casts
 * fall back to a ray from the same origin, and both ground lookups share one downward ray that
 * takes only x and z from the point.
 */
#include "GameBase/scene/DPhysics.h"

namespace TzGame::DPhysics {
namespace {

std::optional<Vector3> CastDown(Vector3 pos, float fromHeight, float length, uint32_t layerMask) {
  const std::optional<CastHit> hit = Physics::RayCast({pos.x, fromHeight, pos.z}, -Vector3::Up(), length, layerMask);
  return hit ? std::optional(hit->point) : std::nullopt;
}

}  // namespace

std::optional<CastHit> SphereOrLineCast(Vector3 origin, float radius, Vector3 dir, float maxDistance,
                                        uint32_t layerMask, Triggers triggers) {
  if (auto hit = Physics::SphereCast(origin, radius, dir, maxDistance, layerMask, triggers)) return hit;
  // The sphere's front reaches its radius beyond the centre's way, so the ray must be longer to
  // cover the same stretch.
  return Physics::RayCast(origin, dir, radius + maxDistance, layerMask, triggers);
}

std::optional<float> SphereOrLineCastForActor(Vector3 origin, float radius, Vector3 dir, float maxDistance,
                                              uint32_t layerMask) {
  origin.y = DMoveUtil::MoveCheckHeight;
  dir.y = 0;
  if (const auto hit = Physics::SphereCast(origin, radius, dir, maxDistance, layerMask)) return hit->distance;
  const auto hit = Physics::RayCast(origin, dir, radius + maxDistance, layerMask);
  // A ray measures from the centre, so the radius comes off: with radius 0.5, a hit at 1.2 leaves
  // 0.7, and one at 0.3 leaves 0.
  return hit ? std::optional(std::max(hit->distance - radius, 0.0f)) : std::nullopt;
}

bool LinecastCheck(Vector3 startPos, Vector3 endPos, uint32_t layerMask) {
  return Physics::LineCast(startPos, endPos, layerMask).has_value();
}

std::optional<Vector3> CastPositionOntoGround(Vector3 pos, uint32_t layerMask) {
  // Runs from height 10001 down to -9999.
  return CastDown(pos, MAX_SCENE_SIZE + 1, 2 * MAX_SCENE_SIZE, layerMask);
}

std::optional<Vector3> CastPositionOntoGround(Vector3 pos, float maxHeight, uint32_t layerMask) {
  return CastDown(pos, maxHeight, 2 * maxHeight, layerMask);
}

}  // namespace TzGame::DPhysics
