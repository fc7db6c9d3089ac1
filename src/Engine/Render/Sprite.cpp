#include "Engine/Render/Sprite.h"

#include <utility>

namespace Engine {

SpritePtr Sprite::FromTexture(std::string name, TexturePtr texture) {
  auto sprite = std::make_shared<Sprite>();
  sprite->name = std::move(name);
  sprite->size = {static_cast<float>(texture->Pixels().width), static_cast<float>(texture->Pixels().height)};
  sprite->texture = std::move(texture);
  sprite->keepsAspect = false;
  return sprite;
}

}  // namespace Engine
