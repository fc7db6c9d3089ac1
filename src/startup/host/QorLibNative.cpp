/*
 * Answers questions about the device, the package and updates by asking the host objects that
 * QorLib looks up. Each method picks its own fallback: the neutral value of CallHost, a value from
 * the engine, or a fixed result. Host errors are caught where a method uses AskDevice,
 * IgnoreHostErrors or a try block for them; elsewhere they reach the caller. The notch answer is
 * the only one this class keeps between calls.
 */
#include "startup/host/QorLibNative.h"

#include "Engine/Host/Application.h"
#include "Engine/Host/Device.h"
#include "Engine/Host/HostBridge.h"
#include "Engine/Io/NoRoomError.h"
#include "Engine/Io/SevenZip.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/BLogger.h"
#include "startup/host/HostCalls.h"
#include "startup/host/QorLib.h"
#include "startup/host/SDKLib.h"
#include "startup/obb/ObbMgr.h"

namespace TzGame {
namespace {

// None without a device manager and after a host error, which is logged.
OptionalText AskDevice(std::string_view method) {
  try {
    if (const HostHandle device = QorLib::GetDeviceJO()) return device->Call<std::string>(method);
  } catch (const HostError& error) {
    BLogger::Warning("call qorlib {0} failed: {1}", method, error.what());
  }
  // None, unlike an empty text, lets the caller tell a missing answer from an empty one.
  return std::nullopt;
}

}  // namespace

int QorLibNative::GetBattaryLevel() { return CallHost<int32_t>(QorLib::GetQorJO(), "GetBatteryLevel"); }

void QorLibNative::RestartApp() { QorLib::RestartApp(); }

std::string QorLibNative::GetDeviceID() {
  const HostHandle device = QorLib::GetDeviceJO();
  // The engine's identifier is used only when there is no device manager; an empty answer from the
  // host is passed on as it is.
  return device ? device->Call<std::string>("GetDeviceID") : Device::UniqueId();
}

std::string QorLibNative::GetMemoryInfo() { return AskDevice("GetMemoryInfo").value_or(""); }

bool QorLibNative::IsNotchinScreen() {
  if (m_isNotchInScreen) return *m_isNotchInScreen;
  // Set before the call, so that after a host error the answer stays false and the host isn't
  // asked again.
  m_isNotchInScreen = false;
  try {
    m_isNotchInScreen = CallHost<bool>(QorLib::GetDeviceJO(), "HasNotchInScreen");
  } catch (const HostError& error) {
    BLogger::Error("{0}", error.what());
  }
  return *m_isNotchInScreen;
}

SafeArea QorLibNative::GetIphoneXSafeArea() {
  constexpr float kReferenceWidth = 2436;
  constexpr float kReferenceMargin = 132;
  const float width = Screen::Size().x;
  // Scales the margin with the screen width: at 1218 it is 132 / (2436 / 1218) = 66, which leaves
  // 1218 - 2 * 66 = 1086 between the two sides.
  const float margin = kReferenceMargin / (kReferenceWidth / width);
  return {margin, 0, width - 2 * margin, Screen::Size().y};
}

std::string QorLibNative::GetPackageName() {
  return IgnoreHostErrors([] { return CallHost<std::string>(QorLib::engineActivity(), "getPackageName"); });
}

std::string QorLibNative::GetArchName() {
  return IgnoreHostErrors([] { return CallHost<std::string>(QorLib::GetQorJO(), "GetArchName"); });
}

int QorLibNative::GetPackageID() { return CallHost<int32_t>(QorLib::GetQorJO(), "GetPackageID"); }

bool QorLibNative::HavePhotoGallery() { return QorLib::HavePhotoGallery(); }

bool QorLibNative::SaveStringToClipboard(const std::string& str) {
  if (!HostBridge::HasHost()) return Application::CopyToClipboard(str);
  return IgnoreHostErrors([&] {
    const HostHandle library = QorLib::GetQorJO();
    CallHost(library, "SaveStringToClipboard", {str});
    // True tells that there was a library object and that the call threw no host error, not that
    // the host confirmed the copy.
    return library != nullptr;
  });
}

bool QorLibNative::HaveHotCode() { return CallHostStatic<bool>(QorLib::GetQorLibCfgObject(), "HaveHotCode"); }

void QorLibNative::AddMedia(const std::string& path, const std::string& mime) {
  CallHost(QorLib::GetQorJO(), "addMedia", {path, mime});
}

std::string QorLibNative::GetLocaleLanguage() {
  // Without the SDK, and after a host error, the engine's culture name is the answer.
  const OptionalText language = IgnoreHostErrors([]() -> OptionalText {
    const HostHandle sdk = SDKLib::GetSDKJO();
    return sdk ? OptionalText(sdk->CallStatic<std::string>("GetLocalLanguage")) : std::nullopt;
  });
  return language.value_or(Device::CultureName());
}

std::string QorLibNative::GetSystemVersion() {
  return AskDevice("GetSystemVersion").value_or(Device::GetGraphics().version);
}

std::string QorLibNative::GetSystemModel() { return AskDevice("GetSystemModel").value_or(Device::Model()); }

bool QorLibNative::ManualDownload(const std::string& url) {
  // False also when the library object is missing, so it need not be the host's own refusal.
  return CallHost<bool>(QorLib::GetQorJO(), "ManualDownload", {url});
}

int64_t QorLibNative::GetStorageFreeSpaceSize() {
  return CallHost<int64_t>(QorLib::GetDeviceJO(), "GetStorageFreeSpaceSize");
}

std::string QorLibNative::GetDataDir() { return CallHost<std::string>(QorLib::GetQorJO(), "GetDataDir"); }

int QorLibNative::Decompress7zip(const std::string& filePath, const std::string& extractionPath,
                                 const std::string& entry, int64_t maxBytes) {
  // Lack of room has its own handler ahead of the general one, so callers can tell it from other
  // failures.
  try {
    SevenZip::Extract(filePath, extractionPath, entry, static_cast<size_t>(maxBytes));
    return kExtracted;
  } catch (const NoRoomError& error) {
    BLogger::Warning("{0}", error.what());
    return kNoRoom;
  } catch (const GameError& error) {
    BLogger::Warning("{0}", error.what());
    return kExtractionFailed;
  }
}

std::optional<Bytes> QorLibNative::LoadStreamAssetFile(const std::string& filePath) {
  return QorLib::LoadStreamAssetFile(filePath);
}

std::string QorLibNative::GetPlatformName() {
  // Asks the configuration class, which is found by name without going through the activity,
  // unlike the library object.
  return CallHostStatic<std::string>(QorLib::GetQorLibCfgObject(), "GetPlatformName");
}

std::string QorLibNative::GetDownloadStateData(const std::string& url) {
  return CallHost<std::string>(QorLib::GetQorJO(), "GetDownloadStateData", {url});
}

bool QorLibNative::StartDownloadProg(const std::string& url) {
  return CallHost<bool>(QorLib::GetQorJO(), "StartDownloadProg", {url});
}

bool QorLibNative::InstallApk(const std::string& url) {
  return CallHost<bool>(QorLib::GetQorJO(), "InstallApk", {url});
}

Routine QorLibNative::DecompressAllObb(StartupUI& process) { return ObbMgr::Instance().DecompressAllObb(process); }

}  // namespace TzGame
