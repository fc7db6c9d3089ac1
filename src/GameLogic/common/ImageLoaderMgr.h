// Loads the pictures that players have uploaded: one at a time, from memory, the cache folder or the picture server.
#pragma once

#include <deque>
#include <memory>
#include <string>

#include "Engine/Frame/Routine.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace Engine {
struct Sprite;
using SpritePtr = std::shared_ptr<const Sprite>;
}  // namespace Engine

namespace TzGame {

// The requester's hold on one request. It delivers once at most, and nothing when the picture can't be had.
class ImageLoaderCallbackShell {
 public:
  void OnCallback(const SpritePtr& picture);
  void Dispose() { callback = {}; }

  Delegate<void(const SpritePtr&)> callback;
  // When set, the picture is delivered only if it holds.
  Delegate<bool(const ImageLoaderCallbackShell&)> condition;
};

// An uploaded picture is known by its file name alone; the platform says where it lies.
enum class ImageAddress { Uploaded, Full };

class ImageLoaderMgr : public Singleton<ImageLoaderMgr> {
 public:
  // A picture that needs no download is delivered before this returns, unless other requests wait.
  std::shared_ptr<ImageLoaderCallbackShell> AddImagePath(const std::string& url,
                                                         const Delegate<void(const SpritePtr&)>& onLoaded,
                                                         ImageAddress address = ImageAddress::Uploaded);
  // Forgets the pictures in memory and the waiting requests. A running download still delivers.
  void ClearData();

  // Empty for a path without a folder.
  static std::string GetFileNameByPath(std::string_view path);
  // "image/png" for "me.PNG"; a name without an extension counts as "jpg".
  static std::string GetImageMineByPath(std::string_view path);

 private:
  struct QueueWaitData {
    std::string url;
    std::shared_ptr<ImageLoaderCallbackShell> shell;
  };
  struct CachedPicture {
    int urlHash;
    SpritePtr picture;
  };

  Routine ServeQueue();
  SpritePtr FindInMemory(int urlHash) const;
  void KeepInMemory(int urlHash, const SpritePtr& picture);

  std::deque<QueueWaitData> m_waiting;
  std::deque<CachedPicture> m_pictures;  // oldest first
  bool m_isBusy = false;
  int m_clearCount = 0;
};

}  // namespace TzGame
