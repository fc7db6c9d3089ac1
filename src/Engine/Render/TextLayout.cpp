#include "Engine/Render/TextLayout.h"

#include <algorithm>
#include <span>
#include <utility>

#include "Engine/Render/Palette.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

constexpr std::string_view kColorStart = "<color=";
constexpr size_t kLongestColorValue = 32;
constexpr char32_t kFirstIdeographicCharacter = 0x2e80;
constexpr std::u32string_view kNeverFirst = U"，。、！？；：）】》」』”’…,.!?;:)% ";
constexpr std::u32string_view kNeverLast = U"（【《「『“‘(";
// Thai vowels that are written before, and after, the letter which they belong to.
constexpr std::u32string_view kLeadingVowels = U"เแโใไ";
constexpr std::u32string_view kFollowingVowels = U"ะาๅ";
// A line is as high as the square that Chinese characters fill; the font's own line metrics are far too tall.
constexpr float kAscentInEm = 0.88f;
constexpr float kWidthTolerance = 0.01f;

bool BelongTogether(const PlacedCharacter& before, const PlacedCharacter& after) {
  return before.index == after.index || kLeadingVowels.find(before.code) != std::u32string_view::npos ||
         kFollowingVowels.find(after.code) != std::u32string_view::npos;
}

float Spaced(float advance, const TextStyle& style) { return advance > 0 ? advance + style.characterSpacing : 0; }

class TagReader {
 public:
  // The length of the tag that `text` begins with, or 0.
  size_t Read(std::string_view text) {
    if (text.starts_with(kColorStart)) return ReadColor(text);
    if (text.starts_with("</color>") && !m_colors.empty()) {
      m_colors.pop_back();
    } else if (text.starts_with("<b>")) {
      ++m_boldDepth;
    } else if (text.starts_with("</b>") && m_boldDepth > 0) {
      --m_boldDepth;
    } else {
      return 0;
    }
    return text.find('>') + 1;
  }

  std::optional<Rgba> TagColor() const { return m_colors.empty() ? std::nullopt : m_colors.back(); }
  bool IsBold() const { return m_boldDepth > 0; }

 private:
  size_t ReadColor(std::string_view text) {
    const std::string_view rest = text.substr(kColorStart.size(), kLongestColorValue);
    const size_t end = rest.find('>');
    if (end == std::string_view::npos) return 0;
    const std::optional<Shade> shade = Palette::Find(rest.substr(0, end));
    m_colors.push_back(shade ? shade->top : TagColor());
    return kColorStart.size() + end + 1;
  }

  std::vector<std::optional<Rgba>> m_colors;
  int m_boldDepth = 0;
};

void ReadCharacters(std::string_view text, const TextStyle& style, std::vector<PlacedCharacter>& characters) {
  TagReader tags;
  for (size_t position = 0; position < text.size();) {
    const size_t tagLength = style.richText && text[position] == '<' ? tags.Read(text.substr(position)) : 0;
    position += tagLength;
    if (tagLength > 0) continue;
    const char32_t code = NextCodePoint(text, position);
    const Typeface typeface = tags.IsBold() ? Typeface::Bold : style.typeface;
    characters.push_back({.code = code,
                          .index = characters.size(),
                          .glyph = code,
                          .width = Spaced(Fonts::Advance(code, typeface, style.size), style),
                          .typeface = typeface,
                          .tagColor = tags.TagColor()});
  }
}

bool NeedsShaping(const PlacedCharacter& character) { return Fonts::NeedsShaping(character.code, character.typeface); }

void AppendShaped(std::span<const PlacedCharacter> run, const TextStyle& style, std::vector<PlacedCharacter>& result) {
  std::u32string codes;
  for (const PlacedCharacter& character : run) codes += character.code;
  for (const ShapedGlyph& shaped : Fonts::Shape(codes, run.front().typeface, style.size)) {
    PlacedCharacter& placed = result.emplace_back(run[shaped.cluster]);
    placed.glyph = shaped.glyph;
    placed.glyphOffset = shaped.offset;
    placed.width = Spaced(shaped.advance, style);
  }
}

// Replaces each run of characters that need shaping by its glyphs.
void ShapeRuns(std::vector<PlacedCharacter>& characters, const TextStyle& style) {
  if (std::ranges::none_of(characters, NeedsShaping)) return;
  const std::vector<PlacedCharacter> plain = std::exchange(characters, {});
  for (auto first = plain.begin(); first != plain.end();) {
    const auto end = std::find_if(first, plain.end(), [&first](const PlacedCharacter& character) {
      return !NeedsShaping(character) || character.typeface != first->typeface;
    });
    if (end == first) {
      characters.push_back(*first++);
    } else {
      AppendShaped({first, end}, style, characters);
      first = end;
    }
  }
}

// Where to end a line before the character `overflowing`: between words, else at least between syllables.
size_t FindCut(const std::vector<PlacedCharacter>& characters, size_t first, size_t overflowing) {
  for (size_t cut = overflowing; cut > first; --cut) {
    if (MayBreakBetween(characters[cut - 1].code, characters[cut].code)) return cut;
  }
  for (size_t cut = overflowing; cut > first; --cut) {
    if (!BelongTogether(characters[cut - 1], characters[cut])) return cut;
  }
  return overflowing;
}

// Where the line that begins at `first` ends; it takes at least one character.
size_t FindLineEnd(const std::vector<PlacedCharacter>& characters, size_t first, float wrapWidth) {
  float width = 0;
  for (size_t next = first; next < characters.size(); ++next) {
    if (characters[next].code == '\n') return next + 1;
    width += characters[next].width;
    const bool overflows = wrapWidth > 0 && width > wrapWidth + kWidthTolerance;
    if (overflows && next > first && characters[next].code != ' ') return FindCut(characters, first, next);
  }
  return characters.size();
}

}  // namespace

bool MayBreakBetween(char32_t before, char32_t after) {
  if (kNeverFirst.find(after) != std::u32string_view::npos) return false;
  if (kNeverLast.find(before) != std::u32string_view::npos) return false;
  return before == ' ' || before >= kFirstIdeographicCharacter || after >= kFirstIdeographicCharacter;
}

void LayOutText(std::string_view text, const TextStyle& style, float wrapWidth, TextLayout& layout) {
  layout.characters.clear();
  layout.lines.clear();
  layout.width = 0;
  ReadCharacters(text, style, layout.characters);
  ShapeRuns(layout.characters, style);
  for (size_t first = 0; first < layout.characters.size();) {
    const size_t end = FindLineEnd(layout.characters, first, wrapWidth);
    float x = 0;
    for (size_t i = first; i < end; ++i) {
      layout.characters[i].x = x;
      x += layout.characters[i].width;
    }
    // The blank that a line was broken at takes no part in its alignment.
    if (end < layout.characters.size() && layout.characters[end - 1].code == ' ') x -= layout.characters[end - 1].width;
    layout.lines.push_back({first, wrapWidth > 0 ? std::min(x, wrapWidth) : x});
    layout.width = std::max(layout.width, layout.lines.back().width);
    first = end;
  }
  if (layout.characters.empty() || layout.characters.back().code == '\n') {
    layout.lines.push_back({layout.characters.size(), 0});
  }
  layout.height = static_cast<float>(layout.lines.size()) * style.size * style.lineHeight;
}

float BaselineOffset(const TextStyle& style) { return style.size * ((style.lineHeight - 1) / 2 + kAscentInEm); }

}  // namespace Engine
