// A rotation as three rows, the step between a direction and its quaternion.
#pragma once

#include <string>

#include "QorFixLib/TSVector.h"

namespace BattleCore {

struct TSMatrix {
  static const TSMatrix Identity, Zero;

  FP M11, M12, M13;
  FP M21, M22, M23;
  FP M31, M32, M33;

  // The rows are the right, up and forward axes.
  static TSMatrix LookAt(const TSVector& forward, const TSVector& upwards);
  // The nine raw values.
  std::string ToString() const;
  constexpr int32_t GetHashCode() const {
    return TSVector(M11, M12, M13).GetHashCode() ^ TSVector(M21, M22, M23).GetHashCode() ^
           TSVector(M31, M32, M33).GetHashCode();
  }

  friend constexpr bool operator==(const TSMatrix&, const TSMatrix&) = default;
};

inline constexpr TSMatrix TSMatrix::Identity{1, 0, 0, 0, 1, 0, 0, 0, 1};
inline constexpr TSMatrix TSMatrix::Zero{};

}  // namespace BattleCore
