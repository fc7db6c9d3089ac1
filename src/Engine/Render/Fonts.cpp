/*
 * Finds a Chinese and a Thai font for each typeface in the system's folders and takes widths and
 * bitmaps from them through FreeType. Load fills a static table of families; while a Chinese
 * handle is null, Has, Advance and Rasterise answer without a font. Both measuring and drawing go
 * through SourceOf, which turns a code into a face and a glyph index. The faces belong to the
 * FreeType library of the thread that called Load, and the table has no lock.
 */
#include "Engine/Render/Fonts.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>

#include "Engine/Render/FreeType.h"
#include "Engine/Render/Shaper.h"
#include "QorProtoBase/GameError.h"

namespace Engine::Fonts {
namespace {

// A font's file, then the one to take on a system that lacks it.
using FileChoice = std::array<const char*, 2>;

constexpr const char* kFolders[] = {"/usr/share/fonts/opentype/noto/", "/usr/share/fonts/noto-cjk/",
                                    "/usr/share/fonts/opentype/tlwg/", "/system/fonts/"};
// Both by typeface.
constexpr FileChoice kChineseFiles[] = {
    {"NotoSansCJK-Regular.ttc", "NotoSerifCJK-Regular.ttc"},
    {"NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc"},
    {"NotoSerifCJK-Bold.ttc", "NotoSansCJK-Regular.ttc"},
};
constexpr FileChoice kThaiFiles[] = {
    {"Loma.otf", "NotoSansThai-Regular.ttf"},
    {"Loma-Bold.otf", "NotoSansThai-Bold.ttf"},
    {"Loma-Bold.otf", "NotoSerifThai-Bold.ttf"},
};
constexpr FT_Long kSimplifiedChineseFace = 2;
constexpr char32_t kFirstThaiCharacter = 0x0e01;
constexpr char32_t kLastThaiCharacter = 0x0e5b;
constexpr char32_t kFirstWideCharacter = 0x2000;
constexpr float kFixedLatinAdvance = 0.55f;

// Read piece by piece. FreeType would map it, and then each letter brings its surroundings into memory to stay: 35 MB
// after a few thousand letters.
class FontFile {
 public:
  // A failed open leaves the descriptor at -1, and IsOpen false. With a read function set,
  // FreeType calls it instead of taking the stream for a block of memory.
  explicit FontFile(const std::string& path) {
    const int descriptor = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    m_stream.descriptor.value = descriptor;
    m_stream.read = Read;
    struct stat status{};
    if (descriptor >= 0 && ::fstat(descriptor, &status) == 0) {
      m_stream.size = static_cast<unsigned long>(status.st_size);
    }
  }
  ~FontFile() {
    if (IsOpen()) ::close(static_cast<int>(m_stream.descriptor.value));
  }
  // An open face keeps the address of m_stream, so the object must stay where it is. Open holds it
  // by unique_ptr, and a Face can still be moved.
  FontFile(const FontFile&) = delete;
  FontFile& operator=(const FontFile&) = delete;

  bool IsOpen() const { return m_stream.descriptor.value >= 0; }

  // Null if it holds no such face. It must not outlive the file.
  FT_Face OpenFace(FT_Long index) {
    FT_Open_Args source{};
    source.flags = FT_OPEN_STREAM;
    source.stream = &m_stream;
    FT_Face face = nullptr;
    return FT_Open_Face(FreeTypeLibrary(), &source, index, &face) == 0 ? face : nullptr;
  }

 private:
  // Returns how many bytes it has read. A count of 0 asks whether there is such a place, and 0 says yes.
  static unsigned long Read(FT_Stream stream, unsigned long offset, unsigned char* bytes, unsigned long count) {
    if (count == 0) return offset > stream->size;
    const auto descriptor = static_cast<int>(stream->descriptor.value);
    // pread gives -1 on failure, which would turn into a huge unsigned count; 0 tells FreeType
    // that nothing was read.
    return static_cast<unsigned long>(
        std::max<ssize_t>(0, ::pread(descriptor, bytes, count, static_cast<off_t>(offset))));
  }

