/*
 * Evaluates one track at a moment of its clip, adding the wave to the curve through the keys.
 */
#include "Engine/Animation/AnimationClip.h"

#include <algorithm>
#include <numbers>

#include "Engine/Math/Blend.h"

namespace Engine {

Vector3 AnimationTrack::Sample(float share) const {
  const Vector3 swing = wave * std::sin((share * beats + phase) * 2 * std::numbers::pi_v<float>);
  if (keys.empty()) return swing + NeutralValue(channel);
  const auto next = std::ranges::upper_bound(keys, share, {}, &Key::share);
  if (next == keys.begin()) return swing + keys.front().value;
  if (next == keys.end()) return swing + keys.back().value;
  const Key& last = next[-1];
  // Keys 0 at 0.2 and 10 at 0.6, sampled at 0.3, give 0.25: the value is 2.5 if linear, 1.5625 if
  // eased.
  const float way = (share - last.share) / (next->share - last.share);
  return swing + Lerp(last.value, next->value, isLinear ? way : way * way * (3 - 2 * way));
}

}  // namespace Engine
