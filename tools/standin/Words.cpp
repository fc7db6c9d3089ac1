/*
 * Translates Chinese texts by a word list, either one string, every string in a JSON tree, or a
 * whole message. A text is first looked up as a whole and then tried against the words with
 * numbered places, whose fillings go through the same translation before they are set into the
 * result. A text that nothing matches comes back unchanged. Messages take the way through JSON and
 * are written back into the same record.
 */
#include "standin/Words.h"

#include <algorithm>

#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "standin/play/DataFile.h"

namespace StandIn {
namespace {

struct Word {
  std::string word;
  std::string translation;
  STORED(Word, word, translation)
};

// Those with places come after the others, the longest first.
const DataFile<std::vector<Word>> kWords("*/translations");

// What fills the places of the pattern when they make it the text.
std::optional<std::vector<FormatArg>> FillingsOf(std::string_view pattern, std::string_view text) {
  std::vector<FormatArg> fillings;
  while (true) {
    // Without another place the rest of the pattern counts as fixed text, since min turns npos
    // into the pattern's length.
    const size_t place = std::min(pattern.find('{'), pattern.size());
    if (!text.starts_with(pattern.substr(0, place))) return std::nullopt;
    text.remove_prefix(place);
    pattern.remove_prefix(place);
    if (pattern.empty()) return text.empty() ? std::optional(fillings) : std::nullopt;

    const size_t placeEnd = pattern.find('}');
    const auto number = ParseNumber<size_t>(pattern.substr(1, placeEnd - 1));
    if (!number) return std::nullopt;
    pattern.remove_prefix(placeEnd + 1);
    const std::string_view next = pattern.substr(0, pattern.find('{'));
    // A place reaches to the first occurrence of the fixed text after it, or takes all that is
    // left when none follows. With "角色达到{0}级方可升级" and "角色达到30级方可升级" the search for "级方可升级" ends at
    // 2, so place 0 gets "30".
    const size_t end = next.empty() ? text.size() : text.find(next);
    if (end == text.npos) return std::nullopt;
    // Places may stand in any order: {1} before {0} makes room for two, and the first is filled
    // later.
    fillings.resize(std::max(fillings.size(), *number + 1));
    fillings[*number] = Translated(std::string(text.substr(0, end)));
    text.remove_prefix(end);
  }
}

bool IsAscii(std::string_view text) {
  return std::ranges::all_of(text, [](char unit) { return static_cast<unsigned char>(unit) < 0x80; });
}

}  // namespace

std::optional<std::string> TranslatedFrom(std::string_view word, std::string_view translation, std::string_view text) {
  const auto fillings = FillingsOf(word, text);
  return fillings ? std::optional(FormatList(translation, *fillings)) : std::nullopt;
}

std::string Translated(const std::string& text) {
  if (kWords->empty() || IsAscii(text)) return text;
  const auto whole = std::ranges::find(*kWords, text, &Word::word);
  if (whole != kWords->end()) return whole->translation;
  // The first pattern that matches wins, so the list's order decides between a long pattern and a
  // shorter one that would fit too.
  for (const Word& word : *kWords) {
    if (!Contains(word.word, "{")) continue;
    if (const auto translation = TranslatedFrom(word.word, word.translation, text)) return *translation;
  }
  return text;
}

JsonValue Translated(const JsonValue& json) {
  if (json.IsString()) return Translated(json.AsString());
  JsonValue translated = json;
  if (json.IsArray()) {
    translated = JsonValue::Array();
    for (const JsonValue& item : json.Items()) translated.Append(Translated(item));
  }
  for (const JsonMember& member : json.Members()) translated.Set(member.key, Translated(member.value));
  return translated;
}

void TranslateTexts(AnyRecord& message) {
  if (kWords->empty() || message.Type() == nullptr) return;
  const JsonValue json = ToJson(message);
  // The way through JSON is spared for messages without a character beyond ASCII. This relies on
  // Dump leaving such characters unescaped.
  if (!IsAscii(json.Dump())) RecordFromJson(Translated(json), *message.Type(), message.Data());
}

}  // namespace StandIn
