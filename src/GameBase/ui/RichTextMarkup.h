// Cuts a rich text into runs: <color=...> and </color>, "[face]", "[icon_NAME]" and links "[1|text|2|3|4|5]".
// The text may come from other players; whatever matches no rule is plain text.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace TzGame {

enum class TextFormatType { None, Color, Face, Icon, Link };

struct TextGrammarData {
  bool operator==(const TextGrammarData&) const = default;

  TextFormatType type = TextFormatType::None;
  // The colour as written, the face's key, the sprite's name, or the whole link.
  std::string formatString;
  // What a plain or coloured run says.
  std::string text;
};

std::vector<TextGrammarData> ParseRichText(std::string_view content);

// A text that is wrapped whole in a colour tag gives a coloured run, any other a plain one.
TextGrammarData StripEnclosingColor(const std::string& text);
// The reverse, for a piece of the run's text.
std::string WithColorOf(const TextGrammarData& run, std::string_view piece);

}  // namespace TzGame
