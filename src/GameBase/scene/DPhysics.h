// Casts in the shown scene that combine or fix the engine's plain ones (Engine/Physics/Physics.h).
#pragma once

#include <algorithm>
#include <optional>

#include "Engine/Physics/Physics.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

struct DMoveUtil {
  // Nothing stands lower. The actor manager sets it from its parameter.
  static inline float GroundHeight = 0;
  static constexpr float MoveCheckHeight = 0.5f;

  static Vector3 MoveToGround(Vector3 pos) { return {pos.x, std::max(pos.y, GroundHeight), pos.z}; }
};

namespace DPhysics {

inline constexpr float MAX_SCENE_SIZE = 10000;

// A sphere does not meet what it starts in; a ray then looks for that.
std::optional<CastHit> SphereOrLineCast(Vector3 origin, float radius, Vector3 dir, float maxDistance,
                                        uint32_t layerMask, Triggers triggers = Triggers::Default);
// How far a body of that radius can walk before it meets something; nothing when the way is free.
std::optional<float> SphereOrLineCastForActor(Vector3 origin, float radius, Vector3 dir, float maxDistance,
                                              uint32_t layerMask);
bool LinecastCheck(Vector3 startPos, Vector3 endPos, uint32_t layerMask);
// The highest ground above or below the point.
std::optional<Vector3> CastPositionOntoGround(Vector3 pos, uint32_t layerMask);
// The same for ground within `maxHeight` of the height 0.
std::optional<Vector3> CastPositionOntoGround(Vector3 pos, float maxHeight, uint32_t layerMask);

}  // namespace DPhysics
}  // namespace TzGame
