// The bundle index in memory: which bundle holds an asset, and what each bundle needs. It is read once, on first
// use, which must come after the bundle file system exists. A missing or malformed file leaves its table empty.
#pragma once

#include <unordered_map>
#include <unordered_set>

#include "QorProtoBase/Singleton.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

class AssetBundleDepend : public Singleton<AssetBundleDepend> {
 public:
  using Keys = std::vector<std::string>;

  AssetBundleDepend();

  // An asset that the index doesn't list is taken for a bundle of its own. None for an empty path.
  OptionalText GetOwnerAbHashPathFromResourcePath(std::string_view resPath) const;
  // The direct dependencies, which may name the bundle itself.
  const Keys& GetAssetDeps(const std::string& key) const;
  // The bundle, then all that it needs, breadth first and each once.
  const Keys& GetAssetAllDeps(const std::string& key);
  // The names of the assets in a folder bundle; null for other bundles.
  const std::vector<std::string>* GetIncResourceNameListInAb(const std::string& key) const;
  bool IsNeverExpireAb(const std::string& key) const { return m_neverExpireAbSet.contains(key); }
  // The name of a shader's asset inside the shader bundle.
  OptionalText GetShaderFileName(const std::string& shaderName) const;

 private:
  void LoadResources();
  void LoadDepends();
  void LoadResourceDirs();
  void LoadNeverExpire();
  void LoadShaderNames();
  Keys CalcAssetAllDeps(const std::string& key) const;

  std::unordered_map<std::string, std::string> m_mapAsset2AbHash;
  std::unordered_map<std::string, Keys> m_allDepends;
  std::unordered_map<std::string, Keys> m_allNestDeps;
  std::unordered_map<std::string, std::vector<std::string>> m_mapResourceDirList;
  std::unordered_set<std::string> m_neverExpireAbSet;
  std::unordered_map<std::string, std::string> m_mapShaderNameInfo;
};

}  // namespace TzGame
