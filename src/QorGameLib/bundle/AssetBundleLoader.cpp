// Initialisation, synchronous loads and look-ups; the routines stand in AssetBundleLoaderAsync.cpp.
#include "QorGameLib/bundle/AssetBundleLoader.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Assets/Shader.h"
#include "Engine/Frame/Log.h"
#include "Engine/Template/TemplateLibrary.h"
#include "GameBase/BTickWatcher.h"
#include "QorGameLib/bundle/AssetBundleDepend.h"
#include "QorGameLib/bundle/AssetBundleEncMgr.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/AssetBundleWWWLoader.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

constexpr std::string_view kNotInited = "AssetBundleLoader is not inited";

OptionalText OwnerOf(const std::string& resPath) {
  return AssetBundleDepend::Instance().GetOwnerAbHashPathFromResourcePath(resPath);
}

}  // namespace

// The order matters: the shader bundle is read through the file system, and the warm-up takes it
// from the pool. The flag is set only after these steps, so a call after a failure runs them
// again, while a call after success returns at once.
bool AssetBundleLoader::Init(ReadableNames readableNames) {
  if (m_bInited) return true;
  BLogger::Info("AssetBundle init now..");
  if (!AssetBundleFileMgr::Instance().Init()) {
    BLogger::Error("AssetBundleFileMgr.Init faield");
    return false;
  }
  // The file system may be left from an earlier attempt that failed later on, with remembered
  // answers about files that have changed since.
  AssetBundleFileMgr::Instance().ClearFileExistCache();
  if (!SyncLoadAllDependAsset(AssetBundleUtil::GetShaderBundlePath(), Persist::Yes)) {
    Log::Error("load shader asset bundle failed");
    return false;
  }
  if (GameCoreConfig::InitWarmupShader && !GameCoreConfig::DisableWarmupShader) WarmupAllShaders();
  if (readableNames == ReadableNames::Load) LoadMd5Map();
  // Must be set before the look-ups are handed out: LoadBundleOfTemplate goes through
  // IsResourceAbExist, which logs a fatal error and answers false while the flag is off.
  m_bInited = true;
  TemplateLibrary::Instance().SetLookup(
      Delegate<void(const std::string&)>(Bind<&AssetBundleLoader::LoadBundleOfTemplate>(this)));
  // The look-up stays registered after this function returns, so it tests its reference to the
  // loader at each call.
  Shader::SetLookup([loader = Ref(this)](const std::string& name) {
    if (loader) loader->FindShader(name);
  });
  return true;
}

Asset AssetBundleLoader::LoadResource(const std::string& requestAsset, AssetType type, WhenMissing whenMissing) {
  if (!CheckInited()) return {};
  // Governs only the messages of this function. Errors from opening the bundle or its dependencies
  // are logged in either case.
  const bool logsMiss = whenMissing == WhenMissing::Log;
  const OptionalText owner = OwnerOf(requestAsset);
  if (!owner) {
    if (logsMiss) BLogger::Info("Resource.Load({0}) failed, cant find asset bundle", requestAsset);
    return {};
  }
  if (!SyncLoadAllDependAsset(*owner, Persist::No)) {
    if (logsMiss) BLogger::Info("LoadResource({0}) failed, LoadAllDependsAsset[{1}] error", requestAsset, *owner);
    return {};
  }
  // The bundle needs no null test, because a successful load has just put it in the pool or found
  // it there.
  Asset asset = GetAssetBundle(*owner)->Load(GetResourceFileName(requestAsset), type);
  if (!asset && logsMiss) BLogger::Info("Resource load failed: {0}", requestAsset);
  return asset;
}

std::optional<std::vector<Asset>> AssetBundleLoader::LoadAllResource(const std::string& requestAsset, AssetType type) {
  if (!CheckInited()) return std::nullopt;
  const OptionalText owner = OwnerOf(requestAsset);
  if (!owner) {
    BLogger::Error("LoadAllResource({0}) failed, cant find asset bundle", requestAsset);
    return std::nullopt;
  }
  const std::vector<std::string>* names = AssetBundleDepend::Instance().GetIncResourceNameListInAb(*owner);
  // Checked before loading, so a bundle that isn't a folder is refused without being opened.
  if (!names) {
    BLogger::Error("LoadAllResource failed: {0}, this folder is pack as dir ", requestAsset);
    return std::nullopt;
  }
  if (!SyncLoadAllDependAsset(*owner, Persist::No)) {
    BLogger::Error("SyncLoadAllDependAsset({0}) failed, LoadAllDependsAsset[{1}] error", requestAsset, *owner);
    return std::nullopt;
  }
  const std::shared_ptr<AssetBundle> bundle = GetAssetBundle(*owner);
  std::vector<Asset> assets;
  // The result keeps the order and length of the name list, so places can be matched to names.
  for (const std::string& name : *names) assets.push_back(bundle->Load(name, type));
  return assets;
}

