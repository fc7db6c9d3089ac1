// The constants of movement that actors, bullets and levels share.
#pragma once

#include "QorFixLib/TSVector.h"

namespace BattleCore::MoveUtil {

inline constexpr FP GroundHeight = 0;
inline constexpr FP BulletDefultHeight = 1;
// The camera shortens z, so steps and grid cells are this much longer in z than in x.
inline constexpr FP ActorPosScale = FP::One * 123 / 100;
// Wall casts start at this height.
inline constexpr FP MoveCheckHeight = FP::Half;
// A steered actor needn't turn when its direction has this dot product with the commanded one.
inline constexpr FP MaxEqualDot = FP::One * 99 * FP::EN2;

// From `from` to `to` along the ground; not normalised.
constexpr TSVector GetXZForward(const TSVector& to, const TSVector& from) { return {to.x - from.x, 0, to.z - from.z}; }

// The place of `src` at the height of `dest`.
constexpr TSVector SetXZ(const TSVector& dest, const TSVector& src) { return {src.x, dest.y, src.z}; }

constexpr TSVector AtHeight(const TSVector& vector, FP height) { return {vector.x, height, vector.z}; }

}  // namespace BattleCore::MoveUtil