  FT_StreamRec m_stream{};
};

struct Face {
  std::unique_ptr<FontFile> source;
  FT_Face handle = nullptr;
  std::string file;
};

struct Family {
  Face chinese;
  Face thai;
  std::optional<Shaper> thaiShaper;
  std::unordered_map<char32_t, float> advancesInEm;
};

// The enum's value is the index here and in both file tables, so a new typeface needs a row at the
// same place in each.
Family& FamilyOf(Typeface typeface) {
  static std::array<Family, std::size(kChineseFiles)> families;
  return families[static_cast<size_t>(typeface)];
}

// Without a handle when no file is there.
Face Open(const FileChoice& files, FT_Long faceIndex) {
  // Files outside, folders inside: the preferred file wins in whichever folder it lies, before its
  // substitute is looked for at all.
  for (const char* file : files) {
    for (const std::string folder : kFolders) {
      const std::string path = folder + file;
      auto source = std::make_unique<FontFile>(path);
      if (!source->IsOpen()) continue;
      if (FT_Face handle = source->OpenFace(faceIndex)) return {std::move(source), handle, path};
    }
  }
  return {};
}

struct GlyphSource {
  FT_Face face;
  FT_UInt index;
};

// Code 0x110005 is glyph 5 of the Thai font: shaping has already chosen the index, so there is no
// lookup by character. For a character that the face lacks the index is 0, on which Has relies.
GlyphSource SourceOf(GlyphCode code, Typeface typeface) {
  const Family& family = FamilyOf(typeface);
  if (code >= kFirstShapedGlyph) return {family.thai.handle, code - kFirstShapedGlyph};
  FT_Face face = NeedsShaping(code, typeface) ? family.thai.handle : family.chinese.handle;
  return {face, FT_Get_Char_Index(face, code)};
}

// FreeType's rows are pitch bytes apart, which can be more than the width, while those of the
// bitmap follow without a gap.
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
  for (size_t i = 0; i < std::size(kChineseFiles); ++i) {
    Family& family = FamilyOf(static_cast<Typeface>(i));
    // A second call leaves open families alone, and after a throw the next call tries again from
    // the family that failed.
    if (family.chinese.handle) continue;
    family.chinese = Open(kChineseFiles[i], kSimplifiedChineseFace);
    if (!family.chinese.handle) {
      throw GameError(std::string("the font ") + kChineseFiles[i][0] + " is missing (package fonts-noto-cjk)");
    }
    // A missing Thai font is no error: NeedsShaping then says false, and SourceOf looks Thai
    // characters up in the Chinese font.
    family.thai = Open(kThaiFiles[i], 0);
  }
}

bool Has(char32_t character) {
  if (character <= ' ' || !FamilyOf(Typeface::Regular).chinese.handle) return true;
  return SourceOf(character, Typeface::Regular).index != 0;
}

float Advance(char32_t character, Typeface typeface, float size) {
  if (character < ' ') return 0;
  Family& family = FamilyOf(typeface);
  if (!family.chinese.handle) return character < kFirstWideCharacter ? size * kFixedLatinAdvance : size;
  // Kept as a share of the font size, so that one entry serves all sizes. The 1 stays if FreeType
  // gives no advance.
  const auto [entry, isNew] = family.advancesInEm.try_emplace(character, 1.0f);
  if (isNew) {
    const auto [face, index] = SourceOf(character, typeface);
    FT_Fixed advance = 0;
    // Without scaling the advance is in the font's own units: 500 of 1000 per em become 0.5, which
    // is 10 at size 20.
    if (FT_Get_Advance(face, index, FT_LOAD_NO_SCALE, &advance) == 0) {
      entry->second = static_cast<float>(advance) / face->units_per_EM;
    }
  }
  return entry->second * size;
}

bool NeedsShaping(char32_t character, Typeface typeface) {
  return character >= kFirstThaiCharacter && character <= kLastThaiCharacter && FamilyOf(typeface).thai.handle;
}

std::vector<ShapedGlyph> Shape(std::u32string_view characters, Typeface typeface, float size) {
  Family& family = FamilyOf(typeface);
  // Made at the first run and then kept. Without a Thai font the path is empty, so NeedsShaping
  // has to be true for the characters.
  if (!family.thaiShaper) family.thaiShaper.emplace(family.thai.file);
  return family.thaiShaper->Shape(characters, size);
}

GlyphBitmap Rasterise(GlyphCode code, Typeface typeface, float sizePixels, float outlineRadius) {
  constexpr FT_UInt kDotsPerInch = 72;
  if (!FamilyOf(typeface).chinese.handle || code <= ' ') return {};
  const auto [face, index] = SourceOf(code, typeface);
  // At 72 dots per inch a point is a pixel, so a size of 20.5 pixels becomes 1312 units.
  const auto size = static_cast<FT_F26Dot6>(sizePixels * kFreeTypeUnitsPerPixel);
  FT_Glyph glyph = nullptr;
  if (FT_Set_Char_Size(face, size, 0, kDotsPerInch, kDotsPerInch) != 0 ||
      FT_Load_Glyph(face, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
      FT_Get_Glyph(face->glyph, &glyph) != 0) {
    return {};
  }
  // The outer border, filled, is the glyph grown on all sides. Each step that replaces the glyph
  // frees the one before it, and FT_Done_Glyph frees the last.
  if (outlineRadius > 0) FT_Glyph_StrokeBorder(&glyph, RoundPen(outlineRadius), /*inside=*/false, /*destroy=*/true);
  GlyphBitmap result;
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, /*destroy=*/true) == 0) {
    result = CopyOut(*reinterpret_cast<FT_BitmapGlyph>(glyph));
  }
  FT_Done_Glyph(glyph);
  return result;
}

}  // namespace Engine::Fonts
