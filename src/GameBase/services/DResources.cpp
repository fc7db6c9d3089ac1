/*
 * Passes loading, instancing, destroying and cache control to the registered implementation. The
 * AllocObject overloads pack their arguments into one start description, and the text loaders
 * build on the asset and stream loaders. With an empty slot, loads give null or empty results and
 * the counts are 0. Of the asynchronous calls, only LoadResourceAssetAsync and
 * PreloadResourceAssetAsync still call back then.
 */
#include "GameBase/services/DResources.h"

#include <utility>

#include "Engine/Assets/TextAsset.h"
#include "Engine/Frame/DelayedCalls.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DPlatform.h"

namespace TzGame {

SceneObject* DResources::AllocObject(const std::string& resPath, SceneObject* parent, Activation activation) {
  // The nullopt says that no placement was asked for, which is not the same as a placement at
  // position zero.
  return m_imp ? m_imp->AllocObject(resPath, {parent, std::nullopt, activation}) : nullptr;
}

SceneObject* DResources::AllocObject(const std::string& resPath, SceneObject* parent, Vector3 localPosition,
                                     Quaternion localRotation, Activation activation) {
  const InstanceStart::Placement placement{localPosition, localRotation};
  return m_imp ? m_imp->AllocObject(resPath, {parent, placement, activation}) : nullptr;
}

void DResources::AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, SceneObject* parent,
                                  const BAsyncOper* oper, Activation activation) {
  // With an empty slot onLoaded is not called, so a caller must not hold up other work until it
  // comes.
  if (m_imp) m_imp->AllocObjectAsync(resPath, onLoaded, {parent, std::nullopt, activation}, oper);
}

void DResources::AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, SceneObject* parent,
                                  Vector3 localPosition, Quaternion localRotation, const BAsyncOper* oper,
                                  Activation activation) {
  const InstanceStart::Placement placement{localPosition, localRotation};
  if (m_imp) m_imp->AllocObjectAsync(resPath, onLoaded, {parent, placement, activation}, oper);
}

void DResources::AllocObjectAsync(const std::string& resPath, ObjectLoaded onLoaded, SceneObject* parent,
                                  Vector3 localPosition, Vector3 forward, const BAsyncOper* oper) {
  // The Quaternion argument selects the overload above, so this does not call itself. Activation
  // is left at its default because this overload does not take one.
  AllocObjectAsync(resPath, onLoaded, parent, localPosition, Quaternion::LookRotation(forward), oper);
}

void DResources::DestroyObject(SceneObject* object) {
  if (m_imp) m_imp->DestroyObject(object);
}

void DResources::DestroyObject(SceneObject* object, float delaySeconds) {
  if (m_imp) m_imp->DestroyObject(object, delaySeconds);
}

void DResources::DestroyObject(Component* component) {
  // A component goes straight to the scene and not to the implementation. The slot is tested only
  // so that this call, like the others, does nothing while it is empty.
  if (m_imp) SceneObject::Destroy(component);
}

void DResources::DestroyObject(Component* component, float delaySeconds) {
  // The null test has to come first, because the component is dereferenced to register the delayed
  // call on it.
  if (m_imp && component) DelayedCalls::Add(*component, delaySeconds, [component] { SceneObject::Destroy(component); });
}

void DResources::DestroyObjectByTransform(Transform* transform) {
  // Destroys the whole object that the transform belongs to, by way of the SceneObject overload
  // and so through the implementation. Null is ignored.
  if (transform) DestroyObject(&transform->Object());
}

Asset DResources::LoadResourceAsset(const std::string& path, AssetType type, WhenMissing whenMissing) {
  return m_imp ? m_imp->LoadResourceAsset(path, type, whenMissing) : Asset();
}

OptionalText DResources::LoadTextResource(const std::string& path) {
  // A missing asset and an empty slot both end as nullopt, while an asset without text gives an
  // empty string.
  const std::shared_ptr<const TextAsset> asset = LoadResourceAsset<TextAsset>(path);
  if (!asset) return std::nullopt;
  // The text is copied out, so it stays valid after the local reference to the asset is gone.
  return std::string(asset->Text());
}

std::shared_ptr<const Shader> DResources::FindShader(const std::string& name) {
  return m_imp ? m_imp->FindShader(name) : nullptr;
}

void DResources::LoadResourceAssetAsync(const std::string& path, AssetType type, AssetLoaded onLoaded,
                                        const BAsyncOper* oper) {
  // The callback runs inside this call with an empty result, so the caller's state has to be ready
  // for it before the load is requested.
  if (!m_imp) return onLoaded({});
  m_imp->LoadResourceAssetAsync(path, type, onLoaded, oper);
}

void DResources::PreloadResourceAssetAsync(const std::string& path, Delegate<void()> onLoaded, const BAsyncOper* oper) {
  // onLoaded carries no result, so here it only says that the wait is over, not that anything was
  // loaded.
  if (!m_imp) return onLoaded();
  m_imp->PreloadResourceAssetAsync(path, onLoaded, oper);
}

