// Winds an effect down instead of cutting it off, and makes it whole again when it is next switched on.
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Effects/Particles.h"
#include "GameBase/services/DScriptBehaviour.h"

namespace TzGame {

class EffectDestroyCtr : public Component, public IEffectDestroy {
 public:
  static constexpr std::string_view kTypeName = "EffectDestroyCtr";

  void DelayDestroy() override;
  void PlayNormalAnimations() const { SetDestroyFlag(false); }

  void ListFields(Fields& fields) override;
  void OnEnabled() override;

  std::vector<Ref<SceneObject>> DestroyImmediatelyObjects;
  std::vector<Ref<Particles>> DestroyLateParticles;  // stop emitting
  std::vector<Ref<Animator>> DestroyAnimators;       // get the parameter "Destroy"

 private:
  void SetObjectsActive(bool active) const;
  void SetEmission(bool emits) const;
  void SetDestroyFlag(bool flag) const;

  bool m_setDisappeared = false;
};

}  // namespace TzGame
