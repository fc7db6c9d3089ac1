/*
 * Applies the game's requests to skeletal figures by looking up the needed component anew on each
 * call. Skin, bones, scale and materials belong to Skeleton, playback to SkeletonAnimation. On a
 * null object or a missing component the setters do nothing.
 */
#include "startup/services/SkelAnimImp.h"

#include "Engine/Animation/Skeleton.h"
#include "Engine/Animation/SkeletonAnimation.h"
#include "Engine/Ui/Text.h"

namespace TzGame {

namespace {

// Folds a null object and a missing component into one null, so callers need only one test.
template <class T>
T* Of(const SceneObject* go) {
  return go ? go->Get<T>() : nullptr;
}

}  // namespace

void SkelAnimImp::SetSkin(SceneObject* go, const std::string& skinName) {
  Skeleton* skeleton = Of<Skeleton>(go);
  if (!skeleton) return;
  skeleton->SetSkin(skinName);
  // Comes after SetSkin, so that the pose is reset with the new skin in place. A figure without
  // this component still gets its skin.
  if (auto* animation = Of<SkeletonAnimation>(go)) animation->SetToSetupPose();
}

Vector3 SkelAnimImp::GetBonePos(SceneObject* go, const std::string& boneName) {
  const Skeleton* skeleton = Of<Skeleton>(go);
  // A missing skeleton and an unknown bone both give a default Vector3, which a caller cannot tell
  // from a bone that really is there.
  return skeleton ? skeleton->BonePosition(boneName).value_or(Vector3()) : Vector3();
}

void SkelAnimImp::PlayAnimation(SceneObject* go, const std::string& animName, bool loop, bool forceReplay) {
  auto* animation = Of<SkeletonAnimation>(go);
  if (!animation) return;
  forceReplay ? animation->Replay(animName, loop) : animation->SetAnimationName(animName);
}

void SkelAnimImp::SetSkeletonScale(SceneObject* go, float scaleX, float scaleY) {
  // The scale is replaced and not multiplied: setting 2 twice leaves 2, not 4.
  if (Skeleton* skeleton = Of<Skeleton>(go)) skeleton->scale = {scaleX, scaleY};
}

void SkelAnimImp::SetMaterialOverride(SceneObject* go, Material* replaceMat, int atlasIdx) {
  Skeleton* skeleton = Of<Skeleton>(go);
  // A null material is ignored and does not remove an earlier override; ClearMaterialOverride is
  // the way to do that.
  if (skeleton && replaceMat) skeleton->OverrideMaterial(atlasIdx, *replaceMat);
}

void SkelAnimImp::ClearMaterialOverride(SceneObject* go) {
  if (Skeleton* skeleton = Of<Skeleton>(go)) skeleton->ClearMaterialOverrides();
}

void SkelAnimImp::SetAnimationTimeScale(SceneObject* go, float timeScale) {
  if (auto* animation = Of<SkeletonAnimation>(go)) animation->timeScale = timeScale;
}

void SkelAnimImp::SetTextSpacing(SceneObject* go, float spacing) {
  // Works on a Text component, so the object needs no skeleton.
  if (Text* text = Of<Text>(go)) text->SetCharacterSpacing(spacing);
}

}  // namespace TzGame