void DResources::PreloadResourceAsset(const std::string& path) {
  // An empty path is skipped here, so callers may pass on an unset one.
  if (m_imp && !path.empty()) m_imp->PreloadResourceAsset(path);
}

std::optional<Bytes> DResources::LoadStreamAsset(const std::string& path, WhenMissing whenMissing) {
  return m_imp ? m_imp->LoadStreamAsset(path, whenMissing) : std::nullopt;
}

OptionalText DResources::LoadStreamTextAsset(const std::string& path) {
  std::optional<Bytes> bytes = LoadStreamAsset(path);
  // Unlike in LoadTextResource, empty content counts as missing.
  if (!bytes || bytes->empty()) return std::nullopt;
  // Going through a TextAsset gives stream files the same conversion to text as text resources.
  // The copy is made before the temporary asset ends.
  return std::string(TextAsset{std::move(*bytes)}.Text());
}

std::optional<Bytes> DResources::LoadLooseTable(const std::string& path) {
  // Loose tables are read by the PC build only. The editor is excluded by a test of its own, in
  // case it reports itself as PC too. With no DPlatform implementation IsPcPlatform is false, so
  // the answer is nullopt.
  if (!DPlatform::IsPcPlatform() || DPlatform::IsEditorPlatform()) return std::nullopt;
  // Silent, because a loose table is optional and its absence is no error.
  return LoadStreamAsset(path, WhenMissing::Silent);
}

void DResources::InitCacheConfig() {
  if (m_imp) m_imp->InitCacheConfig();
}

void DResources::SetGoPoolEnable(bool enable) {
  if (m_imp) m_imp->SetGoPoolEnable(enable);
}

void DResources::SetPoolFullLog(bool log) {
  if (m_imp) m_imp->SetPoolFullLog(log);
}

bool DResources::IsGoPoolEnable() { return m_imp && m_imp->IsGoPoolEnable(); }

void DResources::PauseAllCache() {
  if (m_imp) m_imp->PauseAllCache();
}

void DResources::ResumeAllCache() {
  if (m_imp) m_imp->ResumeAllCache();
}

void DResources::FreeCacheAndPool() {
  if (m_imp) m_imp->FreeCacheAndPool();
}

void DResources::ClearAllDelayDestroy() {
  if (m_imp) m_imp->ClearAllDelayDestroy();
}

void DResources::UnloadBinResource(const std::string& resPath) {
  if (m_imp) m_imp->UnloadBinResource(resPath);
}

void DResources::UnloadUnusedAb(NeverExpireBundles neverExpire) {
  if (m_imp) m_imp->UnloadUnusedAb(neverExpire);
}

void DResources::StartAssetBundleAutoExpire() {
  if (m_imp) m_imp->StartAssetBundleAutoExpire();
}

void DResources::StopAssetBundleAutoExpire() {
  if (m_imp) m_imp->StopAssetBundleAutoExpire();
}

// Asks the implementation, whereas DPlatform::IsUseAssetBundle reads GameCoreConfig, so the two
// can differ, for instance while this slot is empty.
bool DResources::IsUseAssetBundle() { return m_imp && m_imp->IsUseAssetBundle(); }

int DResources::GetAllAssetBundleCount() { return m_imp ? m_imp->GetAllAssetBundleCount() : 0; }

int DResources::GetGoPoolObjectCount() { return m_imp ? m_imp->GetGoPoolObjectCount() : 0; }

int DResources::GetDelayFreeObjectCount() { return m_imp ? m_imp->GetDelayFreeObjectCount() : 0; }

int DResources::GetFreedDelayCount() { return m_imp ? m_imp->GetFreedDelayCount() : 0; }

int DResources::GetCacheResourceCount() { return m_imp ? m_imp->GetCacheResourceCount() : 0; }

void DResources::UnloadUnusedAssets() {
  if (m_imp) m_imp->UnloadUnusedAssets();
}

void DResources::MarkResourceHotUnload(const std::string& resPath) {
  if (m_imp) m_imp->MarkResourceHotUnload(resPath);
}

void DResources::LoadScene(const std::string& name, bool persist) {
  if (m_imp) m_imp->LoadScene(name, persist);
}

void DResources::LoadSceneAsync(const std::string& name, Delegate<void(float progress)> onProgress,
                                Delegate<void()> onLoaded) {
  // With an empty slot neither handler is called, so a loading screen that waits for onLoaded
  // would stay up.
  if (m_imp) m_imp->LoadSceneAsync(name, std::move(onProgress), std::move(onLoaded));
}

// As with the counts above, 0 may also mean that no implementation is registered.
int DResources::GetLuaMemUsed() { return m_imp ? m_imp->GetLuaMemUsed() : 0; }

bool DResources::IsLuaGcRunning() { return m_imp && m_imp->IsLuaGcRunning(); }

}  // namespace TzGame
