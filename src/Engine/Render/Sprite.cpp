/*
 * Makes sprites from bitmaps, either a finished texture or an encoded picture, which is decoded,
 * shrunk and then wrapped the same way.
 */
#include "Engine/Render/Sprite.h"

#include "Engine/Io/Pictures.h"

#include <utility>

namespace Engine {

SpritePtr Sprite::FromTexture(std::string name, TexturePtr texture) {
  auto sprite = std::make_shared<Sprite>();
  sprite->name = std::move(name);
  // The drawing board takes the bitmap's size in pixels, read before the texture is moved away.
  sprite->size = {static_cast<float>(texture->Pixels().width), static_cast<float>(texture->Pixels().height)};
  sprite->texture = std::move(texture);
  sprite->keepsAspect = false;
  return sprite;
}

SpritePtr Sprite::FromPictureFile(std::string name, std::span<const uint8_t> file, int longestSide) {
  std::optional<Pictures::Pixels> decoded = Pictures::Decode(file);
  // Bytes that can't be decoded give null, not an exception.
  if (!decoded) return nullptr;
  const Pictures::Pixels pixels = Pictures::Shrunk(*std::move(decoded), longestSide);
  return FromTexture(std::move(name),
                     std::make_shared<Texture>(Bitmap::FromStraightRgba(pixels.width, pixels.height, pixels.rgba)));
}

}  // namespace Engine
