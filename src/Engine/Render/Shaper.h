// Turns characters into glyphs for scripts in which a letter's form and place depend on its neighbours. Only for the
// sources of this folder.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Render/Fonts.h"

struct hb_font_t;

namespace Engine {

class Shaper {
 public:
  explicit Shaper(const std::string& fontFile);

  std::vector<ShapedGlyph> Shape(std::u32string_view characters, float size) const;

 private:
  std::unique_ptr<hb_font_t, void (*)(hb_font_t*)> m_font;
};

}  // namespace Engine
