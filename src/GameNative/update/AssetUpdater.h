// Asks the version service whether this client may enter the game as it is.
#pragma once

#include <optional>
#include <string>

#include "Engine/Frame/Routine.h"
#include "GameBase/AssetVerInfo.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Singleton.h"

class JsonValue;

namespace TzGame {

class StartupUI;

class AssetUpdater : public Singleton<AssetUpdater> {
 public:
  // `startUI` may be null.
  Routine CheckUpdate(bool repairClient, StartupUI* startUI);
  // None when the check has failed; AssetVersionMgr's error then says why.
  const std::optional<AssetVerInfo>& svrVerInfo() const { return m_svrVerInfo; }
  std::string NewVersion() const { return m_svrVerInfo ? m_svrVerInfo->m_version : ""; }

  // A value of the wrong kind is logged and read as its default.
  static AssetVerInfo ParseVerInfo(const JsonValue& verJson);

 private:
  std::optional<AssetVerInfo> m_svrVerInfo;
};

}  // namespace TzGame
