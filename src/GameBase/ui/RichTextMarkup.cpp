/*
 * Reads the text once from left to right and cuts it into runs. At each position ReadAt looks for
 * a colour tag, an end tag or a bracket, and otherwise takes one byte as text. The last entry of
 * m_runs is at every step a text run in the current colour, so text can be appended to it. Two
 * helpers take an enclosing colour off a text and put it back around a piece.
 */
#include "GameBase/ui/RichTextMarkup.h"

#include "GameBase/ui/RichTextCfgHelper.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

constexpr std::string_view kColorStart = "<color=";
constexpr std::string_view kColorClose = "</color>";
constexpr int kNumbersAfterLinkText = 4;
constexpr size_t kNowhere = std::string_view::npos;

bool IsNumber(std::string_view text) { return !text.empty() && text.find_first_not_of("0123456789") == kNowhere; }

// A number, a text on one line and four more numbers, parted by bars.
bool IsLink(std::string_view bracketed) {
  std::string_view inner = bracketed.substr(1, bracketed.size() - 2);
  // Taken from the back, because the text may hold bars itself: "[1|a|b|2|3|4|5]" loses 5, 4, 3
  // and 2 and leaves "1|a|b", whose text is "a|b".
  for (int i = 0; i < kNumbersAfterLinkText; ++i) {
    const size_t bar = inner.rfind('|');
    if (bar == kNowhere || !IsNumber(inner.substr(bar + 1))) return false;
    inner = inner.substr(0, bar);
  }
  const size_t bar = inner.find('|');
  return bar != kNowhere && IsNumber(inner.substr(0, bar)) && bar + 1 < inner.size() && !Contains(inner, "\n");
}

class MarkupReader {
 public:
  explicit MarkupReader(std::string_view content)
      : m_content(ReplaceAll(content, "\t", "    ")),
        m_lastTagEnd(m_content.rfind('>')),
        m_lastBracketEnd(m_content.rfind(']')) {}

  std::vector<TextGrammarData> Read() {
    BeginTextRun();
    for (size_t position = 0; position < m_content.size();) position += ReadAt(position);
    // Drops the plain runs that got no text. A coloured run without text stays, and gets no label
    // when it is laid out.
    std::erase(m_runs, TextGrammarData());
    return std::move(m_runs);
  }

 private:
  // Answers how many bytes it has read.
  size_t ReadAt(size_t position) {
    const std::string_view rest = std::string_view(m_content).substr(position);
    // Compares places in the whole text. If the last end mark lies ahead, the searches below must
    // find one.
    const auto liesAhead = [position](size_t place) { return place != kNowhere && place > position; };
    if (rest.starts_with(kColorStart) && liesAhead(m_lastTagEnd)) {
      const size_t end = rest.find('>');
      m_colors.emplace_back(rest.substr(kColorStart.size(), end - kColorStart.size()));
      BeginTextRun();
      return end + 1;
    }
    if (rest.starts_with(kColorClose)) {
      CloseColor();
      return kColorClose.size();
    }
    if (rest.starts_with('[') && liesAhead(m_lastBracketEnd)) {
      // Ends at the first closing bracket. If the piece matches no rule it becomes text as a
      // whole, so a colour tag inside it is not read.
      const std::string_view bracketed = rest.substr(0, rest.find(']') + 1);
      ReadBracketed(bracketed);
      return bracketed.size();
    }
    // Going byte by byte does not break UTF-8: the marks are ASCII, and the bytes of one character
    // land in the same run.
    m_runs.back().text += rest.front();
    return 1;
  }

  // An end tag without an open colour is dropped.
  void CloseColor() {
    if (m_colors.empty()) return;
    m_colors.pop_back();
    BeginTextRun();
  }

  void ReadBracketed(std::string_view bracketed) {
    const std::string& iconPrefix = RichTextCfgHelper::m_iconPrefix;
    // Faces are tried first, so a face's key wins over an icon of the same spelling.
    if (RichTextCfgHelper::GetExpressionData(bracketed)) {
      // With the prefix "[icon_", "[icon_coin]" gives "coin". The check for an empty prefix keeps
      // every bracket from passing as an icon.
      AddObject(TextFormatType::Face, bracketed);
    } else if (!iconPrefix.empty() && Contains(bracketed, iconPrefix)) {
      AddObject(TextFormatType::Icon, ReplaceAll(ReplaceAll(bracketed, iconPrefix, ""), "]", ""));
    } else if (IsLink(bracketed)) {
      AddObject(TextFormatType::Link, bracketed);
    } else {
      m_runs.back().text += bracketed;
    }
  }

  void AddObject(TextFormatType type, std::string_view value) {
    m_runs.push_back({type, std::string(value), ""});
    BeginTextRun();
  }

  void BeginTextRun() {
    // The innermost open colour counts, and closing it brings back the one around it: in
    // "<color=red>a<color=blue>b</color>c</color>" the c is red again.
    m_runs.push_back(m_colors.empty() ? TextGrammarData()
                                      : TextGrammarData{TextFormatType::Color, m_colors.back(), ""});
  }

  // Must stay declared before the two positions, which are computed from it during construction.
  const std::string m_content;
  // Known beforehand, so that many unclosed tags do not each search the whole text.
  const size_t m_lastTagEnd;
  const size_t m_lastBracketEnd;
  std::vector<std::string> m_colors;
  std::vector<TextGrammarData> m_runs;
};

}  // namespace

std::vector<TextGrammarData> ParseRichText(std::string_view content) { return MarkupReader(content).Read(); }

TextGrammarData StripEnclosingColor(const std::string& text) {
  if (!text.starts_with(kColorStart) || !text.ends_with(kColorClose)) return {TextFormatType::None, "", text};
  const std::string opened = ReplaceAll(text, kColorStart, "");
  // The closing tag at the end guarantees a '>'. "<color=red>Bob</color>" has become
  // "red>Bob</color>", so 3 is found, giving "red" and "Bob".
  const size_t end = opened.find('>');
  return {TextFormatType::Color, opened.substr(0, end), ReplaceAll(opened.substr(end + 1), kColorClose, "")};
}

std::string WithColorOf(const TextGrammarData& run, std::string_view piece) {
  if (run.type != TextFormatType::Color) return std::string(piece);
  return std::string(kColorStart) + run.formatString + ">" + std::string(piece) + std::string(kColorClose);
}

}  // namespace TzGame
