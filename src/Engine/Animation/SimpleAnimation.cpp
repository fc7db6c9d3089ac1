/*
 * Plays the clip of a controller's first state and ignores conditions and parameters, for objects
 * that need no choice.
 */
#include "Engine/Animation/SimpleAnimation.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"

namespace Engine {

void SimpleAnimation::Play() {
  const auto controller = FindAuthoredController(*this, m_controller);
  if (!controller || controller->states.empty()) return;
  const auto& clip = controller->states.front().clip;
  m_player.Play(clip, clip->loops);
  // A step of no length poses the nodes at once instead of with the next update.
  m_player.Advance(0);
}

void SimpleAnimation::ListFields(Fields& fields) {
  fields("controller", m_controller);
  fields("plays", m_playsAtOnce);
}

void SimpleAnimation::OnEnabled() {
  if (m_playsAtOnce) Play();
}

void SimpleAnimation::OnUpdate() { Advance(Clock::Delta()); }

}  // namespace Engine
