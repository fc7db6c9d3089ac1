// The version service's reply, and the way in which the login screen hands a gray version to the start-up scene.
#pragma once

#include <string>

#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

NAMED_ENUM(AssetUpdateType, int, UPDATE_NONE, UPDATE_ASSET, UPDATE_PROGRAME, UPDATE_ERROR, UPDATE_REPAIR_CLIENT);

struct AssetVerInfo {
  std::string m_name;
  std::string m_assetUrl;  // where the version's index and files lie
  std::string m_version;
  AssetUpdateType m_updateType = AssetUpdateType::UPDATE_NONE;
  std::string m_err;  // for the player; program updates and errors only
  std::string m_progUrl;
  int m_progSize = 0;
  std::string m_help;  // address of a help page about the program update
};

// Set both, then load "SceneRelease": the start-up installs that version instead of asking the version service.
struct ZephStartParamData {
  static inline bool fromGrayUpdate = false;
  static inline AssetVerInfo grayVerInfo;
};

}  // namespace TzGame
