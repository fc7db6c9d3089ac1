/*
 * Shows a remembered picture at once, or downloads it and then stores it in the next of five
 * slots, overwriting them in turn.
 */
#include "GameNative/pictures/AsyncImageDownloadBehaviour.h"

#include <algorithm>

#include "Engine/Scene/SceneObject.h"
#include "GameNative/http/WWWEx.h"

namespace TzGame {
namespace {

void Show(Image& image, const SpritePtr& picture) {
  image.SetSprite(picture);
  image.Object().SetActive(true);
}

}  // namespace

void AsyncImageDownloadBehaviour::SetAsyncImage(const std::string& url, Ref<Image> image) {
  // Unused slots have an empty address, so an empty `url` would match one and show its null
  // picture.
  if (url.empty()) return;
  const auto known = std::find_if(m_slots.begin(), m_slots.end(), [&](const Slot& slot) { return slot.url == url; });
  if (known == m_slots.end()) {
    StartRoutine(Download(url, image));
  } else if (image) {
    Show(*image, known->picture);
  }
}

Routine AsyncImageDownloadBehaviour::Download(std::string url, Ref<Image> image) {
  WebReply reply;
  co_await AwaitWebReply(url, reply);
  // The image is tested only now, since it may have gone during the download.
  const SpritePtr picture = image && reply.error.empty() ? Sprite::FromPictureFile(url, reply.body) : nullptr;
  if (!picture) co_return;
  Show(*image, picture);
  m_slots[m_nextSlot] = {url, picture};
  m_nextSlot = (m_nextSlot + 1) % m_slots.size();
}

}  // namespace TzGame
