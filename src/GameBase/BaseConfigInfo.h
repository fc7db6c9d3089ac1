// The build configuration: channel, version, version service, crash reporter, expansion file and area.
#pragma once

#include <string>
#include <string_view>

#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

NAMED_ENUM(LocalAreaType, int, CN, TW, US, INDO, TH);

struct BaseConfigInfo {
  // Fills the values from the text of "Config.bytes". A platform name from the host wins over the file's channel.
  // Throws GameError for a value of the wrong kind and for an unknown area.
  static bool Init(const std::string& platformName, std::string_view jsonText, std::string& errorInfo);

  // The application's version, followed by the resources' once their index has been read.
  static std::string Version();
  static bool enableObbSplitMode() { return obbVer > 0; }

  static inline std::string PlatformName;
  static inline std::string AppVer;
  static inline std::string AbVersion;  // from the local resource index
  static inline int CltStage = 0;
  static inline std::string VerCheckUrl;
  static inline bool showFps = false;
  static inline bool IsAssetLua = false;  // from the local resource index
  static inline TzGame::LocalAreaType LocalAreaType = TzGame::LocalAreaType::CN;
  static inline std::string CrashTraceAppID;
  static inline bool CrashTraceDebug = false;
  static inline bool CrashTraceDisable = false;
  static inline int obbSize = 0;
  static inline int obbVer = 0;
};

}  // namespace TzGame
