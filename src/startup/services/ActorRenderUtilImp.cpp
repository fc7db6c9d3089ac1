/*
 * Turns authored light settings into shared config objects and hands refresh and screen-copy
 * callbacks to the managers behind them. A path without text and a text that fails to parse both
 * end as null, so a caller needs a single check.
 */
#include "startup/services/ActorRenderUtilImp.h"

#include "GameBase/light/ActorLightEditorMgr.h"
#include "GameBase/light/EnvLightData.h"
#include "GameBase/light/QorDistortEffect.h"
#include "GameBase/services/DResources.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {

std::shared_ptr<IEnvLightConfig> ActorRenderUtilImp::GetEnvLightConfig(const std::string& configPath) {
  const OptionalText text = DResources::LoadTextResource(configPath);
  try {
    // Parsing happens inside the try: a GameError becomes a log line with the path and a null
    // result, while other exception types pass on to the caller.
    return text ? std::make_shared<QorEnvLightConfig>(EnvLightData::Parse(*text)) : nullptr;
  } catch (const GameError& error) {
    BLogger::Error("{0}: {1}", configPath, error.what());
    return nullptr;
  }
}

void ActorRenderUtilImp::RegEditorChangeEnvLight(std::function<void(const std::string&)> onActorRefresh) {
  ActorLightEditorMgr::Instance().RegEditorChangeEnvLight(std::move(onActorRefresh));
}

void ActorRenderUtilImp::RegEditorChangeMainLight(std::function<void(const Vector4&)> onActorRefresh) {
  ActorLightEditorMgr::Instance().RegEditorChangeMainLight(std::move(onActorRefresh));
}

void PostEffectDriverImp::AddGrapScreenReqHandle(std::function<void(int frame)> requestGrapScreen) {
  // Calling an empty std::function throws, so an empty one is dropped here instead of being
  // registered.
  if (requestGrapScreen) QorPostGrapScreenMgr::Instance().AddGrapHandle(std::move(requestGrapScreen));
}

}  // namespace TzGame
