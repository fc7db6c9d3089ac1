/*
 * Fills the look-up tables of bundles, assets and shaders once, in the constructor, and answers
 * from them afterwards. The loaders read through ReadEncFile, and those with JSON files pass the
 * bytes on to ParseObject; a failure in either ends as a table without entries, not as an error
 * for the caller. After construction only m_allNestDeps still changes: GetAssetAllDeps fills it on
 * demand from the direct dependencies.
 */
#include "QorGameLib/bundle/AssetBundleDepend.h"

#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

// Despite its name it deciphers nothing. Empty when the file can't be read.
Bytes ReadEncFile(const std::string& fileName) {
  std::string errInfo;
  std::optional<Bytes> content = AssetBundleFileMgr::Instance().ReadNormalFile(fileName, errInfo);
  if (content) return std::move(*content);
  BLogger::Error("ReadEncFile {0} failed: {1}", fileName, errInfo);
  return {};
}

// Null, which has no members, for no bytes and for what is not a JSON object.
JsonValue ParseObject(const Bytes& file, std::string_view subject) {
  // No log here, because ReadEncFile has already reported a failed read. A file that was read but
  // holds no bytes also passes silently.
  if (file.empty()) return {};
  std::optional<JsonValue> document = JsonValue::Parse(AsText(file));
  if (document && document->IsObject()) return std::move(*document);
  BLogger::Error("parse {0} json error", subject);
  return {};
}

}  // namespace

AssetBundleDepend::AssetBundleDepend() {
  LoadResources();
  LoadDepends();
  LoadResourceDirs();
  LoadNeverExpire();
  LoadShaderNames();
  if (!AssetBundleUtil::traceAssetBundleDebug) return;
  BLogger::Info("shader map count: {0}", m_mapShaderNameInfo.size());
  for (const auto& [shaderName, assetName] : m_mapShaderNameInfo) BLogger::Info("{0}:{1}", shaderName, assetName);
}

OptionalText AssetBundleDepend::GetOwnerAbHashPathFromResourcePath(std::string_view resPath) const {
  if (resPath.empty()) return std::nullopt;
  // Tested before the hash, so that shader files lead to the one shader bundle whatever the index
  // says.
  if (AssetBundleUtil::IsShaderFile(resPath)) return AssetBundleUtil::GetShaderBundlePath();
  const std::string key = AssetBundleUtil::GetPathHash(resPath);
  const auto owner = m_mapAsset2AbHash.find(key);
  // The fallback is only a computed key. It doesn't prove that such a bundle exists, so a caller
  // who needs to know must check for the file.
  return owner == m_mapAsset2AbHash.end() ? key : owner->second;
}

const AssetBundleDepend::Keys& AssetBundleDepend::GetAssetDeps(const std::string& key) const {
  // Static because the function returns a reference, which must outlive the call.
  static const Keys none;
  const auto found = m_allDepends.find(key);
  return found == m_allDepends.end() ? none : found->second;
}

const AssetBundleDepend::Keys& AssetBundleDepend::GetAssetAllDeps(const std::string& key) {
  // The new entry stays valid while it is filled, since CalcAssetAllDeps doesn't touch this map.
  // References given out earlier also survive later insertions, as an unordered_map doesn't move
  // its elements.
  const auto [entry, isNew] = m_allNestDeps.try_emplace(key);
  if (isNew) entry->second = CalcAssetAllDeps(key);
  return entry->second;
}

const std::vector<std::string>* AssetBundleDepend::GetIncResourceNameListInAb(const std::string& key) const {
  return FindIn(m_mapResourceDirList, key);
}

OptionalText AssetBundleDepend::GetShaderFileName(const std::string& shaderName) const {
  const auto found = m_mapShaderNameInfo.find(shaderName);
  if (found == m_mapShaderNameInfo.end()) return std::nullopt;
  return found->second;
}

void AssetBundleDepend::LoadResources() {
  const JsonValue bundles = ParseObject(ReadEncFile(IndexFiles::kResources), "resources");
  for (const auto& [bundleKey, assets] : bundles.Members()) {
    for (const JsonValue& asset : assets.Items()) {
      const std::string& assetKey = asset.AsString();
      // The first bundle met keeps the asset: if A and then B list the same key, the owner stays A
      // and the repeat is logged.
      if (!assetKey.empty() && !m_mapAsset2AbHash.try_emplace(assetKey, bundleKey).second) {
        BLogger::Error("invalid resource, repeated: {0}", assetKey);
      }
    }
  }
}

void AssetBundleDepend::LoadDepends() {
  const JsonValue bundles = ParseObject(ReadEncFile(IndexFiles::kDependencies), "depends");
  for (const auto& [bundleKey, dependencies] : bundles.Members()) {
    Keys keys;
    for (const JsonValue& dependency : dependencies.Items()) {
      if (dependency.IsString()) keys.push_back(dependency.AsString());
    }
    m_allDepends[bundleKey] = std::move(keys);
  }
}

void AssetBundleDepend::LoadResourceDirs() {
  const Bytes file = ReadEncFile(IndexFiles::kFolders);
  if (file.empty()) BLogger::Warning("load resource_dir.bytes failed");
  const JsonValue bundles = ParseObject(file, "resource_dir");
  for (const auto& [bundleKey, names] : bundles.Members()) {
    for (const JsonValue& name : names.Items()) {
      // The entry is made with the first usable name, so a folder bundle without names looks the
      // same as a bundle that is no folder: the look-up gives null.
      if (!name.AsString().empty()) m_mapResourceDirList[bundleKey].push_back(name.AsString());
    }
  }
}

void AssetBundleDepend::LoadNeverExpire() {
  const Keys keys = AssetBundleUtil::ReadTextStringList(ReadEncFile(IndexFiles::kNeverExpire));
  m_neverExpireAbSet.insert(keys.begin(), keys.end());
}

void AssetBundleDepend::LoadShaderNames() {
  const Bytes file = ReadEncFile(IndexFiles::kShaders);
  if (file.empty()) BLogger::Error("read file failed: {0}", IndexFiles::kShaders);
  const JsonValue shaders = ParseObject(file, IndexFiles::kShaders);
  for (const auto& [assetName, shaderName] : shaders.Members()) {
    // The file maps assets to shader names and the table turns this round. When two assets give
    // the same shader name, the later one replaces the earlier.
    if (!shaderName.AsString().empty()) m_mapShaderNameInfo[shaderName.AsString()] = assetName;
  }
}

AssetBundleDepend::Keys AssetBundleDepend::CalcAssetAllDeps(const std::string& key) const {
  Keys all = {key};
  std::unordered_set<std::string> visited = {key};
  // The list is both result and queue, walked by index because push_back may move its elements. If
  // A needs B and C, and B needs C and A, the list grows from A to A, B, C; the visited set then
  // rejects C and A, so cycles end.
  for (size_t next = 0; next < all.size(); ++next) {
    for (const std::string& dependency : GetAssetDeps(all[next])) {
      if (visited.insert(dependency).second) all.push_back(dependency);
    }
  }
  return all;
}

}  // namespace TzGame
