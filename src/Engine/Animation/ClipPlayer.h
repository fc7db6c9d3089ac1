// Plays one clip at a time on the nodes below an object, and blends from the last one.
#pragma once

#include <array>
#include <memory>

#include "Engine/Animation/AnimationClip.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Transform.h"

namespace Engine {

// Hears the events of the clips that are played on its own object.
class AnimationEventReceiver {
 public:
  virtual void OnAnimEventHandle(int eventId) = 0;

 protected:
  ~AnimationEventReceiver() = default;
};

// A track moves every node of its name, but none that an animator further down has for itself.
class ClipPlayer {
 public:
  explicit ClipPlayer(const Component& owner) : m_owner(owner) {}

  // From its start. The nodes move with the next Advance.
  void Play(std::shared_ptr<const AnimationClip> clip, bool loops);
  // However long the step, each event is sent at most once. Its receivers may do anything to this player.
  void Advance(float seconds);
  // The nodes stay as they are.
  void Stop() { m_clip = nullptr; }
  // Until the next Advance of a clip that is still playing.
  void ShowRestPose();
  // Stops, puts the nodes into their rest pose and forgets them, so that the tree may have changed.
  void Reset();

  const AnimationClip* Clip() const { return m_clip.get(); }
  bool Loops() const { return m_loops; }
  bool HasPlayedOnce() const { return m_passes >= 1; }

 private:
  using Offsets = std::array<Vector3, kChannelCount>;
  static constexpr Offsets kAtRest{Vector3(), Vector3(), Vector3::One(), Vector3::One()};

  struct Joint {
    Ref<Transform> transform;
    Quaternion restRotation;
    Vector3 restScale;
    std::array<const AnimationTrack*, kChannelCount> tracks = {};
    Offsets shown = kAtRest;
    Offsets blendedFrom = kAtRest;
  };

  void BindTracks(SceneObject& node);
  Joint& JointOf(Transform& transform);
  static void Show(Joint& joint, const Offsets& offsets);
  void SendEvents(double passesBefore) const;

  const Component& m_owner;
  std::shared_ptr<const AnimationClip> m_clip;
  std::vector<Joint> m_joints;
  bool m_loops = false;
  bool m_isFresh = false;
  double m_passes = 0;
  float m_blend = 1;
};

}  // namespace Engine