bool AssetBundleLoader::SyncLoadAllDependAsset(const std::string& key, Persist persist) {
  std::unordered_set<std::string> visited;
  // Push and pop enclose the whole recursion, with no return between them, so they stay paired
  // when the load fails.
  AssetBundlePool::Instance().PushAbStack();
  const bool loaded = DoLoadAllDependsAsset(key, visited, persist);
  AssetBundlePool::Instance().PopAbStatck();
  return loaded;
}

std::shared_ptr<const Shader> AssetBundleLoader::FindShader(const std::string& shaderName) {
  if (const auto mapped = m_abShaderMap.find(shaderName); mapped != m_abShaderMap.end()) return mapped->second;
  // With warm-up enabled the map alone decides, and a shader that isn't in it is reported as null
  // without a search. Only with warm-up disabled are shaders fetched one by one.
  if (!GameCoreConfig::DisableWarmupShader) return nullptr;
  const std::shared_ptr<AssetBundle> bundle = GetAssetBundle(AssetBundleUtil::GetShaderBundlePath());
  if (!bundle) return nullptr;
  const OptionalText assetName = AssetBundleDepend::Instance().GetShaderFileName(shaderName);
  // A miss is stored as null too, so the next request for that name ends at the map. A missing
  // bundle, by contrast, is not remembered, and a later call can still succeed.
  return m_abShaderMap[shaderName] = assetName ? bundle->Load(*assetName, AssetType::Any()).As<Shader>() : nullptr;
}

void AssetBundleLoader::WarmupAllShaders() {
  const std::shared_ptr<AssetBundle> bundle = GetAssetBundle(AssetBundleUtil::GetShaderBundlePath());
  if (!bundle) return;
  const BTickWatcher stopwatch;
  const std::vector<Asset> assets = bundle->LoadAllOfKind(Shader::kExtension);
  // The first shader of a name wins, and entries already in the map are kept.
  for (const Asset& asset : assets) m_abShaderMap.try_emplace(asset.As<Shader>()->name, asset.As<Shader>());
  BLogger::Info("Preload shader count:{0}, used time:{1}", assets.size(), stopwatch.ElapseTime());
}

std::shared_ptr<AssetBundle> AssetBundleLoader::GetAssetBundle(const std::string& key) const {
  return AssetBundlePool::Instance().TryGetAssetBundle(key);
}

const std::vector<std::string>& AssetBundleLoader::GetAbAllDependList(const std::string& key) const {
  return AssetBundleDepend::Instance().GetAssetAllDeps(key);
}

bool AssetBundleLoader::IsAllDependAbLoaded(const std::string& key) const {
  const std::vector<std::string>& all = GetAbAllDependList(key);
  // Stops at the first bundle that isn't loaded, so the expiry of those after it is not put off.
  return std::all_of(all.begin(), all.end(), [this](const std::string& needed) { return GetAssetBundle(needed); });
}

bool AssetBundleLoader::IsAssetBundleExist(const std::string& key) const {
  return AssetBundleFileMgr::Instance().IsAbExist(key);
}

bool AssetBundleLoader::IsResourceAbExist(const std::string& resPath) const {
  if (!m_bInited) {
    BLogger::Fatal(kNotInited);
    return false;
  }
  const OptionalText owner = OwnerOf(resPath);
  // The owner may be just the hash of an unlisted path, so the answer rests on whether the bundle
  // file exists.
  return owner && IsAssetBundleExist(*owner);
}

bool AssetBundleLoader::IsSceneAbExist(const std::string& sceneName) const {
  // Scenes bypass the asset table: the hash of the scene's path is itself the bundle key.
  return IsAssetBundleExist(AssetBundleUtil::GetPathHash(AssetBundleUtil::NormalScenePath(sceneName)));
}

bool AssetBundleLoader::IsCompressTypeAb(const std::string& key) const {
  return AssetBundleEncMgr::Instance().IsAbCompressType(AssetBundleUtil::GetAssetBundleFileName(key));
}

