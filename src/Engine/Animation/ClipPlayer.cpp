/*
 * Poses nodes from the tracks of one clip. Play binds the tracks to joints, one for each node they
 * move; Advance samples them, blends from the pose shown before, writes what has changed and sends
 * the events passed. Joints outlive the clip that made them, because they hold the rest pose and
 * lead nodes back to it that the next clip does not move.
 */
#include "Engine/Animation/ClipPlayer.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Math/Blend.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/UiRect.h"

namespace Engine {
namespace {

constexpr float kBlendSeconds = 0.08f;

}  // namespace

void ClipPlayer::Play(std::shared_ptr<const AnimationClip> clip, bool loops) {
  std::erase_if(m_joints, [](const Joint& joint) { return !joint.transform; });
  for (Joint& joint : m_joints) {
    joint.tracks = {};
    joint.blendedFrom = joint.shown;
    // A clip may end a whole turn from where it began, which must not be wound back.
    Vector3& degrees = joint.blendedFrom[static_cast<size_t>(Channel::Rot)];
    // So 370 becomes 10, and 350 becomes -10.
    degrees = {std::remainder(degrees.x, 360.0f), std::remainder(degrees.y, 360.0f), std::remainder(degrees.z, 360.0f)};
  }
  m_blend = m_clip ? 0 : 1;
  m_clip = std::move(clip);
  m_loops = loops;
  m_passes = 0;
  m_isFresh = true;
  BindTracks(m_owner.Object());
}

void ClipPlayer::Advance(float seconds) {
  // A clip shorter than the blend ends before it, so both are awaited. After that the nodes are
  // left alone.
  if (!m_clip || (!m_loops && HasPlayedOnce() && m_blend == 1)) return;
  // A little early, so that an event at the very start is passed too.
  const double passesBefore = std::exchange(m_isFresh, false) ? -1e-6 : m_passes;
  // Counted in clip lengths: 3 seconds of a clip of 2 make 1.5, which shows share 0.5 in a loop
  // and is cut to 1 otherwise.
  m_passes += std::max(seconds, 0.0f) / m_clip->seconds;
  if (!m_loops) m_passes = std::min(m_passes, 1.0);
  m_blend = Clamp01(m_blend + std::max(seconds, 0.0f) / kBlendSeconds);

  const auto share = static_cast<float>(m_loops ? m_passes - std::floor(m_passes) : m_passes);
  for (Joint& joint : m_joints) {
    Offsets offsets = kAtRest;
    for (size_t channel = 0; channel < kChannelCount; ++channel) {
      if (joint.tracks[channel]) offsets[channel] = joint.tracks[channel]->Sample(share);
      if (m_blend < 1) offsets[channel] = Lerp(joint.blendedFrom[channel], offsets[channel], m_blend);
    }
    Show(joint, offsets);
  }
  // Comes last, since a receiver may play another clip or reset this player.
  SendEvents(passesBefore);
}

void ClipPlayer::ShowRestPose() {
  for (Joint& joint : m_joints) Show(joint, kAtRest);
}

void ClipPlayer::Reset() {
  ShowRestPose();
  m_joints.clear();
  m_clip = nullptr;
}

void ClipPlayer::BindTracks(SceneObject& node) {
  const bool isOwner = &node == &m_owner.Object();
  if (!isOwner && node.Get<Animator>()) return;
  for (const AnimationTrack& track : m_clip->tracks) {
    if (track.node != node.Name() && !(isOwner && track.node == ".")) continue;
    JointOf(node.GetTransform()).tracks[static_cast<size_t>(track.channel)] = &track;
  }
  for (SceneObject* child : node.Children()) BindTracks(*child);
}

ClipPlayer::Joint& ClipPlayer::JointOf(Transform& transform) {
  for (Joint& joint : m_joints) {
    if (joint.transform.Get() == &transform) return joint;
  }
  // The rest pose is read once, when the node is first bound. Reading it again for each clip would
  // take a half-played pose for rest. The place is not kept, as Show moves it by differences.
  return m_joints.emplace_back(Joint{transform, transform.LocalRotation(), transform.LocalScale()});
}

// What no clip changes is not written, and a place changes by steps: layout and code may move the node meanwhile.
void ClipPlayer::Show(Joint& joint, const Offsets& offsets) {
  Transform* transform = joint.transform.Get();
  if (!transform) return;
  const auto& [at, degrees, scale, alpha] = offsets;
  const auto& [lastAt, lastDegrees, lastScale, lastAlpha] = joint.shown;
  // A node at 5 whose offset goes from 1 to 3 ends at 7; moved to 9 meanwhile, it ends at 11.
  if (at != lastAt) transform->SetLocalPosition(transform->LocalPosition() - lastAt + at);
  if (degrees != lastDegrees) transform->SetLocalRotation(joint.restRotation * Quaternion::Euler(degrees));
  if (scale != lastScale) transform->SetLocalScale(Scaled(joint.restScale, scale));
  if (UiRect* rect = alpha != lastAlpha ? UiRect::Of(&transform->Object()) : nullptr) rect->SetAlpha(alpha.x);
  joint.shown = offsets;
}

void ClipPlayer::SendEvents(double passesBefore) const {
  std::vector<int> due;
  for (const AnimationClip::Event& event : m_clip->events) {
    // The end of a pass that has not been played is not the start of this one.
    const double reached = std::floor(m_passes - event.share);
    // An event at 0.25 is passed between 0.2 and 0.3, where the floor rises from -1 to 0. A step
    // from 0.2 to 3.3 raises it to 3 and still sends once.
    if (reached >= 0 && reached > std::floor(passesBefore - event.share)) due.push_back(event.id);
  }
  const auto& components = m_owner.Object().Components();
  for (const int id : due) {
    // Goes by index, since a receiver may add components meanwhile.
    for (size_t i = 0; i < components.size(); ++i) {
      auto* receiver = dynamic_cast<AnimationEventReceiver*>(components[i].get());
      if (receiver && !components[i]->IsDestroyed()) receiver->OnAnimEventHandle(id);
    }
  }
}

}  // namespace Engine
