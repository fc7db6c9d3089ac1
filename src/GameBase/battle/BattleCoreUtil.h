// The presentation's view of the running battle: its tick rate, its colliders, and its numbers as the scene's.
#pragma once

#include <cstdint>
#include <optional>

#include "Engine/Math/Vector.h"
#include "GameBase/EngineNames.h"
#include "QorFixLib/TSVector.h"
#include "QorFixLib/TSVector2.h"

namespace BattleCore {
class Battle;
}

namespace TzGame {

struct BattleRayHit {
  Vector3 point;
  Vector3 normal;
};

struct BattleCoreUtil {
  // The battle client keeps these three up to date.
  static inline BattleCore::Battle* CurrBattle = nullptr;
  static inline int FixedFps = 0;
  static inline float FixedDeltaTime = 0;

  // Over this time a view catches up with its entity.
  static float SmoothDeltaTime() { return FixedDeltaTime * 1.5f; }

  static BattleCore::TSVector VecToTs(Vector3 vec) { return {ToFixed(vec.x), ToFixed(vec.y), ToFixed(vec.z)}; }
  // The scene's ground plane, x and z, is the battle's plane.
  static BattleCore::TSVector2 VecToTs2(Vector3 vec) { return {ToFixed(vec.x), ToFixed(vec.z)}; }
  static BattleCore::TSVector2 Vec2ToTs(Vector2 vec) { return {ToFixed(vec.x), ToFixed(vec.y)}; }
  static Vector3 TsToVec(BattleCore::TSVector vec) { return {vec.x.AsFloat(), vec.y.AsFloat(), vec.z.AsFloat()}; }
  static Vector2 TsToVec2(BattleCore::TSVector2 vec) { return {vec.x.AsFloat(), vec.y.AsFloat()}; }

  // A level ray against the running battle's colliders; none on a miss and while no battle runs.
  static std::optional<BattleRayHit> Raycast(Vector3 origin, Vector3 direction, float maxDistance, int32_t layerMask);

 private:
  static BattleCore::FP ToFixed(float value) { return BattleCore::FP::FromFloat(value); }
};

}  // namespace TzGame
