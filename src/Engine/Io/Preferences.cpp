/*
 * Keeps typed values in memory as a list ordered by the last write, and converts that list to and
 * from a text file. Reads and writes reach the list through Current(), which loads it at first use
 * and again when the persistent data folder has changed. Setting or deleting only marks the store
 * as changed; Flush then writes the whole list at once. The order of the list carries meaning, as
 * FindKeyEndingWith answers with the last match.
 */
#include "Engine/Io/Preferences.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <sstream>
#include <utility>
#include <variant>
#include <vector>

#include "Engine/Frame/Log.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "QorProtoBase/GameError.h"

// The file holds one value a line: "i" or "s", the key and the value, separated by tabs. Tabs, line feeds and
// backslashes inside them are written as \t, \n and \\. What was set last stands last.
namespace Engine::Preferences {
namespace {

using Value = std::variant<int, std::string>;

// The folder is kept beside the values so that Current() can tell whether they still belong to the
// folder in use.
struct Store {
  std::string folder;
  std::vector<std::pair<std::string, Value>> values;  // in the order in which they were set last
  bool changed = false;
  std::string problem;  // of the last reading, until it is logged

  std::string FilePath() const { return folder + "/preferences.txt"; }
};

std::string Escape(std::string_view text) {
  std::string escaped;
  for (const char character : text) {
    switch (character) {
      case '\t': escaped += "\\t"; break;
      case '\n': escaped += "\\n"; break;
      case '\\': escaped += "\\\\"; break;
      default: escaped += character;
    }
  }
  return escaped;
}

std::string Unescape(std::string_view escaped) {
  std::string text;
  for (std::size_t i = 0; i < escaped.size(); ++i) {
    // A backslash at the very end has no code after it and stays as it is.
    if (escaped[i] != '\\' || i + 1 == escaped.size()) {
      text += escaped[i];
      continue;
    }
    const char code = escaped[++i];
    // A code other than t and n stands for itself, which also turns an escaped backslash back into
    // one.
    text += code == 't' ? '\t' : code == 'n' ? '\n' : code;
  }
  return text;
}

// None for a damaged value.
std::optional<Value> ReadValue(char kind, std::string_view text) {
  if (kind == 's') return Unescape(text);
  int number = 0;
  // A number that doesn't fit an int fails here too, and so counts as damaged.
  const bool isNumber = std::from_chars(text.data(), text.data() + text.size(), number).ec == std::errc();
  return kind == 'i' && isNumber ? std::optional<Value>(number) : std::nullopt;
}

// A damaged line costs only its own value.
void ReadLine(std::string_view line, Store& store) {
  constexpr std::size_t kKeyStart = 2;
  // In "i", tab, "volume", tab, "7" the key starts at 2 and this finds the tab at 8, so the key
  // has 6 characters and the value starts at 9. A line too short for a key finds no tab, and so
  // front() is never asked of an empty line.
  const std::size_t keyEnd = line.find('\t', kKeyStart);
  const auto value = keyEnd == line.npos ? std::nullopt : ReadValue(line.front(), line.substr(keyEnd + 1));
  if (value) {
    store.values.emplace_back(Unescape(line.substr(kKeyStart, keyEnd - kKeyStart)), *value);
  } else {
    store.problem = "a damaged line is left out";
  }
}

// The folder is set even when there is no file or reading fails. Otherwise Current() would load
// again at each access.
Store Load() {
  Store store;
  store.folder = Folders::Current().persistentData;
  if (store.folder.empty() || !Files::Exists(store.FilePath())) return store;
  try {
    std::istringstream lines(CopyText(Files::Read(store.FilePath())));
    for (std::string line; std::getline(lines, line);) ReadLine(line, store);
  } catch (const GameError& error) {
    store.problem = error.what();
  }
  return store;
}

// Logged last, since those who write the log read preferences.
Store& Current() {
  static Store store;
  if (store.folder != Folders::Current().persistentData) store = Load();
  // The problem is emptied before the logger is called, so a preference read from inside the
  // logger doesn't report it again.
  if (!store.problem.empty()) Log::Warning("reading the preferences: " + std::exchange(store.problem, {}));
  return store;
}

// The pointer leads into the list and holds only until the values change.
const Value* FindValue(std::string_view key) {
  const auto& values = Current().values;
  const auto found = std::ranges::find(values, key, &std::pair<std::string, Value>::first);
  return found == values.end() ? nullptr : &found->second;
}

template <typename T>
const T* Find(std::string_view key) {
  // A null from FindValue stays null here, so a missing key and one of the other kind look the
  // same to the caller.
  return std::get_if<T>(FindValue(key));
}

void Set(std::string_view key, Value value) {
  Store& store = Current();
  std::pair<std::string, Value> entry(key, std::move(value));
  // Only an entry that is already last can be skipped. The same value further up must still move
  // to the end, and that counts as a change.
  if (!store.values.empty() && store.values.back() == entry) return;
  // The old entry goes first, whatever its kind, so that the key doesn't stand twice.
  DeleteKey(key);
  store.values.push_back(std::move(entry));
  store.changed = true;
}

}  // namespace

int GetInt(std::string_view key, int fallback) {
  const int* value = Find<int>(key);
  return value ? *value : fallback;
}

std::string GetString(std::string_view key, std::string_view fallback) {
  const std::string* value = Find<std::string>(key);
  return value ? *value : std::string(fallback);
}

bool HasKey(std::string_view key) { return FindValue(key) != nullptr; }

std::string FindKeyEndingWith(std::string_view ending) {
  std::string found;
  // Runs to the end on purpose: a later match replaces an earlier one.
  for (const auto& [key, value] : Current().values) {
    if (key.ends_with(ending)) found = key;
  }
  return found;
}

void SetInt(std::string_view key, int value) { Set(key, value); }

void SetString(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

void DeleteKey(std::string_view key) {
  Store& store = Current();
  if (std::erase_if(store.values, [key](const auto& entry) { return entry.first == key; }) > 0) store.changed = true;
}

bool Flush() {
  Store& store = Current();
  // Without a folder there is nowhere to write, and this is no failure.
  if (!store.changed || store.folder.empty()) return true;
  std::string text;
  for (const auto& [key, value] : store.values) {
    const int* number = std::get_if<int>(&value);
    text += number ? "i\t" : "s\t";
    text += Escape(key) + '\t';
    text += number ? std::to_string(*number) : Escape(std::get<std::string>(value));
    text += '\n';
  }
  try {
    Files::Write(store.FilePath(), AsBytes(text), Files::Access::OwnerOnly);
    // Reached only when the write didn't throw, so after a failure the mark stays and the next
    // call tries again.
    store.changed = false;
  } catch (const GameError& error) {
    Log::Error(std::string("saving the preferences failed: ") + error.what());
  }
  return !store.changed;
}

void Reload() { Current() = Load(); }

}  // namespace Engine::Preferences
