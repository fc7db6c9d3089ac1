// The host's class for the channel SDK, and the calls on it that several services share.
#pragma once

#include <string>

#include "Engine/Host/HostObject.h"
#include "GameBase/EngineNames.h"

namespace TzGame::SDKLib {

// Null in a build without the SDK; the calls below then do nothing.
HostHandle GetSDKJO();

// Names the object to which the SDK sends its messages.
void SetListener(const std::string& sdkObjName);
void RequestPermission(const std::string& permission);
std::string GetChannelName();
std::string GetQorSdkCfg(const std::string& cfgName);

}  // namespace TzGame::SDKLib
