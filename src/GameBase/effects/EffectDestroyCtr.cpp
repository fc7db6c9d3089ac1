/*
 * Winding down hides some objects at once, stops the emission of particles and raises a flag for
 * animators. A member remembers this, so that the next activation brings the hidden objects back.
 */
#include "GameBase/effects/EffectDestroyCtr.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {

void EffectDestroyCtr::DelayDestroy() {
  m_setDisappeared = true;
  SetObjectsActive(false);
  SetEmission(false);
  SetDestroyFlag(true);
}

void EffectDestroyCtr::ListFields(Fields& fields) {
  fields("DestroyImmediatelyObjects", DestroyImmediatelyObjects);
  fields("DestroyLateParticles", DestroyLateParticles);
  fields("DestroyAnimators", DestroyAnimators);
}

void EffectDestroyCtr::OnEnabled() {
  SetEmission(true);
  // Only objects hidden by DelayDestroy are shown again, so a first activation leaves their states
  // alone. The animators' flag is not lowered here; PlayNormalAnimations does that.
  if (std::exchange(m_setDisappeared, false)) SetObjectsActive(true);
}

void EffectDestroyCtr::SetObjectsActive(bool active) const {
  for (const Ref<SceneObject>& object : DestroyImmediatelyObjects) {
    if (object) object->SetActive(active);
  }
}

void EffectDestroyCtr::SetEmission(bool emits) const {
  for (const Ref<Particles>& particles : DestroyLateParticles) {
    if (particles) particles->SetEmission(emits);
  }
}

void EffectDestroyCtr::SetDestroyFlag(bool flag) const {
  for (const Ref<Animator>& animator : DestroyAnimators) {
    if (animator) animator->SetBool(Animator::StringToHash("Destroy"), flag);
  }
}

}  // namespace TzGame
