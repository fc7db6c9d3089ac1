// Finds the line, trail and wind-down components of effect objects.
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "GameBase/effects/ComplexLineRenderController.h"
#include "GameBase/effects/EffectDestroyCtr.h"
#include "GameBase/effects/LineRenderController.h"
#include "GameBase/effects/LocalTrailRender.h"

namespace TzGame {

// Lets callers find effect components through interfaces, without knowing the concrete classes. A
// null object and a missing component both give null. The results are plain pointers, so no
// ownership passes to the caller.
class ScriptBehaviourImp : public IScriptBehaviour {
 public:
  ILineRenderController* GetLineRenderCmpt(SceneObject* go, bool includeChild) override {
    return Find<LineRenderController>(go, includeChild);
  }
  // Shares its interface with GetLineRenderCmpt but searches for another class; neither method
  // falls back to the other's.
  ILineRenderController* GetComplexLineRenderCmpt(SceneObject* go, bool includeChild) override {
    return Find<ComplexLineRenderController>(go, includeChild);
  }
  ILocalTrailRender* GetLocalTrailRender(SceneObject* go, bool includeChild) override {
    return Find<LocalTrailRender>(go, includeChild);
  }
  // This lookup has no child option and asks the object itself alone.
  IEffectDestroy* GetEffectDestroyCmpt(SceneObject* go) override { return go ? go->Get<EffectDestroyCtr>() : nullptr; }

 private:
  template <class T>
  static T* Find(const SceneObject* go, bool includeChild) {
    if (!go) return nullptr;
    // The flag chooses between two lookups; the second is not tried when the first finds nothing.
    return includeChild ? go->GetBelow<T>() : go->Get<T>();
  }
};

}  // namespace TzGame
