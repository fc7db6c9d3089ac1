/*
 * Runs each load as a routine spread over several frames. An empty path or a cached asset is
 * answered without waiting; other requests queue until the list of running loads has room and does
 * not hold their path. The ticket is read only before the load, so a later cancellation is left to
 * the callback.
 */
#include "QorGameLib/ResourceInst.h"

#include "Engine/Assets/BuiltinAssets.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

RoutineHandle ResourceInst::StartLoadResourceAsync(const std::string& resPath, AssetType type, AssetLoaded loadedAction,
                                                   BAsyncTicket ticket) {
  return StartRoutine(CortLoadResource(resPath, type, loadedAction, ticket));
}

// Path and callback are taken by value, because the routine outlives the call that started it.
Routine ResourceInst::CortLoadResource(std::string resPath, AssetType type, AssetLoaded loadedAction,
                                       BAsyncTicket ticket) {
  if (resPath.empty()) co_return loadedAction({});
  if (const ResCacheData* cached = XResCacheMgr::Instance().GetCacheData(resPath)) {
    BLogger::Assert(cached->loadFromType == LoadFromType::FROM_RESOURCE);
    co_return loadedAction(Asset(cached->obj));
  }

  do {
    co_await NextFrame();
  } while (m_inFlight.IsOverLimit() || m_inFlight.Has(resPath));
  if (ticket.IsStale()) co_return loadedAction({});

  // No wait lies between the check above and this entry, so another routine cannot take the place
  // in between.
  m_inFlight.Add(resPath);
  co_await NextFrame();
  const Asset asset = BuiltinAssets::Load(resPath, type);
  m_inFlight.Remove(resPath);
  if (asset) co_await NextFrame();
  loadedAction(asset);
}

}  // namespace TzGame
