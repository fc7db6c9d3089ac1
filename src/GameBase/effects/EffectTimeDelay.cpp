/*
 * Each activation schedules one action on the target, and the mode decides what it is.
 * Deactivation cancels what is still pending and reverses an object switch, while emitters and
 * animations stay as they are.
 */
#include "GameBase/effects/EffectTimeDelay.h"

#include "Engine/Animation/SimpleAnimation.h"
#include "Engine/Effects/Particles.h"
#include "Engine/Frame/DelayedCalls.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {

using Mode = EffectTimeDelayMode;

void EffectTimeDelay::ListFields(Fields& fields) {
  fields("ModeSet", ModeSet);
  fields("timeDelay", timeDelay);
  fields("trans", trans);
}

void EffectTimeDelay::OnEnabled() {
  if (!trans || ModeSet == Mode::None) return;
  // The wait begins a frame later, since the one in which an effect is loaded may be long.
  constexpr double kNextFrame = 1e-6;
  // Both calls belong to this component, so CancelAll drops whichever of the two is pending.
  DelayedCalls::Add(*this, kNextFrame,
                    [this] { DelayedCalls::Add(*this, timeDelay, Bind<&EffectTimeDelay::Act>(this)); });
}

void EffectTimeDelay::OnDisabled() {
  DelayedCalls::CancelAll(*this);
  const bool switchesObject = ModeSet == Mode::ObjectOn || ModeSet == Mode::ObjectOff;
  // The reverse of what Act did: ObjectOn ends with the target inactive, ObjectOff with it active.
  // Until Act has run once there is nothing to undo.
  if (trans && switchesObject && m_trigger) trans->Object().SetActive(ModeSet == Mode::ObjectOff);
}

void EffectTimeDelay::Act() {
  m_trigger = true;
  if (!trans) return;
  SceneObject& target = trans->Object();
  if (ModeSet == Mode::ObjectOn || ModeSet == Mode::ObjectOff) return target.SetActive(ModeSet == Mode::ObjectOn);
  // A target without the component that the mode needs is left as it is.
  if (Particles* particles = target.Get<Particles>()) {
    if (ModeSet == Mode::EmitterOn) particles->Play();
    if (ModeSet == Mode::EmitterOff) particles->Stop();
  }
  if (SimpleAnimation* animation = target.Get<SimpleAnimation>()) {
    if (ModeSet == Mode::AnimationStart) animation->Play();
    if (ModeSet == Mode::AnimationStop) animation->Stop();
  }
}

}  // namespace TzGame
