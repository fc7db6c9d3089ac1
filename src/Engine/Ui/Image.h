// Shows a sprite, tinted by its colour; or, given a colour and no sprite, a plain area.
#pragma once

#include "Engine/Render/Sprite.h"
#include "Engine/Ui/Graphic.h"

namespace Engine {

class Image : public Graphic {
 public:
  static constexpr std::string_view kTypeName = "Image";

  Image() : Graphic(/*blocksPointer=*/true) {}

  const SpritePtr& GetSprite() const { return m_sprite; }
  // Null clears the image.
  void SetSprite(SpritePtr sprite);
  // From the sprite library. For an unknown name it answers false and keeps what it shows.
  bool SetSpriteByName(std::string_view name);
  // Gives the rectangle the sprite's own size.
  void SetNativeSize();
  // It has a sprite or is a plain area.
  bool ShowsSomething() const { return m_sprite || m_isPlainArea; }

  void SetCircle(bool circle) { m_look.circle = circle; }
  float FillAmount() const { return m_look.fillAmount; }
  void SetFillAmount(float amount);
  void SetFillMethod(FillMethod method) { m_look.fillMethod = method; }

  void SetColors(Color top, Color bottom) override;
  bool BlocksPointer() const override { return Graphic::BlocksPointer() && ShowsSomething(); }
  void ListFields(Fields& fields) override;

 private:
  void BuildMesh(UiMesh& mesh, float pixelsPerUnit) override;
  void AddBox(UiMesh& mesh, const SpriteLayer& layer) const;
  void AddCorners(UiMesh& mesh, const SpriteLayer& layer, float pixelsPerUnit) const;
  void AddPicture(UiMesh& mesh, float pixelsPerUnit) const;

  SpritePtr m_sprite;
  bool m_isPlainArea = false;
};

// A component's field that holds a sprite is written as the sprite's name.
bool ParseField(std::string_view name, SpritePtr& sprite);

}  // namespace Engine
