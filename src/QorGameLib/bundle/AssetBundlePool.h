// Holds every loaded bundle with a count of references, and frees those that nobody references.
//
// A bundle is referenced by each load frame that was open when it was bound, by each loaded bundle that depends on it,
// by a running asynchronous asset load, and once more if it never expires. Loaded assets do not hold their bundle.
#pragma once

#include <set>
#include <unordered_map>
#include <variant>

#include "GameBase/BBehaviourSingleton.h"
#include "GameBase/services/IResources.h"
#include "QorProtoBase/OrderedMap.h"

namespace Engine {
class AssetBundle;
}

namespace TzGame {

struct AssetBundlePoolConfig {
  static constexpr double kQuietAfterStartSeconds = 10;
  static constexpr double AutoCheckFreeAssetBundleInterval = 0.5;
  static constexpr double AutoFreeAssetBundleExpireTime = 20;
  // The highest index of a candidate that one pass looks at.
  static constexpr size_t AutoFreeMaxFreeAssetOnce = 4;
  static constexpr double AutoFreeMaxDurOnce = 0.001;
};

struct AssetBundlePoolStat {
  int assetBundleCount = 0;
  int noClearnAssetBundleCout = 0;
  int asyncLoadTaskCount = 0;
  int loadingResourceCount = 0;
  int templateCacheCount = 0;
  int abLoadingStackCount = 0;
  int abUnusedCount = 0;
};

// A persistent bundle is freed only by force.
enum class Persist { No, Yes };

class AssetBundlePool : public BBehaviourSingleton<AssetBundlePool> {
 public:
  static constexpr std::string_view kTypeName = "AssetBundlePool";

  // A hit puts off the bundle's expiry.
  std::shared_ptr<AssetBundle> TryGetAssetBundle(const std::string& key);
  // Takes in a bundle that was just opened and adds it to the open load frames.
  void BindAssetsToPool(const std::string& key, std::shared_ptr<AssetBundle> bundle, Persist persist);
  // False, with a warning, when the bundle is not loaded.
  bool AddRef(const std::string& key);
  void DecRef(const std::string& key);

  // A load frame holds the bundles of one load until they have taken hold of their dependencies.
  void PushAbStack();
  void BindAbToStack(const std::string& key);
  void PopAbStatck();

  // These bundles, all that they need, and every bundle whose key begins with one of theirs become persistent.
  void RegPersistAssetBundlePath(const std::vector<std::string>& keys);
  bool IsNeedPersistAb(const std::string& key) const;
  // The mark says that the dependencies need no second walk; only bundles of the persist list take it.
  void MarkAssetBundleDependLoad(const std::string& key);
  bool IsAssetBundleDependLoad(const std::string& key) const;

  void UnloadAllUnused(NeverExpireBundles neverExpire);
  // Frees the bundle in a later frame, unless it is referenced then.
  void UnloadBinAssetBundle(const std::string& key);
  void ForceUnloadBinAssetBundle(const std::string& key);
  // All but the shader bundle.
  void ForceUnloadAll();

  void StartAutoExpire();
  void StopAutoExpire() { m_startAutoExpireTime = 0; }

  int GetAllAssetBundleCount() const { return static_cast<int>(m_allAssetBundle.size()); }
  // None when the bundle is not loaded.
  std::optional<int> GetRefCnt(const std::string& key) const;
  std::vector<std::string> GetAllPersistAssetBundle() const;
  const std::vector<std::string>& GetAllNoExpireCacheAssetBundle() const { return m_neverExpireAssetBundleList; }
  AssetBundlePoolStat GetStat() const;

  void OnStart() override;

 private:
  struct AssetBundleInfo {
    bool IsUnused() const { return !m_persist && m_refCnt < 1; }
    bool HasExpired() const;

    std::shared_ptr<AssetBundle> m_assetBundle;
    int m_refCnt = 0;
    double m_refreshTime = 0;
    bool m_persist = false;
    bool m_persistAndLoadAllDep = false;
    // None until its first load frame has closed.
    std::optional<std::vector<std::string>> m_heldDependencies;
  };

  AssetBundleInfo* Find(const std::string& key);
  const AssetBundleInfo* Find(const std::string& key) const;
  void RefToAllDependAb(const std::string& key, AssetBundleInfo& info);
  void FreeAssetBundle(const std::string& key);
  void DropNeverExpireRefs();

  Routine CortCheckExpire();
  void BatFreeWaitUnloadAb();
  bool MayExpireNow() const;
  std::vector<std::string> CollectExpired() const;
  void FreeSomeOf(const std::vector<std::string>& candidates);

  std::unordered_map<std::string, AssetBundleInfo> m_allAssetBundle;
  std::vector<std::string> m_neverExpireAssetBundleList;
  std::set<std::string> m_mapNeedPersistPath;
  std::vector<std::vector<std::string>> m_abAllocStack;
  OrderedMap<std::string, std::monostate> m_unusedRefAbSet;
  double m_startAutoExpireTime = 0;
  std::vector<std::string> m_waitUnloadAbList;
  int64_t m_unloadWaitLastFrame = 0;
};

}  // namespace TzGame
