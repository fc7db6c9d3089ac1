// A movement of named nodes. It is stated against their rest pose, so that one clip fits all models of a rig.
#pragma once

#include <string>
#include <vector>

#include "Engine/Math/Vector.h"

namespace Engine {

// Alpha is that of an interface rectangle.
enum class Channel { At, Rot, Scale, Alpha };
inline constexpr size_t kChannelCount = 4;

// The value with which a channel leaves its node as it is.
constexpr Vector3 NeutralValue(Channel channel) { return channel >= Channel::Scale ? Vector3::One() : Vector3(); }

// One channel of one node: a curve through the keys, plus a sine wave. Times are shares of the clip, from 0 to 1.
struct AnimationTrack {
  struct Key {
    float share = 0;
    Vector3 value;
  };

  Vector3 Sample(float share) const;

  std::string node;  // "." is the animated object itself
  Channel channel = Channel::Rot;
  std::vector<Key> keys = {};
  bool isLinear = false;  // else it eases in and out of every key
  Vector3 wave = {};
  float phase = 0;
  float beats = 1;
};

struct AnimationClip {
  struct Event {
    float share = 0;
    int id = 0;
  };

  std::string name;
  float seconds = 1;
  bool loops = false;
  std::vector<AnimationTrack> tracks = {};
  std::vector<Event> events = {};
};

}  // namespace Engine
