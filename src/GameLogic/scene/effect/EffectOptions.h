// How an effect of the scene is to be shown; what is not named keeps its default.
#pragma once

#include <cstdint>

namespace TzGame {

// Hit and skill effects are capped by the parameters HitEffectMaxNum and SkillEffectMaxNum.
enum class EffectNumLimitType { NotLimit, HitEffect, SkillEffect };

struct EffectNumLimitParam {
  EffectNumLimitType LimitType = EffectNumLimitType::NotLimit;
  bool ForceCreate = false;  // even at the limit; it is counted all the same
};

struct EffectOptions {
  float scale = 1;
  float duration = 0;       // game seconds from the call; with 0 it lives until it is destroyed
  float delayDestroy = 0;   // how long it lives on after that
  float delayShowTime = 0;  // for an effect at a world position
  bool syncRot = false;     // for one that follows: it turns with its source
  EffectNumLimitParam numLimit = {};
};

// The course of a beam.
struct EffectLineOptions {
  int32_t colliderLayerMask = 0;  // of the battle's colliders that reflect it
  int colliderCount = 0;          // of its straight pieces
  float maxDistance = 0;          // of each piece; 0 is 100
};

}  // namespace TzGame
