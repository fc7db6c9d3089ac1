/*
 * Lays a string out into lines, smaller if it must shrink, and turns each placed character into a
 * quad. Setters that change the measure go through InvalidateLines, and those that change only the
 * look go through InvalidateMesh. Lines() renews the cached layout on demand, and a SharedTextSize
 * on the same object may lower the size it has found. LineOrigin, GlyphQuad and FinishMesh read
 * the cached lines or style as they are, so Lines() has to run before them.
 */
#include "Engine/Ui/Text.h"

#include <algorithm>
#include <cmath>

#include "Engine/Render/TileCache.h"
#include "Engine/Render/WordBreaks.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/SharedTextSize.h"

namespace Engine {
namespace {

// Smaller letters can't be read on a phone.
constexpr float kSmallestShrunkSize = 16;
constexpr float kThinnestOutlinePixels = 1.5f;
constexpr float kOutlinePerFontSize = 0.07f;
constexpr Vector2 kShadowOffset{1.5f, -1.5f};

// Its own, or that of one above that it stretches in.
bool SomeSizeFollows(const UiRect& text) {
  for (const UiRect* rect = &text; rect; rect = UiRect::Of(rect->Object().Parent())) {
    if (rect->FollowsContent(Axis::Horizontal) || rect->FollowsContent(Axis::Vertical)) return true;
    // A rectangle that stretches on neither axis has a size of its own, so the text can't affect
    // anything further up through it.
    if (!rect->Stretches(Axis::Horizontal) && !rect->Stretches(Axis::Vertical)) return false;
  }
  return false;
}

void PaintOver(MeshQuad& quad, Color color, const MeshQuad& letter) {
  // Follows the alpha of the letter's first vertex: a shadow of 0.8 under a letter faded to 0.5 is
  // drawn at 0.4.
  const Rgba faded = Rgba::From(color.WithAlpha(color.a * letter.vertices[0].color.ToColor().a));
  for (MeshVertex& vertex : quad.vertices) vertex.color = faded;
}

}  // namespace

void Text::SetText(std::string_view text) {
  if (text == m_text) return;
  m_text = text;
  InvalidateLines();
}

void Text::SetStyle(const TextStyle& style) {
  if (std::exchange(m_style, style) != style) InvalidateLines();
}

void Text::SetAlignment(Alignment alignment) {
  if (std::exchange(m_alignment, alignment) != alignment) InvalidateMesh();
}

void Text::SetWraps(bool wraps) {
  if (std::exchange(m_wraps, wraps) != wraps) InvalidateLines();
}

void Text::SetShrinks(bool growsSmallerToFit) {
  if (std::exchange(m_shrinks, growsSmallerToFit) != growsSmallerToFit) InvalidateLines();
}

void Text::SetOutline(Color color) {
  if (std::exchange(m_outline, color) != color) InvalidateMesh();
}

void Text::SetShadow(Color color) {
  if (std::exchange(m_shadow, color) != color) InvalidateMesh();
}

float Text::PreferredWidth() const {
  // The cached width serves only if neither wrapping nor shrinking has altered it. Otherwise the
  // text is laid out apart at its full size, where a width of 0 means no wrapping.
  if (m_linesAreValid && !m_wraps && !m_shrinks) return std::ceil(m_lines.width);
  TextLayout unwrapped;
  LayOutText(m_text, m_style, 0, unwrapped);
  return std::ceil(unwrapped.width);
}

float Text::PreferredHeight() { return Lines().height; }

const TextLayout& Text::Lines() {
  // Holds just the dimensions that the layout depends on, so that resizing a text that neither
  // wraps nor shrinks keeps its lines.
  const Vector2 room{m_wraps || m_shrinks ? GetRect().Width() : 0, m_shrinks ? GetRect().Height() : 0};
  if (m_linesAreValid && room == m_linesMadeForSize) return m_lines;
  m_linesAreValid = true;
  m_linesMadeForSize = room;
  // Goes down one unit at a time, from 20 over 19, 18 and 17 to 16. The limit is tested after the
  // layout, so a style that is already smaller is laid out once at its own size, and 16.5 still
  // steps to 15.5.
  for (m_shownStyle = m_style;; --m_shownStyle.size) {
    LayOutText(m_text, m_shownStyle, m_wraps ? room.x : 0, m_lines);
    // A single line is judged by its width alone. Several must also fit the height without a word
    // being broken.
    const bool fits =
        m_lines.width <= room.x && (m_lines.lines.size() == 1 || (m_lines.height <= room.y && !BreaksAWord(m_lines)));
    if (!m_shrinks || fits || m_shownStyle.size <= kSmallestShrunkSize) break;
  }
  auto* shared = m_shrinks ? Object().Get<SharedTextSize>() : nullptr;
  const float size = shared ? shared->SizeFor(m_shownStyle.size) : m_shownStyle.size;
  // The exchange stores the shared size and gives back the one just laid out, so the lines are
  // made again only if the shared size is smaller.
  if (size < std::exchange(m_shownStyle.size, size)) LayOutText(m_text, m_shownStyle, m_wraps ? room.x : 0, m_lines);
  return m_lines;
}

Vector2 Text::CaretPosition(size_t characterIndex) {
  const TextLayout& layout = Lines();
  // Relies on the characters being sorted by index. An index that has no placed character takes
  // the place of the next one.
  const auto placed = std::ranges::lower_bound(layout.characters, characterIndex, {}, &PlacedCharacter::index);
  const auto placedBefore = static_cast<size_t>(placed - layout.characters.begin());
  size_t line = 0;
  while (line + 1 < layout.lines.size() && placedBefore >= layout.EndOfLine(line)) ++line;
  const float x = placed == layout.characters.end() ? layout.lines[line].width : placed->x;
  return LineOrigin(line) + Vector2{x, -m_shownStyle.size * m_shownStyle.lineHeight / 2};
}

float Text::PreferredExtent(Axis axis) {
  // Filling the cache first lets PreferredWidth read it for a text that neither wraps nor shrinks,
  // instead of laying the text out a second time.
  Lines();
  return axis == Axis::Horizontal ? PreferredWidth() : PreferredHeight();
}

void Text::ListFields(Fields& fields) {
  Graphic::ListFields(fields);
  fields("text", m_text);
  fields("style", m_style);
  fields("richText", m_style.richText);
  fields("alignment", m_alignment);
  fields("wraps", m_wraps);
  fields("truncates", m_truncates);
  fields("shrinks", m_shrinks);
  fields("outline", m_outline);
  fields("shadow", m_shadow);
}

void Text::InvalidateLines() {
  m_linesAreValid = false;
  InvalidateMesh();
  // A new arrangement is asked for only where some size depends on this text.
  if (SomeSizeFollows(GetRect())) Layout::Invalidate(GetRect());
}

Vector2 Text::LineOrigin(size_t line) const {
  const Rect area = GetRect().Area();
  const Vector2 share = LeadingShare(m_alignment);
  // The cap keeps the room above from turning negative: a truncated text that is too tall starts
  // at the area's top and loses lines at the bottom.
  const float height = m_truncates ? std::min(m_lines.height, area.height) : m_lines.height;
  const float above = (area.height - height) * share.y;
  return {area.x + (area.width - m_lines.lines[line].width) * share.x,
          area.Max().y - above - static_cast<float>(line) * m_shownStyle.size * m_shownStyle.lineHeight};
}

MeshQuad Text::GlyphQuad(const PlacedCharacter& character, Vector2 pen, float pixelsPerUnit,
                         float outlineRadius) const {
  // The tile is requested in pixels, and its offset and size are divided back into units below.
  // The outline radius is in pixels too.
  const GlyphTile& glyph = TileCache::Instance().Glyph(character.glyph, character.typeface,
                                                       m_shownStyle.size * pixelsPerUnit, outlineRadius);
  const Vector2 upperLeft = pen + character.glyphOffset + glyph.offset / pixelsPerUnit;
  const Vector2 size = glyph.size / pixelsPerUnit;
  // A tag's colour replaces the shade but keeps the alpha of its top, so that tagged letters fade
  // along with the rest.
  const Shade shade = character.tagColor ? Shade(character.tagColor->Faded(GetShade().top.ToColor().a)) : GetShade();
  return MeshQuad::Over({upperLeft.x, upperLeft.y - size.y, size.x, size.y}, GetRect().Area(), shade, Paint::Glyph,
                        glyph.tile);
}

void Text::BuildMesh(UiMesh& mesh, float pixelsPerUnit) {
  Lines();
  // A text that had to shrink may change the size of those that share it. Only their lines and
  // meshes are marked stale, without InvalidateLines, which could ask for a new arrangement.
  // Should this text be among them, the second call of Lines() lays it out again.
  if (m_shownStyle.size < m_style.size) {
    for (Text* text : SharedTextSize::Update(*this)) {
      text->m_linesAreValid = false;
      text->InvalidateMesh();
    }
  }
  const TextLayout& layout = Lines();
  for (size_t line = 0; line < layout.lines.size(); ++line) {
    const Vector2 baseline = LineOrigin(line) - Vector2{0, BaselineOffset(m_shownStyle)};
    // The first line is drawn however low the area is. Returning here leaves fewer quads than
    // characters.
    if (m_truncates && line > 0 && baseline.y < GetRect().Area().y) return;
    for (size_t i = layout.lines[line].firstCharacter; i < layout.EndOfLine(line); ++i) {
      const PlacedCharacter& character = layout.characters[i];
      mesh.push_back(GlyphQuad(character, baseline + Vector2{character.x, 0}, pixelsPerUnit, 0));
    }
  }
}

// Shadows and outlines come last, so that they follow each letter to wherever an effect has moved it.
void Text::FinishMesh(UiMesh& mesh, float pixelsPerUnit) {
  // Quads and characters have the same order, so one index serves both. The smaller count covers a
  // truncated text.
  const size_t count = std::min(mesh.size(), m_lines.characters.size());
  UiMesh below;
  for (size_t i = 0; i < count && m_shadow.a > 0; ++i) {
    below.emplace_back(mesh[i]).MoveBy(kShadowOffset);
    PaintOver(below.back(), m_shadow, mesh[i]);
  }
  // In pixels: size 30 at 2 pixels per unit gives 4.2, while size 16 at 1 pixel per unit gives
  // 1.12 and is raised to 1.5.
  const float radius = std::max(kThinnestOutlinePixels, m_shownStyle.size * pixelsPerUnit * kOutlinePerFontSize);
  for (size_t i = 0; i < count && m_outline.a > 0; ++i) {
    // The centre that the quad would have with its pen at the origin is taken off its present
    // centre. What remains is the pen, including any move by an effect, and the outlined tile is
    // placed from it.
    const Vector2 pen = mesh[i].Center() - GlyphQuad(m_lines.characters[i], {}, pixelsPerUnit, 0).Center();
    PaintOver(below.emplace_back(GlyphQuad(m_lines.characters[i], pen, pixelsPerUnit, radius)), m_outline, mesh[i]);
  }
  // Put in front, so that the letters are drawn over the outlines, and those over the shadows.
  mesh.insert(mesh.begin(), below.begin(), below.end());
}

}  // namespace Engine