std::string_view AssetBundleLoader::GetResourceFileName(std::string_view resPath) {
  const size_t slash = resPath.rfind('/');
  // For "ui/icons/a.png" the last slash is at 8 and the result is "a.png". The view points into
  // the argument, which must outlive it.
  return slash == std::string_view::npos ? resPath : resPath.substr(slash + 1);
}

std::string AssetBundleLoader::MapMd5Name(const std::string& key) const {
  const auto found = m_md5Map.find(key);
  return found == m_md5Map.end() ? key : found->second;
}

void AssetBundleLoader::OnDestroyed() { AssetBundleFileMgr::Instance().Destroy(); }

bool AssetBundleLoader::CheckInited() const {
  if (!m_bInited) BLogger::Error(kNotInited);
  return m_bInited;
}

// Opens the bundle first, then its dependencies, depth first. Only the bundle's own failure makes
// the result false. Keys enter the visited set before the descent, so if A needs B and B needs A,
// the call for B skips A and both get marked. The persist setting reaches only bundles created
// here, not those already in the pool.
bool AssetBundleLoader::DoLoadAllDependsAsset(const std::string& key, std::unordered_set<std::string>& visited,
                                              Persist persist) {
  AssetBundlePool& pool = AssetBundlePool::Instance();
  visited.insert(key);
  if (!pool.TryGetAssetBundle(key) && !CreateAssetBundle(key, persist)) return false;
  if (pool.IsAssetBundleDependLoad(key)) return true;
  for (const std::string& dependency : AssetBundleDepend::Instance().GetAssetDeps(key)) {
    if (!visited.contains(dependency) && !DoLoadAllDependsAsset(dependency, visited, persist)) {
      BLogger::Error("DoLoadAllDependsAsset failed, parent assetPath:{0}, subAssetPath:{1}", MapMd5Name(key),
                     MapMd5Name(dependency));
    }
  }
  // Marked even if a dependency failed, so while the mark stands, later loads of this bundle
  // return early and don't try that dependency again.
  pool.MarkAssetBundleDependLoad(key);
  return true;
}

bool AssetBundleLoader::CreateAssetBundle(const std::string& key, Persist persist) {
  const BTickWatcher stopwatch;
  std::shared_ptr<AssetBundle> bundle = AssetBundleWWWLoader::StartSyncLoad(key);
  // One more attempt, made only when the package's copy has taken the place of the damaged file.
  if (!bundle && AssetBundleFileMgr::Instance().ReplaceDamaged(AssetBundleUtil::GetAssetBundleFileName(key))) {
    bundle = AssetBundleWWWLoader::StartSyncLoad(key);
  }
  if (AssetBundleUtil::traceAssetBundleDebug) {
    BLogger::Info("FastCreateAssetBundle {0} used time: {1}", MapMd5Name(key), stopwatch.ElapseTime());
  }
  if (!bundle) {
    BLogger::Error("CreateAssetBundle failed: {0}", MapMd5Name(key));
    return false;
  }
  AssetBundlePool::Instance().BindAssetsToPool(key, std::move(bundle), persist);
  return true;
}

// For templates that code names at run time, such as the cells of a list: no index says who needs them.
void AssetBundleLoader::LoadBundleOfTemplate(const std::string& resPath) {
  // The existence test comes first: it guarantees that the owner has a value to dereference, and
  // it spares templates without a bundle a failed load and its errors.
  if (IsResourceAbExist(resPath)) SyncLoadAllDependAsset(*OwnerOf(resPath), Persist::No);
}

void AssetBundleLoader::LoadMd5Map() {
  const OptionalText text =
      AssetBundleUtil::ReadTextFile(AssetBundleUtil::GetExternAssetBundleDir() + IndexFiles::kReadableNames);
  // The readable names only serve log lines here, so a missing file is passed over in silence and
  // MapMd5Name gives back the keys.
  if (!text) return;
  const std::optional<JsonValue> document = JsonValue::Parse(*text);
  if (!document || !document->IsObject()) return BLogger::Error("parse md5map json error");
  const JsonValue& list = (*document)["list"];
  if (!list.IsArray()) return BLogger::Error("invalid list data in md5map");
  for (const JsonValue& entry : list.Items()) {
    const std::string& key = entry["md5"].AsString();
    // An entry without a key ends the reading, but the names gathered before it stay in use.
    if (key.empty()) return BLogger::Error("invalid md5key");
    m_md5Map.try_emplace(key, entry["path"].AsString());
  }
}

}  // namespace TzGame
