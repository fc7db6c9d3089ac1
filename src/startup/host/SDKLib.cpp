/*
 * Turns each function into a static call on one host class, which GetSDKJO provides to all of
 * them.
 */
#include "startup/host/SDKLib.h"

#include "Engine/Host/HostBridge.h"
#include "startup/host/HostCalls.h"

namespace TzGame::SDKLib {

HostHandle GetSDKJO() {
  // Static, so that every caller shares one holder; the function given to Get tells it how to find
  // the class.
  static KeptHostObject kept;
  return kept.Get([] { return HostBridge::FindClass("com.qorwin.platform.PlatformInterface"); });
}

void SetListener(const std::string& sdkObjName) { CallHostStatic(GetSDKJO(), "SetListener", {sdkObjName}); }

void RequestPermission(const std::string& permission) { CallHostStatic(GetSDKJO(), "RequestPermission", {permission}); }

std::string GetChannelName() { return CallHostStatic<std::string>(GetSDKJO(), "getChannelName"); }

std::string GetQorSdkCfg(const std::string& cfgName) {
  return CallHostStatic<std::string>(GetSDKJO(), "GetQorSdkCfg", {cfgName});
}

}  // namespace TzGame::SDKLib
