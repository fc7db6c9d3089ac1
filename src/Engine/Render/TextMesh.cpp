#include "Engine/Render/TextMesh.h"

#include "Engine/Render/SceneAtlas.h"
#include "Engine/Render/TextLayout.h"
#include "Engine/Scene/Fields.h"

namespace Engine {
namespace {

constexpr int kFontPixels = 40;
constexpr int kOutlinePixels = 3;
constexpr TextStyle kSceneTextStyle{.size = kFontPixels, .typeface = Typeface::Bold};

// From the middle of the whole text, in the font's pixels.
Vector2 PenOf(const TextLayout& layout, size_t line, const PlacedCharacter& character) {
  const float top = layout.height / 2 - static_cast<float>(line) * kSceneTextStyle.size * kSceneTextStyle.lineHeight;
  return Vector2{character.x - layout.lines[line].width / 2, top - BaselineOffset(kSceneTextStyle)} +
         character.glyphOffset;
}

}  // namespace

void TextMesh::Draw(EffectLayers& layers) const {
  TextLayout layout;
  LayOutText(text, kSceneTextStyle, 0, layout);
  const Affine place = layers.view * Affine::World(GetTransform());
  const float scale = size / kFontPixels * place.y.Length();
  for (const int grownBy : {kOutlinePixels, 0}) {
    if (grownBy > 0 && outline.a == 0) continue;
    for (size_t line = 0; line < layout.lines.size(); ++line) {
      for (size_t i = layout.lines[line].firstCharacter; i < layout.EndOfLine(line); ++i) {
        const PlacedCharacter& character = layout.characters[i];
        const GlyphTile glyph = SceneAtlas::Glyph(character.glyph, character.typeface, kFontPixels, grownBy);
        const Vector2 half = glyph.size * (scale / 2);
        const Vector2 corner = (PenOf(layout, line, character) + glyph.offset) * scale;
        const Color ink = character.tagColor ? character.tagColor->ToColor() : color;
        layers.air.Add(place.origin + Vector3{corner.x + half.x, corner.y - half.y, 0}, {half.x, 0, 0}, {0, half.y, 0},
                       glyph.tile, grownBy > 0 ? outline : ink);
      }
    }
  }
}

void TextMesh::ListFields(Fields& fields) {
  Renderer::ListFields(fields);
  fields("text", text);
  fields("size", size);
  fields("color", color);
  fields("outline", outline);
}

}  // namespace Engine
