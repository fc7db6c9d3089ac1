// The objects of the host application, and the few host operations that other classes call directly.
#pragma once

#include <optional>
#include <string>

#include "Engine/Host/HostObject.h"
#include "GameBase/EngineNames.h"

namespace TzGame::QorLib {

// Each is null where the host lacks it, as on a desktop.
HostHandle engineActivity();
HostHandle GetQorJO();
HostHandle GetDeviceJO();
HostHandle GetQorLibCfgObject();
HostHandle GetPlatformObjJO();
HostHandle GetPermissionObject();

inline constexpr const char* kVoiceImClass = "com.qorwin.plugin.VoiceIm";
inline constexpr const char* kPhotoGalleryClass = "com.qorwin.plugin.PhotoGallery";

// Whether the build carries these plug-ins; both are looked for once.
bool HaveVoiceImIMSdk();
bool HavePhotoGallery();

void DoQuit();
// Quits even when no host is there to start the application again.
void RestartApp();

// Reads a file of the streaming assets, given by its whole path, which on a phone points into the package.
std::optional<Bytes> LoadStreamAssetFile(const std::string& filePath);
std::string LoadStreamAssetTextFile(const std::string& filePath);

// Only an iOS host knows such an address; here it is empty.
std::string GetIpV6Host(const std::string& host, const std::string& port);

}  // namespace TzGame::QorLib
