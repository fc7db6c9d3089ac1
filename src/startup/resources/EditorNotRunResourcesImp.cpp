/*
 * Answers resource calls straight from the engine's built-in assets and scene objects, and reads
 * stream files through ReadStreamAsset. It keeps no state between calls.
 */
#include "startup/resources/EditorNotRunResourcesImp.h"

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Scene/SceneObject.h"
#include "startup/resources/StreamAssets.h"

namespace TzGame {

void EditorNotRunResourcesImp::DestroyObject(SceneObject* object) { SceneObject::Destroy(object); }

void EditorNotRunResourcesImp::DestroyObject(SceneObject* object, float delaySeconds) {
  SceneObject::DestroyAfter(object, delaySeconds);
}

std::shared_ptr<const Shader> EditorNotRunResourcesImp::FindShader(const std::string& name) {
  return BuiltinAssets::FindShader(name);
}

SceneObject* EditorNotRunResourcesImp::AllocObject(const std::string& resPath, const InstanceStart& start) {
  const std::shared_ptr<const SceneObject> original = BuiltinAssets::Load<SceneObject>(resPath);
  // A path that loads nothing gives null; otherwise the caller gets the address of a fresh copy,
  // not of the shared original.
  return original ? &original->Copy(start.parent) : nullptr;
}

std::optional<Bytes> EditorNotRunResourcesImp::LoadStreamAsset(const std::string& path, WhenMissing whenMissing) {
  return ReadStreamAsset(path, whenMissing);
}

// The unnamed last parameter has no effect: silent or not, the lookup is the same.
Asset EditorNotRunResourcesImp::LoadResourceAsset(const std::string& path, AssetType type, WhenMissing) {
  return BuiltinAssets::Load(path, type);
}

}  // namespace TzGame
