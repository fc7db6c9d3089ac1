// Asynchronous loads of built-in assets, for runs without bundles: a limited number at a time, never two of one path.
#pragma once

#include "GameBase/BBehaviourSingleton.h"
#include "GameBase/services/IResources.h"
#include "QorGameLib/LoadsInFlight.h"
#include "QorProtoBase/BAsyncOper.h"

namespace TzGame {

class ResourceInst : public BBehaviourSingleton<ResourceInst> {
 public:
  static constexpr std::string_view kTypeName = "ResourceInst";

  // Always calls back: with nothing after a failure, or when the ticket went stale before the load began.
  RoutineHandle StartLoadResourceAsync(const std::string& resPath, AssetType type, AssetLoaded loadedAction,
                                       BAsyncTicket ticket);

 private:
  Routine CortLoadResource(std::string resPath, AssetType type, AssetLoaded loadedAction, BAsyncTicket ticket);

  LoadsInFlight m_inFlight;
};

}  // namespace TzGame
