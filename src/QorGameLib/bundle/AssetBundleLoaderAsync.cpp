// The loader's routines: bundle loads, which take turns, and the resource loads that stand on them.
#include "Engine/Assets/AssetBundle.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Log.h"
#include "QorGameLib/bundle/AssetBundleDepend.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleLoader.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/AssetBundleWWWLoader.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

// Counted per waiting load, from the moment it begins to wait. Passing it clears the entire queue,
// not just the front entry.
constexpr double kQueueTimeoutSeconds = 20;
// While the device sleeps, nobody waits.
constexpr float kLongestFrameSeconds = 1;
// Checked between bundles, so one slow bundle can still run past it.
constexpr double kResourceFrameBudgetSeconds = 0.01;

float RealSecondsSince(double startTime) { return static_cast<float>(Clock::Real() - startTime); }

// Log text only. Key "hud" asked for by "UI/Hud" gives "hud:UI/Hud", and with an empty debugFrom
// just "hud".
std::string RequesterOf(const AsyncBundleLoad& load) {
  return load.debugFrom.empty() ? load.key : load.key + ":" + load.debugFrom;
}

}  // namespace

RoutineHandle AssetBundleLoader::StartLoadAssetBundleAsync(AsyncBundleLoad load) {
  return StartRoutine(LoadAssetBundleAsync(std::move(load)));
}

// The reference to resPath may end with this call, so the routine takes the path by value and
// keeps its own copy across its waits.
RoutineHandle AssetBundleLoader::StartLoadResourceAsync(const std::string& resPath, AssetType type,
                                                        LoadProgress progress, AssetLoaded loadedAction,
                                                        BAsyncTicket ticket) {
  return StartRoutine(LoadResoruceAsync(resPath, type, progress, loadedAction, ticket));
}

// Queues up, opens a load frame, then polls once per frame until each bundle that was not yet
// loaded is either bound to the pool or given up. The queue lets one load at a time reach the pool
// part. A bundle that fails does not stop the others; the callback then gets whatever the pool
// holds for the key, which may be null.
Routine AssetBundleLoader::LoadAssetBundleAsync(AsyncBundleLoad load) {
  const uint64_t number = ++m_lastTaskNumber;
  m_asyncLoadingTask.push_back({number, load.key});
  co_await WaitForTurn(number);
  // A load that lost its place ends here, before it opens a frame and without calling
  // loadedAction.
  if (!IsTurnOf(number)) co_return;

  AssetBundlePool& pool = AssetBundlePool::Instance();
  pool.PushAbStack();
  std::vector<AsyncLoadNode> nodes;
  for (const std::string& needed : AssetBundleDepend::Instance().GetAssetAllDeps(load.key)) {
    if (pool.TryGetAssetBundle(needed)) {
      // A bundle that is already loaded is held by the frame as well; otherwise it could be
      // unloaded while the others are still being opened.
      pool.BindAbToStack(needed);
    } else {
      nodes.push_back({needed});
    }
  }

  // Progress is the finished share: with 4 bundles to open and 3 left it is 0.25. The loop runs
  // only if there was something to open, so the division never meets a zero; with nothing to open,
  // progress is not called.
  const auto total = static_cast<float>(nodes.size());
  while (!nodes.empty()) {
    CheckLoadingQueue(nodes, load);
    // The caller's error must not leave the load frame open and the queue blocked.
    Guarded([&] { load.progress((total - static_cast<float>(nodes.size())) / total); });
    if (!nodes.empty()) co_await NextFrame();
  }
  pool.PopAbStatck();
  // A time-out may have cleared the queue during this load, and the front entry may by now belong
  // to another one. Only the load's own entry may be removed.
  if (IsTurnOf(number)) m_asyncLoadingTask.pop_front();
  // Comes after the frame is closed and the turn given up, so the callback may start loads of its
  // own. It gets a borrowed pointer that the frame no longer references.
  load.loadedAction(load.key, pool.TryGetAssetBundle(load.key).get());
}

