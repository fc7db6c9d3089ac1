/*
 * Sets sprites by name, and switches the grey and round looks through a UIImageEffect on the
 * image's own object. Both look setters get that component from EffectFor() and do nothing when it
 * returns null.
 */
#include "GameLogic/ui/UISpriteHelper.h"

#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Render/SpriteRenderer.h"
#include "Engine/Ui/Image.h"
#include "GameBase/ui/UIImageEffect.h"
#include "QorProtoBase/Missing.h"

namespace TzGame {
namespace {

// Switching a look off adds no component. A new one keeps the circle that the template has given the image.
UIImageEffect* EffectFor(const Image* image, bool switchesOn) {
  if (image == nullptr) return nullptr;
  UIImageEffect* effect = image->Object().Get<UIImageEffect>();
  if (effect != nullptr || !switchesOn) return effect;
  effect = &image->Object().Add<UIImageEffect>();
  // Without this, turning a round image grey would leave the new effect without the image's circle
  // setting.
  effect->SetCircle(image->Look().circle);
  return effect;
}

}  // namespace

void UISpriteHelper::SetSprite(Image* image, std::string_view spriteName, NativeSize nativeSize) {
  // The size is touched only after the name was found, so a failed lookup keeps the old size along
  // with the old sprite.
  if (image != nullptr && image->SetSpriteByName(spriteName) && nativeSize == NativeSize::Yes) image->SetNativeSize();
}

void UISpriteHelper::SetSprite(SpriteRenderer* renderer, std::string_view spriteName) {
  const SpritePtr sprite = SpriteLibrary::Instance().Find(spriteName);
  // The lookup precedes the renderer check, so an unknown name is reported even when the renderer
  // is null.
  if (!sprite && !spriteName.empty()) ReportMissing(Missing::Sprite, spriteName);
  if (renderer != nullptr && sprite) renderer->sprite = sprite;
}

void UISpriteHelper::SetGray(Image* image, bool isGray) {
  if (UIImageEffect* effect = EffectFor(image, isGray)) effect->SetGray(isGray);
}

void UISpriteHelper::SetCircle(Image* image, bool isCircle) {
  if (UIImageEffect* effect = EffectFor(image, isCircle)) effect->SetCircle(isCircle);
}

}  // namespace TzGame
