/*
 * Opens the host's image picker and brings the chosen path back to the game. The call names a
 * listener, and the answer arrives later as an event for that name.
 */
#include "startup/services/PhotoGalleryImp.h"

#include "Engine/Host/HostBridge.h"
#include "startup/host/HostCalls.h"
#include "startup/host/QorLib.h"
#include "startup/host/SDKLib.h"

namespace TzGame {
namespace {

constexpr const char* kListenerName = "PhotoGalleryListener";

HostHandle PlugIn() { return HostBridge::FindClass(QorLib::kPhotoGalleryClass); }

}  // namespace

GalleryPermission PhotoGalleryImp::CheckPermission() {
  // The host's number is cast without translation, so the enum's values must match those of the
  // plug-in.
  return static_cast<GalleryPermission>(CallHostStatic<int32_t>(PlugIn(), "CheckPermission"));
}

void PhotoGalleryImp::RequestPermission() { SDKLib::RequestPermission("android.permission.WRITE_EXTERNAL_STORAGE"); }

void PhotoGalleryImp::GetImageFromGallery(MediaPickCallback callBack, const std::string& title, const std::string& mime,
                                          int maxSize) {
  const HostHandle plugIn = PlugIn();
  if (!plugIn) {
    // An empty path tells the caller that nothing was picked.
    if (callBack) callBack("");
    return;
  }
  // Listening starts before the call, so that even an immediate answer is heard. The callback is
  // captured by copy because this method may return before the answer comes.
  HostBridge::Listen(kListenerName, [callBack](const std::string& method, const std::string& path) {
    if (method == "OnMediaPicked" && callBack) callBack(path);
  });
  plugIn->CallStatic("GetImageFromGallery", {std::string(kListenerName), title, mime, maxSize});
}

}  // namespace TzGame
