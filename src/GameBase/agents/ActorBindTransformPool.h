// Keeps riders in the saddle: once a frame each one's bind point is put onto that of his mount.
#pragma once

#include <memory>
#include <vector>

#include "Engine/Scene/Transform.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class ActorBindTransformAgent : public RefTarget {
 public:
  bool IsValid() const { return m_tranActorBind && m_transHorseBind; }
  void SetBindTransform(Transform* tranActorBind, Transform* transHorseBind);
  // Does nothing while a point is missing.
  void ApplyBind() const;

 private:
  Ref<Transform> m_tranActorBind;
  Ref<Transform> m_transHorseBind;
};

// It owns the agents; their users hold a Ref.
namespace ActorBindTransformPool {

ActorBindTransformAgent& CreateBindTransform();
// Null, which a Ref to a destroyed agent gives, does nothing.
void DestroyBindTranform(const ActorBindTransformAgent* agent);
int BindCount();
void LateLoop();

}  // namespace ActorBindTransformPool

}  // namespace TzGame
