/*
 * Passes each setting on to the living animators and stores it, so that a later animator can be
 * brought level. Adding an animator does not do that by itself; RecoveryAnimator has to be called
 * for it. Triggers are passed on without being stored.
 */
#include "GameBase/agents/ActorAnimatorAgent.h"

namespace TzGame {

void ActorAnimatorAgent::AddAnimator(Animator* anim) {
  if (anim && std::ranges::count(Living(), anim, &Ref<Animator>::Get) == 0) m_listAnimator.emplace_back(anim);
}

void ActorAnimatorAgent::RmvAnimator(const Animator* anim) {
  std::erase_if(m_listAnimator, [anim](const Ref<Animator>& held) { return held.Get() == anim; });
}

// Back to the defaults, such as speed 1, for later recoveries; the animators themselves keep what
// they have.
void ActorAnimatorAgent::ClearAllValue() { m_values = {}; }

void ActorAnimatorAgent::SetFloat(int id, float value) {
  for (const Ref<Animator>& animator : Living()) animator->SetFloat(id, value);
  // One entry for each id, so a recovery sets each parameter once, to its latest value.
  for (auto& [known, remembered] : m_values.parameters) {
    if (known != id) continue;
    remembered = value;
    return;
  }
  m_values.parameters.emplace_back(id, value);
}

void ActorAnimatorAgent::SetTrigger(int id) {
  for (const Ref<Animator>& animator : Living()) animator->SetTrigger(id);
}

void ActorAnimatorAgent::ResetTrigger(int id) {
  for (const Ref<Animator>& animator : Living()) animator->ResetTrigger(id);
}

void ActorAnimatorAgent::SetSpeed(float speed) {
  for (const Ref<Animator>& animator : Living()) animator->speed = speed;
  m_values.speed = speed;
}

void ActorAnimatorAgent::SetAnimCullingMode(AnimatorCullingMode mode) {
  for (const Ref<Animator>& animator : Living()) animator->cullingMode = mode;
  m_values.cullingMode = mode;
}

void ActorAnimatorAgent::RecoveryAnimator(Animator* animator) const {
  if (!animator) return;
  animator->speed = m_values.speed;
  animator->cullingMode = m_values.cullingMode;
  for (const auto& [id, value] : m_values.parameters) animator->SetFloat(id, value);
}

void ActorAnimatorAgent::ReBindAnimator(Animator* animator) const {
  // Rebinding has to come first, as it would wipe the values restored below.
  if (animator) animator->Rebind();
  RecoveryAnimator(animator);
}

const std::vector<Ref<Animator>>& ActorAnimatorAgent::Living() {
  // References to destroyed animators read as null, so this removes them from the list.
  RmvAnimator(nullptr);
  return m_listAnimator;
}

}  // namespace TzGame
