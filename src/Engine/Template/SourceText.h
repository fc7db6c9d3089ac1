// The line form that templates and pictures share: words parted by blanks, two blanks of indentation a level.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct SourceLine {
  int number = 0;
  int indentation = 0;
  // Never empty. Quotes keep blanks inside one word and are still part of it.
  std::vector<std::string> words;
};

// Drops empty lines and everything from a word that begins with "//".
std::vector<SourceLine> ReadSourceLines(std::string_view text);

// The word without its enclosing quotes, with \n, \" and \\ replaced. A word without quotes stays as it is.
std::string Unquote(std::string_view word);

struct KeyValue {
  std::string_view key;
  std::string_view value;
};

// "gap=4" gives "gap" and "4"; the key is empty for a word of another form.
KeyValue SplitKeyValue(std::string_view word);

// Both throw GameError unless the whole text is a number, or numbers parted by commas.
float ReadNumber(std::string_view text);
std::vector<float> ReadNumbers(std::string_view text);

// "file:line: message"
std::string DescribeMistake(std::string_view fileName, int line, std::string_view message);

}  // namespace Engine
