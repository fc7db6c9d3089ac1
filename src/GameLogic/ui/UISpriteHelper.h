// Gives images their sprites by name, and their grey and round looks. A null image is left alone.
#pragma once

#include <string_view>

#include "GameBase/EngineNames.h"

namespace Engine {
class Image;
class SpriteRenderer;
}  // namespace Engine

namespace TzGame {

enum class NativeSize { No, Yes };

class UISpriteHelper {
 public:
  // An empty or unknown name leaves the image as it is.
  static void SetSprite(Image* image, std::string_view spriteName, NativeSize nativeSize = NativeSize::No);
  static void SetSprite(SpriteRenderer* renderer, std::string_view spriteName);
  static void SetGray(Image* image, bool isGray);
  static void SetCircle(Image* image, bool isCircle);
};

}  // namespace TzGame
