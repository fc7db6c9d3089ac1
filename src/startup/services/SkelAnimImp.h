// Carries the game's wishes for flat skeletal figures to the engine's components.
#pragma once

#include "GameBase/services/DSkelAnim.h"

namespace TzGame {

class SkelAnimImp : public ISkelAnim {
 public:
  void SetSkin(SceneObject* go, const std::string& skinName) override;
  Vector3 GetBonePos(SceneObject* go, const std::string& boneName) override;
  // `loop` counts only with `forceReplay`; else the component's own setting does.
  void PlayAnimation(SceneObject* go, const std::string& animName, bool loop, bool forceReplay) override;
  void SetSkeletonScale(SceneObject* go, float scaleX, float scaleY) override;
  void SetMaterialOverride(SceneObject* go, Material* replaceMat, int atlasIdx) override;
  void ClearMaterialOverride(SceneObject* go) override;
  // A skeleton has no state in which it is not valid.
  void SetSkeletonValid(SceneObject*, bool) override {}
  void SetAnimationTimeScale(SceneObject* go, float timeScale) override;
  void SetTextSpacing(SceneObject* go, float spacing) override;
};

}  // namespace TzGame
