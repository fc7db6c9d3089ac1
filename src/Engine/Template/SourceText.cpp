/*
 * Cuts text into numbered lines of words, and turns single words into plain strings, key and
 * value, or numbers. ReadSourceLines leaves quotes and escapes in the words, so a caller can still
 * tell a quoted word from a bare one, and calls Unquote or SplitKeyValue where it needs the
 * content. Malformed words are thrown as GameError without a place; DescribeMistake adds file and
 * line where the error is caught.
 */
#include "Engine/Template/SourceText.h"

#include <algorithm>
#include <cmath>

#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

constexpr std::string_view kBlanks = " \t\r";

size_t EndOfWord(std::string_view line, size_t position) {
  bool quoted = false;
  for (; position < line.size(); ++position) {
    const char character = line[position];
    if (quoted && character == '\\') {
      // Skips the escaped character, so that \" does not end the quote. At the end of a line this
      // can step past it, hence the min below.
      ++position;
    } else if (character == '"') {
      quoted = !quoted;
    } else if (!quoted && kBlanks.find(character) != std::string_view::npos) {
      break;
    }
  }
  return std::min(position, line.size());
}

std::vector<std::string> ReadWords(std::string_view line) {
  std::vector<std::string> words;
  size_t start = line.find_first_not_of(kBlanks);
  // Only a word that begins with the slashes starts a comment: "a//b" stays one word.
  while (start != std::string_view::npos && !line.substr(start).starts_with("//")) {
    const size_t end = EndOfWord(line, start);
    words.emplace_back(line.substr(start, end - start));
    start = line.find_first_not_of(kBlanks, end);
  }
  return words;
}

}  // namespace

std::vector<SourceLine> ReadSourceLines(std::string_view text) {
  text = WithoutByteOrderMark(text);
  std::vector<SourceLine> lines;
  // Blank lines are counted too, so that the numbers match those of an editor.
  for (int number = 1; !text.empty(); ++number) {
    const size_t end = std::min(text.find('\n'), text.size());
    const std::string_view line = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    std::vector<std::string> words = ReadWords(line);
    if (!words.empty()) {
      lines.push_back({number, static_cast<int>(line.find_first_not_of(kBlanks)), std::move(words)});
    }
  }
  return lines;
}

std::string Unquote(std::string_view word) {
  if (!word.starts_with('"')) return std::string(word);
  if (word.size() < 2 || !word.ends_with('"')) throw GameError("a quote is not closed: " + std::string(word));
  std::string text;
  for (size_t i = 1; i + 1 < word.size(); ++i) {
    // The last character is the closing quote and is never taken as escaped. Apart from \n, an
    // escaped character stands for itself.
    const bool escaped = word[i] == '\\' && i + 2 < word.size();
    if (escaped) ++i;
    text += escaped && word[i] == 'n' ? '\n' : word[i];
  }
  return text;
}

KeyValue SplitKeyValue(std::string_view word) {
  const size_t equals = word.find('=');
  // The first "=" parts the word: "a=b=c" gives "a" and "b=c". Both views point into the word,
  // which must outlive them.
  if (equals == std::string_view::npos || word.starts_with('"')) return {};
  return {word.substr(0, equals), word.substr(equals + 1)};
}

float ReadNumber(std::string_view text) {
  const std::optional<float> number = ParseNumber<float>(text);
  if (!number || !std::isfinite(*number)) throw GameError("not a number: " + std::string(text));
  return *number;
}

std::vector<float> ReadNumbers(std::string_view text) {
  std::vector<float> numbers;
  for (const std::string& piece : Split(text, ',')) numbers.push_back(ReadNumber(piece));
  return numbers;
}

std::string DescribeMistake(std::string_view fileName, int line, std::string_view message) {
  return std::string(fileName) + ":" + std::to_string(line) + ": " + std::string(message);
}

}  // namespace Engine
