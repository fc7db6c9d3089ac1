/*
 * Turns a sprite, or a colour alone, into the quads of a mesh. BuildMesh picks the way: one box
 * for a plain area, one picture for a sprite with a texture, or else the sprite's layers in their
 * order as boxes, corners and at most one picture. Changing what is shown invalidates the mesh,
 * while circle and fill go into the draw look and leave the quads as they are.
 */
#include "Engine/Ui/Image.h"

#include <algorithm>

#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Render/TileCache.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/Missing.h"

namespace Engine {
namespace {

// The insets stand in the order left, top, right, bottom, with y up. Each is a fixed length plus a
// share of the extent: 10 units and a share of 0.1 take 30 from a width of 200.
Rect Inset(const Rect& area, const std::array<SpriteLayer::Inset, 4>& insets) {
  const auto length = [&insets](size_t side, float extent) { return insets[side].units + insets[side].share * extent; };
  return Rect::Between(area.Min() + Vector2{length(0, area.width), length(3, area.height)},
                       area.Max() - Vector2{length(2, area.width), length(1, area.height)});
}

Rect Around(Vector2 center, Vector2 size) { return Rect::Between(center - size / 2, center + size / 2); }

// A scene: its sun stays round on every screen.
bool IsBackground(const Sprite& sprite) {
  // Such a sprite is cropped to fill its area, where others without a fixed aspect are stretched.
  constexpr float kLowestBanner = 400;
  return !sprite.keepsAspect && sprite.size.x == Screen::kDesignSize.x && sprite.size.y >= kLowestBanner;
}

// The middle of a tile, of which it shows such a share in each direction.
Tile Cropped(const Tile& tile, Vector2 share) {
  // Half of what is left out goes at each end: a share of 0.5 by 1 cuts a quarter at the left and
  // right and nothing above or below. Width and height keep their sign, so a flipped tile is
  // cropped rightly too.
  const Vector2 cut = (Vector2{1, 1} - share) / 2;
  const float width = tile.u1 - tile.u0;
  const float height = tile.v1 - tile.v0;
  return {tile.texture, tile.u0 + width * cut.x, tile.v0 + height * cut.y, tile.u1 - width * cut.x,
          tile.v1 - height * cut.y};
}

}  // namespace

void Image::SetSprite(SpritePtr sprite) {
  // A plain area has no sprite either, so null equals m_sprite there; the second test lets null
  // clear it all the same.
  if (sprite == m_sprite && !m_isPlainArea) return;
  m_sprite = std::move(sprite);
  m_isPlainArea = false;
  InvalidateMesh();
}

bool Image::SetSpriteByName(std::string_view name) {
  const SpritePtr sprite = SpriteLibrary::Instance().Find(name);
  if (sprite) SetSprite(sprite);
  // An empty name is no error: it answers false without a report.
  if (!sprite && !name.empty()) ReportMissing(Missing::Sprite, name);
  return sprite != nullptr;
}

void Image::SetNativeSize() {
  if (m_sprite) GetRect().SetSize(m_sprite->size);
}

// Values are held between 0 and 1, so 1.4 becomes 1; a NaN fails the comparison and becomes 0.
void Image::SetFillAmount(float amount) { m_look.fillAmount = amount > 0 ? std::min(amount, 1.0f) : 0; }

void Image::SetColors(Color top, Color bottom) {
  Graphic::SetColors(top, bottom);
  // With a sprite the colour is only a tint. An image that showed nothing becomes a plain area,
  // until SetSprite ends that.
  if (ShowsSomething()) return;
  m_isPlainArea = true;
  InvalidateMesh();
}

void Image::ListFields(Fields& fields) {
  Graphic::ListFields(fields);
  fields("sprite", m_sprite);
  fields("isPlainArea", m_isPlainArea);
}

void Image::BuildMesh(UiMesh& mesh, float pixelsPerUnit) {
  if (!ShowsSomething() || CoveredArea().IsEmpty()) return;
  // White leaves the image's own colours unchanged when AddBox multiplies the two.
  if (!m_sprite) return AddBox(mesh, {.shade = kWhiteRgba});
  if (m_sprite->texture) return AddPicture(mesh, pixelsPerUnit);

  // All paths are one picture, which lies where the first of them stands.
  bool hasPicture = false;
  for (const SpriteLayer& layer : m_sprite->layers) {
    if (layer.kind == SpriteLayer::Kind::Box) {
      AddBox(mesh, layer);
    } else if (layer.kind == SpriteLayer::Kind::Corners) {
      AddCorners(mesh, layer, pixelsPerUnit);
    } else if (!std::exchange(hasPicture, true)) {
      AddPicture(mesh, pixelsPerUnit);
    }
  }
}

void Image::AddBox(UiMesh& mesh, const SpriteLayer& layer) const {
  const Rect whole = CoveredArea();
  const Rect box = Inset(whole, layer.insets);
  // Insets can use up a small rectangle altogether.
  if (box.IsEmpty()) return;
  // The quad reaches beyond the box by the softness, to leave room for the soft edge. The tile
  // carries no texture but distances from the centre: a box of 100 by 40 with softness 4 gives a
  // quad of 108 by 48, running from -54 to 54 and from 24 to -24.
  const Vector2 reach = box.Size() / 2 + Vector2{layer.softness, layer.softness};
  const Tile fromCenter{nullptr, -reach.x, reach.y, reach.x, -reach.y};
  mesh.push_back(
      MeshQuad::Over(Around(box.Center(), reach * 2), whole, layer.shade * GetShade(), Paint::Box, fromCenter));
  mesh.back().box = {box.Size() / 2, layer.radius, layer.lineWidth, layer.softness, layer.lineColor * GetShade().top};
}

void Image::AddCorners(UiMesh& mesh, const SpriteLayer& layer, float pixelsPerUnit) const {
  const Vector2 size{layer.radius, layer.radius};
  // One tile, made for the upper left, serves all four corners; swapping its u or v ends mirrors
  // it.
  const Tile upperLeft = TileCache::Instance().Picture(layer.ornament, size * pixelsPerUnit);
  const Rect whole = CoveredArea();
  const Rect inside = Inset(whole, layer.insets);
  for (const bool right : {false, true}) {
    for (const bool lower : {false, true}) {
      Tile tile = upperLeft;
      if (right) std::swap(tile.u0, tile.u1);
      if (lower) std::swap(tile.v0, tile.v1);
      const Rect area{right ? inside.Max().x - size.x : inside.x, lower ? inside.y : inside.Max().y - size.y, size.x,
                      size.y};
      mesh.push_back(MeshQuad::Over(area, whole, GetShade(), Paint::Picture, tile));
    }
  }
}

void Image::AddPicture(UiMesh& mesh, float pixelsPerUnit) const {
  // An icon stays in its place.
  const Rect whole = m_sprite->keepsAspect ? GetRect().Area() : CoveredArea();
  // The smaller scale fits the sprite inside the area, the larger covers it. A sprite of 100 by 50
  // in 200 by 200 has scales 2 and 4: it fits at 200 by 100 and covers at 400 by 200.
  const auto [fit, cover] = std::minmax({whole.width / m_sprite->size.x, whole.height / m_sprite->size.y});
  if (IsBackground(*m_sprite)) {
    const Vector2 size = m_sprite->size * cover;
    // The picture is made at its full covering size, then only the share that the area holds is
    // shown.
    const Tile tile = Cropped(TileCache::Instance().Picture(m_sprite, size * pixelsPerUnit),
                              {whole.width / size.x, whole.height / size.y});
    mesh.push_back(MeshQuad::Over(whole, whole, GetShade(), Paint::Picture, tile));
    return;
  }
  const Rect area = m_sprite->keepsAspect ? Around(whole.Center(), m_sprite->size * fit) : whole;
  const Tile tile = TileCache::Instance().Picture(m_sprite, area.Size() * pixelsPerUnit);
  mesh.push_back(MeshQuad::Over(area, whole, GetShade(), Paint::Picture, tile));
}

bool ParseField(std::string_view name, SpritePtr& sprite) {
  // An unknown name leaves null in the field, besides the answer false.
  sprite = SpriteLibrary::Instance().Find(name);
  return sprite != nullptr;
}

}  // namespace Engine
