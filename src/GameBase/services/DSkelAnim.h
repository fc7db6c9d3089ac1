// Skins, bones, animations and materials of skeletal models, and the character spacing of texts.
#pragma once

#include <string>

#include "Engine/Math/Vector.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace Engine {
struct Material;
class SceneObject;
}  // namespace Engine

namespace TzGame {

// Every operation does nothing when the object lacks the component that it needs.
class ISkelAnim {
 public:
  // Virtual, so that an implementation can be destroyed through a pointer to this interface.
  virtual ~ISkelAnim() = default;

  virtual void SetSkin(SceneObject* go, const std::string& skinName) = 0;
  // The answer is a bare vector with no sign of failure. A caller can't tell a missing object
  // component from a bone that happens to be at the returned position.
  virtual Vector3 GetBonePos(SceneObject* go, const std::string& boneName) = 0;
  // With forceReplay a caller asks for a restart even of the animation that is playing already.
  virtual void PlayAnimation(SceneObject* go, const std::string& animName, bool loop, bool forceReplay) = 0;
  virtual void SetSkeletonScale(SceneObject* go, float scaleX, float scaleY) = 0;
  // The replacement applies to one atlas, chosen by atlasIdx, whereas ClearMaterialOverride takes
  // no index and so can't be limited to a single atlas.
  virtual void SetMaterialOverride(SceneObject* go, Material* replaceMat, int atlasIdx) = 0;
  virtual void ClearMaterialOverride(SceneObject* go) = 0;
  virtual void SetSkeletonValid(SceneObject* go, bool valid) = 0;
  virtual void SetAnimationTimeScale(SceneObject* go, float timeScale) = 0;
  // Concerns a text component and not a skeleton, so the object passed here is usually a different
  // one from those given to the other operations.
  virtual void SetTextSpacing(SceneObject* go, float spacing) = 0;
};

// Static front of the service: each call goes unchanged to m_imp. Without an implementation the
// setters do nothing, so game logic can call them without a check of its own.
class DSkelAnim : public BaseClsTemplate<ISkelAnim> {
 public:
  static void SetSkin(SceneObject* go, const std::string& skinName) {
    if (m_imp) m_imp->SetSkin(go, skinName);
  }
  static Vector3 GetBonePos(SceneObject* go, const std::string& boneName) {
    // Without an implementation this gives a default Vector3, which looks like any real position,
    // so it must not be taken as proof that the bone was found.
    return m_imp ? m_imp->GetBonePos(go, boneName) : Vector3{};
  }
  static void PlayAnimation(SceneObject* go, const std::string& animName, bool loop, bool forceReplay) {
    if (m_imp) m_imp->PlayAnimation(go, animName, loop, forceReplay);
  }
  static void SetSkeletonScale(SceneObject* go, float scaleX, float scaleY) {
    if (m_imp) m_imp->SetSkeletonScale(go, scaleX, scaleY);
  }
  static void SetMaterialOverride(SceneObject* go, Material* replaceMat, int atlasIdx) {
    if (m_imp) m_imp->SetMaterialOverride(go, replaceMat, atlasIdx);
  }
  static void ClearMaterialOverride(SceneObject* go) {
    if (m_imp) m_imp->ClearMaterialOverride(go);
  }
  static void SetSkeletonValid(SceneObject* go, bool valid) {
    if (m_imp) m_imp->SetSkeletonValid(go, valid);
  }
  static void SetAnimationTimeScale(SceneObject* go, float timeScale) {
    if (m_imp) m_imp->SetAnimationTimeScale(go, timeScale);
  }
  static void SetTextSpacing(SceneObject* go, float spacing) {
    if (m_imp) m_imp->SetTextSpacing(go, spacing);
  }
};

}  // namespace TzGame
