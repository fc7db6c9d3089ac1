#include "Engine/Animation/SkeletonAnimation.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"

namespace Engine {

void SkeletonAnimation::SetAnimationName(std::string_view name) {
  if (name != m_playing || loop != m_player.Loops()) Start(name, loop);
}

void SkeletonAnimation::Replay(std::string_view name, bool loops) {
  m_player.Reset();
  m_playing.clear();
  Start(name, loops);
}

void SkeletonAnimation::ListFields(Fields& fields) {
  fields("controller", m_controller);
  fields("animation", m_firstAnimation);
  fields("loop", loop);
  fields("timeScale", timeScale);
}

void SkeletonAnimation::OnCreated() {
  if (m_playing.empty()) Start(m_firstAnimation, loop);
}

void SkeletonAnimation::OnUpdate() { Advance(Clock::Delta()); }

// An unknown name leaves the last animation playing.
void SkeletonAnimation::Start(std::string_view name, bool loops) {
  if (name.empty()) {
    m_player.Stop();
    m_playing.clear();
    return;
  }
  const auto controller = FindAuthoredController(*this, m_controller);
  const AnimatorController::State* state = controller ? controller->FindState(name) : nullptr;
  if (!state) return;
  m_playing = name;
  m_player.Play(state->clip, loops);
}

}  // namespace Engine
