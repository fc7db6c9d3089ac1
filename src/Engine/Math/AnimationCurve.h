// A value over time: cubic pieces between keys, and the nearest key's value outside them.
#pragma once

#include <string_view>
#include <vector>

namespace Engine {

struct AnimationCurve {
  struct Key {
    float time = 0;
    float value = 0;
    float inSlope = 0;
    float outSlope = 0;
  };

  // One key a line, by rising time: "time value", or "time value inSlope outSlope". Throws a GameError otherwise.
  static AnimationCurve Parse(std::string_view text);

  // 0 for a curve without keys.
  float Evaluate(float time) const;

  std::vector<Key> keys;
};

// In a template the keys stand in one line, with ";" between them.
bool ParseField(std::string_view text, AnimationCurve& curve);

}  // namespace Engine
