/*
 * Puts a release's own picture on an image, loading it on first request and keeping the outcome by
 * name, so that a missing file is not looked for again.
 */
#include "GameNative/pictures/UIReleaseTextureHelper.h"

#include <unordered_map>

#include "Engine/Ui/Image.h"
#include "GameBase/services/DResources.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame::UIReleaseTextureHelper {
namespace {

class ReleaseSpriteLoader : public Singleton<ReleaseSpriteLoader> {
 public:
  // The reference stays valid while other names are added: unordered_map does not move its
  // elements, and none is erased here.
  const SpritePtr& Load(const std::string& texName) {
    const auto [entry, isNew] = m_sprites.try_emplace(texName);
    if (!isNew) return entry->second;
    if (const std::optional<Bytes> file = DResources::LoadStreamAsset(texName + ".png", WhenMissing::Silent)) {
      entry->second = Sprite::FromPictureFile(texName, *file);
    }
    return entry->second;
  }

 private:
  std::unordered_map<std::string, SpritePtr> m_sprites;  // null for a picture that has failed
};

}  // namespace

bool SetReleaseLogo(Image* img, const std::string& texName, Size size) {
  const SpritePtr& sprite = ReleaseSpriteLoader::Instance().Load(texName);
  if (sprite && img) {
    img->SetSprite(sprite);
    if (size == Size::Native) img->SetNativeSize();
  }
  // Tells whether the picture exists, even when there was no image to set.
  return sprite != nullptr;
}

}  // namespace TzGame::UIReleaseTextureHelper
