// Which clip an animator plays for which parameters: a list of states, of which the first that is met wins.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>

#include "Engine/Animation/AnimationClip.h"

namespace Engine {

// The id under which a parameter is set. Never 0, which stands for no parameter.
constexpr int AnimatorParameterId(std::string_view name) {
  uint32_t hash = 2166136261u;
  for (const char letter : name) hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619u;
  return static_cast<int>(hash >> 1 | 1);
}

struct AnimatorController {
  struct State {
    bool IsConditional() const { return parameter != 0; }

    // That of its clip, unless a derived controller has exchanged the clip.
    std::string name;
    std::shared_ptr<const AnimationClip> clip;
    int parameter = 0;
    std::optional<float> value = {};  // without one: anything but 0
    int speedParameter = 0;
    // Its clip plays to the end though the parameter is cleared, unless an earlier state takes over.
    bool holds = false;
  };

  // Null for an unknown name.
  const State* FindState(std::string_view name) const {
    for (const State& state : states) {
      if (state.name == name) return &state;
    }
    return nullptr;
  }

  std::vector<State> states;
};

}  // namespace Engine
