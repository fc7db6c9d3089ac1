#include "Engine/Render/Fonts.h"

#include <algorithm>
#include <array>
#include <string>
#include <unordered_map>

#include "Engine/Render/FreeType.h"
#include "QorProtoBase/GameError.h"

namespace Engine::Fonts {
namespace {

constexpr const char* kFolders[] = {"/usr/share/fonts/opentype/noto/", "/usr/share/fonts/noto-cjk/", "/system/fonts/"};
// For each typeface its file, then the one to take on a system that lacks it.
constexpr std::array<const char*, 2> kFiles[] = {
    {"NotoSansCJK-Regular.ttc", "NotoSerifCJK-Regular.ttc"},
    {"NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc"},
    {"NotoSerifCJK-Bold.ttc", "NotoSansCJK-Regular.ttc"},
};
constexpr FT_Long kSimplifiedChineseFace = 2;
constexpr char32_t kFirstWideCharacter = 0x2000;
constexpr float kFixedLatinAdvance = 0.55f;

struct Face {
  FT_Face handle = nullptr;
  std::unordered_map<char32_t, float> advancesInEm;
};

Face& FaceOf(Typeface typeface) {
  static std::array<Face, std::size(kFiles)> faces;
  return faces[static_cast<size_t>(typeface)];
}

FT_Face Open(const std::array<const char*, 2>& files) {
  for (const char* file : files) {
    for (const std::string folder : kFolders) {
      FT_Face face = nullptr;
      if (FT_New_Face(FreeTypeLibrary(), (folder + file).c_str(), kSimplifiedChineseFace, &face) == 0) return face;
    }
  }
  throw GameError(std::string("the font ") + files[0] + " is missing (package fonts-noto-cjk)");
}

GlyphBitmap CopyOut(const FT_BitmapGlyphRec& glyph) {
  const FT_Bitmap& source = glyph.bitmap;
  Bitmap bitmap(static_cast<int>(source.width), static_cast<int>(source.rows), Bitmap::Format::Coverage);
  for (int row = 0; row < bitmap.height; ++row) {
    std::copy_n(source.buffer + row * source.pitch, bitmap.width, bitmap.bytes.data() + row * bitmap.width);
  }
  return {std::move(bitmap), glyph.left, glyph.top};
}

}  // namespace

void Load() {
  for (const Typeface typeface : {Typeface::Regular, Typeface::Bold, Typeface::Serif}) {
    Face& face = FaceOf(typeface);
    if (!face.handle) face.handle = Open(kFiles[static_cast<size_t>(typeface)]);
  }
}

float Advance(char32_t character, Typeface typeface, float size) {
  if (character < ' ') return 0;
  Face& face = FaceOf(typeface);
  if (!face.handle) return character < kFirstWideCharacter ? size * kFixedLatinAdvance : size;
  const auto [entry, isNew] = face.advancesInEm.try_emplace(character, 1.0f);
  if (isNew && FT_Load_Char(face.handle, character, FT_LOAD_NO_SCALE) == 0) {
    entry->second = static_cast<float>(face.handle->glyph->metrics.horiAdvance) / face.handle->units_per_EM;
  }
  return entry->second * size;
}

GlyphBitmap Rasterise(char32_t character, Typeface typeface, float sizePixels, float outlineRadius) {
  constexpr FT_UInt kDotsPerInch = 72;
  FT_Face face = FaceOf(typeface).handle;
  if (!face || character <= ' ') return {};
  const auto size = static_cast<FT_F26Dot6>(sizePixels * kFreeTypeUnitsPerPixel);
  FT_Glyph glyph = nullptr;
  if (FT_Set_Char_Size(face, size, 0, kDotsPerInch, kDotsPerInch) != 0 ||
      FT_Load_Char(face, character, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
      FT_Get_Glyph(face->glyph, &glyph) != 0) {
    return {};
  }
  if (outlineRadius > 0) FT_Glyph_StrokeBorder(&glyph, RoundPen(outlineRadius), /*inside=*/false, /*destroy=*/true);
  GlyphBitmap result;
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, /*destroy=*/true) == 0) {
    result = CopyOut(*reinterpret_cast<FT_BitmapGlyph>(glyph));
  }
  FT_Done_Glyph(glyph);
  return result;
}

}  // namespace Engine::Fonts
