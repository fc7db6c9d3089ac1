/*
 * Shapes a run of characters with HarfBuzz and returns its glyphs with advances and offsets in the
 * unit of the given size. The font is opened once and shared by all calls, while each call has its
 * own buffer.
 */
#include "Engine/Render/Shaper.h"

#include <harfbuzz/hb.h>

namespace Engine {
namespace {

// At the scale of the font's own units, without hinting.
hb_font_t* OpenFont(const std::string& file) {
  hb_blob_t* bytes = hb_blob_create_from_file(file.c_str());
  hb_face_t* face = hb_face_create(bytes, 0);
  hb_font_t* font = hb_font_create(face);
  // The font holds its face and the face its bytes, so only our own references end here.
  hb_face_destroy(face);
  hb_blob_destroy(bytes);
  return font;
}

}  // namespace

Shaper::Shaper(const std::string& fontFile) : m_font(OpenFont(fontFile), hb_font_destroy) {}

std::vector<ShapedGlyph> Shaper::Shape(std::u32string_view characters, float size) const {
  const std::unique_ptr<hb_buffer_t, void (*)(hb_buffer_t*)> buffer(hb_buffer_create(), hb_buffer_destroy);
  const std::vector<hb_codepoint_t> codes(characters.begin(), characters.end());
  hb_buffer_add_codepoints(buffer.get(), codes.data(), static_cast<int>(codes.size()), 0, -1);
  hb_buffer_guess_segment_properties(buffer.get());
  // Works in place: afterwards each codepoint field holds a glyph index, while cluster still
  // points to a position in `characters`.
  hb_shape(m_font.get(), buffer.get(), nullptr, 0);

  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer.get(), nullptr);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer.get(), nullptr);
  // With 1000 units per em and a size of 20, an advance of 500 units becomes 10.
  const float scale = size / static_cast<float>(hb_face_get_upem(hb_font_get_face(m_font.get())));
  const auto scaled = [scale](hb_position_t units) { return static_cast<float>(units) * scale; };
  std::vector<ShapedGlyph> glyphs;
  for (unsigned i = 0; i < hb_buffer_get_length(buffer.get()); ++i) {
    glyphs.push_back({.glyph = kFirstShapedGlyph + infos[i].codepoint,
                      .cluster = infos[i].cluster,
                      .advance = scaled(places[i].x_advance),
                      .offset = {scaled(places[i].x_offset), scaled(places[i].y_offset)}});
  }
  return glyphs;
}

}  // namespace Engine
