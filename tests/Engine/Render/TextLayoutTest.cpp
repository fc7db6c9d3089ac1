/*
 * Lays out short texts and checks where lines break, what tags do to characters and how Thai marks
 * are placed. LinesOf turns a layout back into text with a bar between lines, so that expected
 * breaks can be read; the other checks look at single characters of the layout.
 */
#include "Engine/Render/TextLayout.h"

#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

// At this size a Chinese character is 20 wide and a Latin one 11.
constexpr TextStyle kStyle{.size = 20};

// Line breaks of the text itself stay in the layout as characters and are left out here, since the
// bar shows them already. A width of 0 sets no limit.
std::string LinesOf(std::string_view text, float width, const TextStyle& style = kStyle) {
  TextLayout layout;
  LayOutText(text, style, width, layout);
  std::string lines;
  for (size_t line = 0; line < layout.lines.size(); ++line) {
    if (line > 0) lines += '|';
    for (size_t i = layout.lines[line].firstCharacter; i < layout.EndOfLine(line); ++i) {
      if (layout.characters[i].code != '\n') AppendUtf8(lines, layout.characters[i].code);
    }
  }
  return lines;
}

TEST(TextLayout, BreaksLinesWhereAReaderExpects) {
  const struct {
    const char* text;
    float width;
    const char* lines;
  } cases[] = {
      {"一二三四五", 60, "一二三|四五"},
      {"一二三，四", 60, "一二|三，四"},
      {"一二（三）", 60, "一二|（三）"},
      {"go west now", 80, "go west |now"},
      {"得到abcd", 60, "得到|abcd"},
      {"abcdefg", 44, "abcd|efg"},
      {"一二", 5, "一|二"},
      {"一\n\n二\n", 0, "一||二|"},
      {"", 60, ""},
  };
  // Three Chinese characters fill 60 exactly. A comma may not begin a line, so the character
  // before it moves down with it, and an opening bracket may not end one. The blank after "go
  // west" may hang over: 77 fits into 80, 88 would not. A word too long for any line is cut, and
  // at a width of 5 each line still takes one character, or the layout would never end.
  for (const auto& test : cases) EXPECT_EQ(LinesOf(test.text, test.width), test.lines);
}

TEST(TextLayout, ReadsTagsAndShowsBrokenOnesAsText) {
  TextLayout layout;
  LayOutText("a<color=#ff0000>b<color=lime>c</color><b>d</b></color>e", kStyle, 0, layout);
  ASSERT_EQ(layout.characters.size(), 5u);
  // Closing the inner tag brings back the red of the outer one, and after the last there is no
  // colour at all.
  EXPECT_EQ(layout.characters[2].tagColor, (Rgba{0, 255, 0, 255}));
  EXPECT_EQ(layout.characters[3].tagColor, (Rgba{255, 0, 0, 255}));
  EXPECT_EQ(layout.characters[3].typeface, Typeface::Bold);
  EXPECT_EQ(layout.characters[4].tagColor, std::nullopt);

  // A tag with an unknown colour vanishes together with its end. A surplus end or an unfinished
  // tag is shown as it was typed.
  EXPECT_EQ(LinesOf("<color=>a</color><color=nonsense>b</color></color><color=", 0), "ab</color><color=");
  EXPECT_EQ(LinesOf("<b>a", 0, {.richText = false}), "<b>a");
}

TEST(TextLayout, StacksThaiMarksAndKeepsSyllablesOnOneLine) {
  Fonts::Load();
  // How high the last mark's top stands over the baseline.
  const auto topOfLastMark = [](std::string_view text) {
    TextLayout layout;
    LayOutText(text, {.size = 100}, 0, layout);
    const PlacedCharacter& mark = layout.characters.back();
    EXPECT_EQ(mark.width, 0);
    return mark.glyphOffset.y + static_cast<float>(Fonts::Rasterise(mark.glyph, mark.typeface, 100, 0).top);
  };
  EXPECT_GT(topOfLastMark("ที่"), topOfLastMark("ท่") + 10) << "a tone mark must make room for the vowel";

  TextLayout layout;
  // The width is too small for both syllables. The second begins with a vowel written before its
  // consonant, and the break must come ahead of it. The index counts characters of the text; in
  // bytes it would be 9.
  LayOutText("น้ำไม่", kStyle, Fonts::Advance(U'น', Typeface::Regular, 20) * 2.8f, layout);
  ASSERT_EQ(layout.lines.size(), 2u);
  EXPECT_EQ(layout.characters[layout.lines[1].firstCharacter].index, 3u);
}

}  // namespace
}  // namespace Engine