// Ends without the turn when a time-out has emptied the queue.
Routine AssetBundleLoader::WaitForTurn(uint64_t number) {
  double waited = 0;
  // Numbers only grow, so after the queue was cleared no later entry can be taken for an old one.
  while (!m_asyncLoadingTask.empty() && !IsTurnOf(number)) {
    if (waited > kQueueTimeoutSeconds) {
      waited = 0;
      EmptyQueueAfterTimeout();
    }
    co_await NextFrame();
    // A frame of 90 seconds adds just 1, so the time-out needs more than 20 frames to pass,
    // however long they are.
    waited += std::min(Clock::UnscaledDelta(), kLongestFrameSeconds);
  }
}

bool AssetBundleLoader::IsTurnOf(uint64_t number) const {
  return !m_asyncLoadingTask.empty() && m_asyncLoadingTask.front().number == number;
}

// The queue must not be empty, since the front entry is read for the log; the loop in WaitForTurn
// has checked that.
void AssetBundleLoader::EmptyQueueAfterTimeout() {
  BLogger::Warning("LoadAssetBundleAsync waitQueues timeout, queue top:{0}, task size:{1}",
                   m_asyncLoadingTask.front().m_abPath, m_asyncLoadingTask.size());
  for (size_t position = 0; position < m_asyncLoadingTask.size(); ++position) {
    BLogger::Warning("Queue[{0}] Path:{1}", position, m_asyncLoadingTask[position].m_abPath);
  }
  m_asyncLoadingTask.clear();
}

// Gives each pending bundle one check and drops those that are settled. Without a budget it looks
// at all of them; with one it stops when the time is used up, and the rest wait for the next
// frame.
void AssetBundleLoader::CheckLoadingQueue(std::vector<AsyncLoadNode>& nodes, const AsyncBundleLoad& load) {
  const double startTime = Clock::Real();
  for (size_t i = 0; i < nodes.size();) {
    if (load.frameBudgetSeconds && Clock::Real() > startTime + *load.frameBudgetSeconds) return;
    if (CheckLoadNode(nodes[i], load)) {
      // The order of the nodes does not matter, so the last one fills the gap. The index stays put
      // because the moved node is still unchecked: {ui, font, atlas} with ui done becomes {atlas,
      // font}, and atlas is next.
      std::swap(nodes[i], nodes.back());
      nodes.pop_back();
    } else {
      ++i;
    }
  }
}

// True means that the node needs no more work, whether its bundle was loaded or has failed. False
// keeps it for another check: the request has just started, is still running, or is to be started
// again.
bool AssetBundleLoader::CheckLoadNode(AsyncLoadNode& node, const AsyncBundleLoad& load) {
  const std::string& key = node.m_abPath;
  // Another load may have brought the bundle in since the last frame. Binding it put it into this
  // load's open frame too, so nothing is left to do.
  if (GetAssetBundle(key)) return true;

  if (!node.m_createRequest) {
    node.m_startTime = Clock::Real();
    node.m_createRequest = AssetBundleWWWLoader::StartAsyncLoad(key, node.m_wwwUrl);
    if (node.m_createRequest) return false;
    BLogger::Error("m_wwwLoader.StartAsyncLoad failed: {0}, from:{1}, url: {2}", MapMd5Name(key),
                   MapMd5Name(RequesterOf(load)), node.m_wwwUrl);
    return true;
  }

  if (!node.m_createRequest->isDone) return false;
  if (!node.m_createRequest->bundle) {
    // With the request gone, a node that stays in the list starts over at its next check, with a
    // new start time.
    node.m_createRequest.reset();
    if (AssetBundleFileMgr::Instance().ReplaceDamaged(AssetBundleUtil::GetAssetBundleFileName(key))) return false;
    BLogger::Error("AssetBundle CreateFromMemory failed: {0}", MapMd5Name(key));
    return true;
  }
  if (AssetBundleUtil::traceAssetBundleDebug) {
    BLogger::Info("Async Create AssetBundle: {0}, From:{1}, used time: {2}, url:{3}", MapMd5Name(key),
                  RequesterOf(load), RealSecondsSince(node.m_startTime), node.m_wwwUrl);
  }
  AssetBundlePool::Instance().BindAssetsToPool(key, node.m_createRequest->bundle, Persist::No);
  return true;
}

