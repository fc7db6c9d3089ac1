// Loads bundles with all that they depend on, and assets out of them: at once, or as routines spread over frames.
// A dependency that can't be opened is logged and skipped. The bundles go to the AssetBundlePool.
#pragma once

#include <deque>
#include <unordered_set>

#include "QorGameLib/LoadsInFlight.h"
#include "QorGameLib/bundle/AssetBundlePool.h"
#include "QorProtoBase/BAsyncOper.h"

namespace Engine {
struct AssetBundleRequest;
}

namespace TzGame {

// Hears how much is done, from 0 to 1.
using LoadProgress = Delegate<void(float share)>;

struct AsyncBundleLoad {
  std::string key;
  LoadProgress progress = {};
  // Gets null when the bundle has failed; is not called when the load timed out in the queue.
  Delegate<void(const std::string& key, AssetBundle* bundle)> loadedAction = {};
  // Real time that the load may take in each frame; none serves all its files in every frame.
  std::optional<double> frameBudgetSeconds = 1.0 / 60;
  // Who asked, for log lines.
  std::string debugFrom = {};
};

class AssetBundleLoader : public BBehaviourSingleton<AssetBundleLoader> {
 public:
  static constexpr std::string_view kTypeName = "AssetBundleLoader";

  enum class ReadableNames { Load, Skip };

  // Builds the file system and loads the shader bundle. After a failure it may be called again.
  bool Init(ReadableNames readableNames = ReadableNames::Load);

  // Nothing keeps the bundle referenced afterwards.
  Asset LoadResource(const std::string& requestAsset, AssetType type, WhenMissing whenMissing);
  // Every asset of a folder bundle; one of another type leaves its place empty.
  std::optional<std::vector<Asset>> LoadAllResource(const std::string& requestAsset, AssetType type);
  // True when the bundle itself is loaded.
  bool SyncLoadAllDependAsset(const std::string& key, Persist persist);

  // Bundle loads take turns; the files of one load are read side by side.
  RoutineHandle StartLoadAssetBundleAsync(AsyncBundleLoad load);
  // Always calls back: with nothing after a failure, or when the ticket went stale before the load began.
  RoutineHandle StartLoadResourceAsync(const std::string& resPath, AssetType type, LoadProgress progress,
                                       AssetLoaded loadedAction, BAsyncTicket ticket);

  std::shared_ptr<const Shader> FindShader(const std::string& shaderName);
  void WarmupAllShaders();

  // These look-ups put off the expiry of what they find.
  std::shared_ptr<AssetBundle> GetAssetBundle(const std::string& key) const;
  bool IsAllDependAbLoaded(const std::string& key) const;
  // The bundle and all that it needs, also through others.
  const std::vector<std::string>& GetAbAllDependList(const std::string& key) const;

  bool IsAssetBundleExist(const std::string& key) const;
  bool IsResourceAbExist(const std::string& resPath) const;
  bool IsSceneAbExist(const std::string& sceneName) const;
  bool IsCompressTypeAb(const std::string& key) const;
  bool IsCanFastCreateAb(const std::string& key) const { return !IsCompressTypeAb(key); }

  // The name under which a bundle offers the resource: the last step of its path.
  static std::string_view GetResourceFileName(std::string_view resPath);
  // The readable name of a key, else the key.
  std::string MapMd5Name(const std::string& key) const;

  bool IsHaveLoadingTask() const { return GetAsyncLoadingResourceCount() > 0; }
  int GetAsyncLoadingTaskCount() const { return static_cast<int>(m_asyncLoadingTask.size()); }
  int GetAsyncLoadingResourceCount() const { return m_resourcesInFlight.Count(); }

  void OnDestroyed() override;

 private:
  // The place of one bundle load in the queue.
  struct AsyncLoadAbTask {
    uint64_t number;
    std::string m_abPath;
  };
  // One file of a bundle load.
  struct AsyncLoadNode {
    std::string m_abPath;
    std::shared_ptr<AssetBundleRequest> m_createRequest = {};
    std::string m_wwwUrl = {};
    double m_startTime = 0;
  };

  bool CheckInited() const;
  bool DoLoadAllDependsAsset(const std::string& key, std::unordered_set<std::string>& visited, Persist persist);
  bool CreateAssetBundle(const std::string& key, Persist persist);
  void LoadBundleOfTemplate(const std::string& resPath);
  void LoadMd5Map();

  Routine LoadAssetBundleAsync(AsyncBundleLoad load);
  Routine WaitForTurn(uint64_t number);
  bool IsTurnOf(uint64_t number) const;
  void EmptyQueueAfterTimeout();
  void CheckLoadingQueue(std::vector<AsyncLoadNode>& nodes, const AsyncBundleLoad& load);
  // True once the node has loaded or failed.
  bool CheckLoadNode(AsyncLoadNode& node, const AsyncBundleLoad& load);
  Routine LoadResoruceAsync(std::string resPath, AssetType type, LoadProgress progress, AssetLoaded loadedAction,
                            BAsyncTicket ticket);
  Routine LoadFromOwnerAsync(std::string resPath, std::string owner, AssetType type, LoadProgress progress,
                             Asset* result);

  bool m_bInited = false;
  std::unordered_map<std::string, std::shared_ptr<const Shader>> m_abShaderMap;
  std::unordered_map<std::string, std::string> m_md5Map;
  std::deque<AsyncLoadAbTask> m_asyncLoadingTask;
  uint64_t m_lastTaskNumber = 0;
  LoadsInFlight m_resourcesInFlight;
};

}  // namespace TzGame
