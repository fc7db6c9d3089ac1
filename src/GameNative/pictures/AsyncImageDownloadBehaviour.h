// Shows pictures from web addresses, and remembers the last five.
#pragma once

#include <array>
#include <string>

#include "Engine/Ui/Image.h"
#include "GameBase/BBehaviourSingleton.h"

namespace TzGame {

class AsyncImageDownloadBehaviour : public BBehaviourSingleton<AsyncImageDownloadBehaviour> {
 public:
  static constexpr std::string_view kTypeName = "AsyncImageDownloadBehaviour";

  // The image is activated when it gets its picture; after a failure it stays as it was.
  void SetAsyncImage(const std::string& url, Ref<Image> image);

 private:
  struct Slot {
    std::string url;
    SpritePtr picture;
  };

  Routine Download(std::string url, Ref<Image> image);

  std::array<Slot, 5> m_slots;
  size_t m_nextSlot = 0;
};

}  // namespace TzGame
