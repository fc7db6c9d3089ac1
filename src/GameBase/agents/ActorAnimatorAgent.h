// Hands parameters to all animators of an actor, and remembers them for one that comes later.
#pragma once

#include "Engine/Animation/Animator.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

// Animators that have been destroyed are skipped. Ids come from Animator::StringToHash.
class ActorAnimatorAgent {
 public:
  // One that it has already, or none, changes nothing.
  void AddAnimator(Animator* anim);
  void RmvAnimator(const Animator* anim);
  // The remembered values stay.
  void ClearAnimator() { m_listAnimator.clear(); }
  void Destroy() { ClearAnimator(); }
  void ClearAllValue();

  void SetBool(int id, bool value) { SetFloat(id, value ? 1 : 0); }
  void SetInteger(int id, int value) { SetFloat(id, static_cast<float>(value)); }
  void SetFloat(int id, float value);
  // Triggers are not remembered.
  void SetTrigger(int id);
  void ResetTrigger(int id);
  void SetSpeed(float speed);
  void SetAnimCullingMode(AnimatorCullingMode mode);

  // Gives it all that is remembered. Both take null.
  void RecoveryAnimator(Animator* animator) const;
  // The same after it has forgotten its state and looked for its nodes anew.
  void ReBindAnimator(Animator* animator) const;

 private:
  struct Values {
    // An animator keeps all kinds of parameters as numbers.
    std::vector<std::pair<int, float>> parameters;
    float speed = 1;
    AnimatorCullingMode cullingMode = AnimatorCullingMode::CullUpdateTransforms;
  };

  const std::vector<Ref<Animator>>& Living();

  std::vector<Ref<Animator>> m_listAnimator;
  Values m_values;
};

}  // namespace TzGame
