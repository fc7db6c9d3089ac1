/*
 * Serves picture requests one after another. AddImagePath queues a request and starts ServeQueue
 * if none is running; that routine looks in memory, then in the cache folder, then on the network,
 * and hands what it finds to the request's shell. Memory and cache files share one key, the hash
 * of the full address. m_isBusy keeps a second routine from starting, and m_clearCount tells a
 * running one that ClearData has replaced it.
 */
#include "GameLogic/common/ImageLoaderMgr.h"

#include <algorithm>
#include <cmath>

#include "Engine/Frame/Log.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/Pictures.h"
#include "Engine/Net/WebRequest.h"
#include "Engine/Render/Sprite.h"
#include "Engine/Ui/Screen.h"
#include "GameBase/services/DFileUtil.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/RoutineMgr.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

constexpr size_t kPicturesInMemory = 50;
// A server that never answers would hold up all later requests.
constexpr int kDownloadTimeoutMs = 30000;

// As long as the largest photo of a player is shown, that of the head settings. Ten large ones would fill the memory.
SpritePtr ReadPhoto(const std::string& name, std::span<const uint8_t> file) {
  constexpr float kLargestShown = 256;
  // Units become pixels, rounded up: at 1.5 pixels per unit the limit is 384.
  return Sprite::FromPictureFile(name, file, static_cast<int>(std::ceil(kLargestShown * Screen::PixelsPerUnit())));
}

std::string CacheFolder() { return Folders::Current().persistentData + "/ImageCache"; }

// A file that can't be decoded is deleted, so that the picture is fetched again.
SpritePtr LoadLocalImage(const std::string& fileName) {
  const std::string path = CacheFolder() + "/" + fileName;
  if (!DFileUtil::Exists(path)) return nullptr;
  const std::optional<Bytes> file = DFileUtil::ReadFile(path);
  SpritePtr picture = file ? ReadPhoto(fileName, *file) : nullptr;
  // This also takes in a file that exists but couldn't be read.
  if (!picture) DFileUtil::DeleteFile(path);
  return picture;
}

// The strings are taken by value, since the routine lives on across frames. The picture is a
// reference into the awaiting routine and stays null on failure.
Routine DownloadImage(std::string url, std::string fileName, SpritePtr& picture) {
  const WebRequest request({.url = url, .timeoutMs = kDownloadTimeoutMs, .maxBytes = Pictures::Limits().maxFileBytes});
  while (!request.IsDone()) co_await NextFrame();
  if (!request.Failed()) picture = ReadPhoto(fileName, request.Reply().body);
  // Only bytes that could be decoded are stored, and as they were received.
  if (picture) DFileUtil::WriteToFile(CacheFolder(), fileName, request.Reply().body);
}

}  // namespace

void ImageLoaderCallbackShell::OnCallback(const SpritePtr& picture) {
  // Taken out before anything is checked or called, so the shell is used up even when there is no
  // picture or the condition refuses, and a nested call can't deliver twice.
  const Delegate<void(const SpritePtr&)> deliver = std::exchange(callback, {});
  if (deliver && picture && (!condition || condition(*this))) deliver(picture);
}

std::shared_ptr<ImageLoaderCallbackShell> ImageLoaderMgr::AddImagePath(const std::string& url,
                                                                       const Delegate<void(const SpritePtr&)>& onLoaded,
                                                                       ImageAddress address) {
  const std::string fullUrl =
      address == ImageAddress::Full ? url : PlatformConfigMgr::Instance().ConvertImagePath(GetFileNameByPath(url));
  const auto shell = std::make_shared<ImageLoaderCallbackShell>();
  // The caller gets a shell even without an address, and so needs no null check; it just never
  // delivers.
  if (fullUrl.empty()) return shell;
  shell->callback = onLoaded;
  // Queued before the routine starts, which would end at once on an empty queue.
  m_waiting.push_back({fullUrl, shell});
  if (!std::exchange(m_isBusy, true)) RoutineMgr::Instance().StartGlobalRoutine("ImageLoaderMgr", ServeQueue());
  return shell;
}

void ImageLoaderMgr::ClearData() {
  m_pictures.clear();
  m_waiting.clear();
  // A routine may still be waiting for its download. Freeing the flag lets the next request start
  // a new one, and the raised count makes the old one stop without touching the flag.
  m_isBusy = false;
  ++m_clearCount;
}

std::string ImageLoaderMgr::GetFileNameByPath(std::string_view path) {
  const size_t separator = path.find_last_of("/\\");
  return separator == path.npos ? "" : std::string(path.substr(separator + 1));
}

std::string ImageLoaderMgr::GetImageMineByPath(std::string_view path) {
  // Dots and separators are sought together, so that a dot in a folder's name isn't taken for an
  // extension: "v1.2/me" stops at the slash and gives "image/jpg".
  const size_t last = path.find_last_of("./\\");
  const bool hasExtension = last != path.npos && path[last] == '.';
  return "image/" + (hasExtension ? ToLower(path.substr(last + 1)) : "jpg");
}

Routine ImageLoaderMgr::ServeQueue() {
  const int clearCountAtStart = m_clearCount;
  while (!m_waiting.empty()) {
    // Moved out of the queue before any download, which is why ClearData can't drop it.
    const QueueWaitData request = std::move(m_waiting.front());
    m_waiting.pop_front();

    const int urlHash = DEngineUtil::GetHashCodeByString(request.url);
    const std::string fileName = std::to_string(urlHash);
    SpritePtr picture = FindInMemory(urlHash);
    if (!picture) picture = LoadLocalImage(fileName);
    if (!picture) co_await DownloadImage(request.url, fileName, picture);
    if (picture) {
      KeepInMemory(urlHash, picture);
      Guarded([&] { request.shell->OnCallback(picture); });
    }
    // After ClearData the queue belongs to a routine of its own.
    if (m_clearCount != clearCountAtStart) co_return;
  }
  // Reached only by the routine that still owns the queue; the next request starts another.
  m_isBusy = false;
}

SpritePtr ImageLoaderMgr::FindInMemory(int urlHash) const {
  const auto* found = FindIn(m_pictures, &CachedPicture::urlHash, urlHash);
  return found == nullptr ? nullptr : found->picture;
}

void ImageLoaderMgr::KeepInMemory(int urlHash, const SpritePtr& picture) {
  // A picture used again keeps its place, so the first to come is the first to go, when a 51st
  // arrives.
  if (FindInMemory(urlHash)) return;
  m_pictures.push_back({urlHash, picture});
  if (m_pictures.size() > kPicturesInMemory) m_pictures.pop_front();
}

}  // namespace TzGame
