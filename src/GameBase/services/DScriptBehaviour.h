// Finds the line, trail and delayed-destroy components of effect objects.
#pragma once

#include "Engine/Math/Vector.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace Engine {
class SceneObject;
class Transform;
}  // namespace Engine

namespace TzGame {

// Draws a line in one of two ways: SetPosition takes its two ends in a single call, while a line
// of many points goes in through AddPoint, between BeginSetPoint and EndSetPoint.
class ILineRenderController {
 public:
  virtual ~ILineRenderController() = default;

  virtual void SetPosition(Vector3 head, Vector3 tail) = 0;
  virtual void BeginSetPoint() = 0;
  virtual void AddPoint(Vector3 pos) = 0;
  virtual void EndSetPoint() = 0;
};

class ILocalTrailRender {
 public:
  virtual ~ILocalTrailRender() = default;

  virtual void SetAnchorTransform(Transform* trans) = 0;
};

// Reached only through GetEffectDestroyCmpt. DelayDestroy takes no time, so the length of the
// delay is up to the component and not to the caller.
class IEffectDestroy {
 public:
  virtual ~IEffectDestroy() = default;

  virtual void DelayDestroy() = 0;
};

// Each answer is a component of the object, or with `includeChild` of an active descendant, and lives as long as it.
class IScriptBehaviour {
 public:
  virtual ~IScriptBehaviour() = default;

  virtual ILineRenderController* GetLineRenderCmpt(SceneObject* go, bool includeChild) = 0;
  virtual ILineRenderController* GetComplexLineRenderCmpt(SceneObject* go, bool includeChild) = 0;
  virtual ILocalTrailRender* GetLocalTrailRender(SceneObject* go, bool includeChild) = 0;
  // Unlike the other three lookups this has no includeChild, so the component must sit on the
  // object itself and not on a descendant.
  virtual IEffectDestroy* GetEffectDestroyCmpt(SceneObject* go) = 0;
};

// Forwards each lookup to m_imp, the implementation shared through the base class. Without one,
// every lookup gives null, so callers must test the result before they use it.
class DScriptBehaviour : public BaseClsTemplate<IScriptBehaviour> {
 public:
  static ILineRenderController* GetLineRenderCmpt(SceneObject* go, bool includeChild) {
    return m_imp ? m_imp->GetLineRenderCmpt(go, includeChild) : nullptr;
  }
  static ILineRenderController* GetComplexLineRenderCmpt(SceneObject* go, bool includeChild) {
    return m_imp ? m_imp->GetComplexLineRenderCmpt(go, includeChild) : nullptr;
  }
  static ILocalTrailRender* GetLocalTrailRender(SceneObject* go, bool includeChild) {
    return m_imp ? m_imp->GetLocalTrailRender(go, includeChild) : nullptr;
  }
  static IEffectDestroy* GetEffectDestroyCmpt(SceneObject* go) {
    return m_imp ? m_imp->GetEffectDestroyCmpt(go) : nullptr;
  }
};

}  // namespace TzGame
