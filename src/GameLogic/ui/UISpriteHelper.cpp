#include "GameLogic/ui/UISpriteHelper.h"

#include "Engine/Ui/Image.h"

namespace TzGame {

void UISpriteHelper::SetSprite(Image* image, std::string_view spriteName, NativeSize nativeSize) {
  if (image != nullptr && image->SetSpriteByName(spriteName) && nativeSize == NativeSize::Yes) image->SetNativeSize();
}

void UISpriteHelper::SetGray(Image* image, bool isGray) {
  if (image != nullptr) image->SetGrey(isGray);
}

void UISpriteHelper::SetCircle(Image* image, bool isCircle) {
  if (image != nullptr) image->SetCircle(isCircle);
}

}  // namespace TzGame