// Each way out calls loadedAction, with an empty asset when the path has no owner bundle, the
// ticket is stale or the load fails.
Routine AssetBundleLoader::LoadResoruceAsync(std::string resPath, AssetType type, LoadProgress progress,
                                             AssetLoaded loadedAction, BAsyncTicket ticket) {
  const OptionalText owner = AssetBundleDepend::Instance().GetOwnerAbHashPathFromResourcePath(resPath);
  if (!owner) {
    BLogger::Info("XResource.Load({0}) failed, cant find asset bundle", resPath);
    co_return loadedAction({});
  }

  // The wait comes before the test, so at least one frame passes even when nothing is in the way.
  // A path that is already in flight is waited for whether or not the limit is switched on.
  do {
    co_await NextFrame();
  } while ((GameCoreConfig::EnableResourceAsyncLimit && m_resourcesInFlight.IsOverLimit()) ||
           m_resourcesInFlight.Has(resPath));
  // The ticket is looked at only here, after the wait. One that goes stale later does not stop the
  // load.
  if (ticket.IsStale()) co_return loadedAction({});

  if (XResCacheMgr::Instance().GetCacheData(resPath)) {
    co_await NextFrame();
    // The entry may have left the cache during the frame, so it is looked up again and no pointer
    // is kept across the wait. If it is gone, the normal load follows.
    if (const ResCacheData* cached = XResCacheMgr::Instance().GetCacheData(resPath)) {
      co_return loadedAction(Asset(cached->obj));
    }
  }

  Asset asset;
  m_resourcesInFlight.Add(resPath);
  co_await LoadFromOwnerAsync(resPath, *owner, type, progress, &asset);
  // Removed before the callback, so that a new request for the same path made there does not have
  // to wait for this one.
  m_resourcesInFlight.Remove(resPath);
  loadedAction(asset);
}

// Writes to result only on success. The pointer leads to a local of the calling routine, which
// stays alive because that routine is waiting for this one.
Routine AssetBundleLoader::LoadFromOwnerAsync(std::string resPath, std::string owner, AssetType type,
                                              LoadProgress progress, Asset* result) {
  AssetBundlePool& pool = AssetBundlePool::Instance();
  const bool traces = AssetBundleUtil::traceAssetBundleDebug;
  // The difference logged later is that of the whole pool, so it includes whatever other code
  // loads or frees in the meantime.
  const int bundlesBefore = pool.GetAllAssetBundleCount();
  double startTime = Clock::Real();
  const AsyncBundleLoad load{
      .key = owner, .progress = progress, .frameBudgetSeconds = kResourceFrameBudgetSeconds, .debugFrom = resPath};
  co_await LoadAssetBundleAsync(load);
  if (traces) {
    BLogger::Info("LoadAssetBundleAsync {0} used time: {1}, from {2}, add ab {3}", MapMd5Name(owner),
                  RealSecondsSince(startTime), resPath, pool.GetAllAssetBundleCount() - bundlesBefore);
  }
  const std::shared_ptr<AssetBundle> bundle = pool.TryGetAssetBundle(owner);
  if (!bundle) {
    BLogger::Info("Load resource async failed, AbPath[{0}] Resource Name[{1}]", MapMd5Name(owner), resPath);
    co_return;
  }

  // Making the asset gets a frame of its own, apart from the opening of its bundles.
  startTime = Clock::Real();
  // The load frame is closed, so the owner may have no reference left. This one keeps it from
  // being freed as unused during the next frame.
  pool.AddRef(owner);
  co_await NextFrame();
  // Comparing the bundles, not just asking whether one is there, also catches an owner that was
  // freed by force and loaded again. In both cases the reference went with the old entry, so the
  // early return must not call DecRef.
  if (pool.TryGetAssetBundle(owner) != bundle) {
    BLogger::Warning("AssetBundle LoadAsync failed, AbPath[{0}] Resource Name[{1}] AssetBundle is unloaded",
                     MapMd5Name(owner), resPath);
    co_return;
  }
  *result = bundle->Load(GetResourceFileName(resPath), type);
  pool.DecRef(owner);
  if (traces) BLogger::Info("LoadAssetAsync {0} used time: {1}", resPath, RealSecondsSince(startTime));
}

}  // namespace TzGame
