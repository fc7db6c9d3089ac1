/*
 * Looks up the host's objects and builds the quit, restart and file operations on them. The
 * look-ups form a chain: the activity gives the library object, and that gives the device manager,
 * while the platform object comes from the SDK. Except for the device manager, handles are kept in
 * function statics; a null is not kept, so a later call tries again.
 */
#include "startup/host/QorLib.h"

#include "Engine/Host/Application.h"
#include "Engine/Host/HostBridge.h"
#include "Engine/Io/Folders.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Text.h"
#include "startup/host/HostCalls.h"
#include "startup/host/SDKLib.h"

namespace TzGame::QorLib {
namespace {

constexpr int32_t kRestartDelayMs = 1000;

struct PlugIns {
  bool voiceIm = HasClass(kVoiceImClass);
  bool photoGallery = HasClass(kPhotoGalleryClass);

  static bool HasClass(const char* name) {
    // A host error during the look-up counts as a missing plug-in.
    return IgnoreHostErrors([&] { return HostBridge::FindClass(name); }) != nullptr;
  }
};

const PlugIns& PresentPlugIns() {
  // Initialised on the first call, so the answers then hold until the program ends.
  static const PlugIns plugIns;
  return plugIns;
}

// Only a host can fail to give an object: on a desktop there is nobody to ask.
void ReportMissing(std::string_view lookUp) {
  if (HostBridge::HasHost()) BLogger::Error("{0} failed", lookUp);
}

}  // namespace

HostHandle engineActivity() {
  static KeptHostObject kept;
  return kept.Get(HostBridge::CurrentActivity);
}

HostHandle GetQorJO() {
  static KeptHostObject kept;
  HostHandle library = kept.Get([] { return CallHost<HostHandle>(engineActivity(), "GetQorLib"); });
  if (!library) ReportMissing("GetQorLib");
  return library;
}

HostHandle GetDeviceJO() { return CallHost<HostHandle>(GetQorJO(), "GetDeviceMgr"); }

HostHandle GetQorLibCfgObject() {
  static KeptHostObject kept;
  return kept.Get([] { return HostBridge::FindClass("com.qorwin.qorlib.QorLibConfig"); });
}

HostHandle GetPlatformObjJO() {
  static KeptHostObject kept;
  HostHandle platform = kept.Get([] { return CallHostStatic<HostHandle>(SDKLib::GetSDKJO(), "GetPlatformObj"); });
  if (!platform) ReportMissing("GetPlatformObjJO");
  return platform;
}

HostHandle GetPermissionObject() {
  static KeptHostObject kept;
  return kept.Get([] { return HostBridge::FindClass("com.qorwin.utils.XXPermissionHelper"); });
}

bool HaveVoiceImIMSdk() { return PresentPlugIns().voiceIm; }

bool HavePhotoGallery() { return PresentPlugIns().photoGallery; }

void DoQuit() {
  // A host error here must not keep the quit below from happening.
  IgnoreHostErrors([] {
    if (const HostHandle flags = HostBridge::FindClass("com.qorwin.qorlib.QorLib")) flags->SetStatic("isFinish", true);
  });
  Application::Quit();
}

void RestartApp() {
  if (!HostBridge::HasHost()) return Application::Restart();
  // The request has to go out before DoQuit ends this program.
  CallHost(GetQorJO(), "RestartApp", {kRestartDelayMs});
  DoQuit();
}

std::optional<Bytes> LoadStreamAssetFile(const std::string& filePath) {
  const HostHandle library = GetQorJO();
  if (!library) return AssetBundleUtil::ReadFile(filePath);
  // The host takes the path below the streaming folder: with the folder "/data/sa",
  // "/data/sa/cfg/a.txt" becomes "cfg/a.txt".
  const std::string relativePath = ReplaceAll(filePath, Folders::Current().streamingAssets + "/", "");
  HostValue content = library->Call<HostValue>("LoadStreamAssetFile", {relativePath});
  // An answer of another type than bytes counts as a missing file.
  Bytes* bytes = std::get_if<Bytes>(&content);
  return bytes ? std::optional(std::move(*bytes)) : std::nullopt;
}

std::string LoadStreamAssetTextFile(const std::string& filePath) {
  // A file that can't be read gives an empty text, the same as an empty file.
  return std::string(AsText(LoadStreamAssetFile(filePath).value_or(Bytes())));
}

std::string GetIpV6Host(const std::string& /*host*/, const std::string& /*port*/) { return ""; }

}  // namespace TzGame::QorLib
