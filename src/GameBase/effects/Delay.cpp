#include "GameBase/effects/Delay.h"

#include "Engine/Frame/DelayedCalls.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {

void Delay::ListFields(Fields& fields) { fields("delayTime", delayTime); }

void Delay::OnEnabled() {
  if (m_enableMySelf) return;
  m_isHiding = true;
  Object().SetActive(false);
  DelayedCalls::CancelAll(*this);
  DelayedCalls::Add(*this, delayTime, Bind<&Delay::Reappear>(this));
}

// The pool has cancelled the call. A part that stayed hidden would never wake again; the root's flag is the pool's.
void Delay::OnReturnedToPool(const SceneObject& instance) {
  if (std::exchange(m_isHiding, false) && &Object() != &instance) Object().SetActive(true);
}

void Delay::Reappear() {
  m_isHiding = false;
  m_enableMySelf = true;
  Object().SetActive(true);
  m_enableMySelf = false;
}

}  // namespace TzGame
