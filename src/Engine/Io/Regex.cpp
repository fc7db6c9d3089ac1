/*
 * Compiles a pattern once with PCRE2 and searches texts with it under fixed limits for steps and
 * heap. Copies of a Regex share the compiled pattern, which stays unchanged after construction,
 * while each search has match data of its own. Match does the searching; IsMatch and Replace build
 * on it.
 */
#include "Engine/Io/Regex.h"

// Must stand before the header, which needs it to choose the functions for units of 8 bits.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

constexpr std::uint32_t kMaxSteps = 1'000'000;
constexpr std::uint32_t kMaxHeapKilobytes = 16 * 1024;

// An empty view may hold a null pointer, so the library gets an empty literal instead.
PCRE2_SPTR Units(std::string_view text) { return reinterpret_cast<PCRE2_SPTR>(text.empty() ? "" : text.data()); }

// Counts the byte at the position and the continuation bytes (binary 10xxxxxx) after it: 2 for the
// bytes C3 A9. At the end of the text it gives 1.
std::size_t CharacterLengthAt(std::string_view text, std::size_t position) {
  std::size_t end = position + 1;
  while (end < text.size() && (static_cast<unsigned char>(text[end]) & 0xC0) == 0x80) ++end;
  return end - position;
}

}  // namespace

struct Regex::Compiled {
  std::unique_ptr<pcre2_code, decltype(&pcre2_code_free)> code{nullptr, pcre2_code_free};
  std::unique_ptr<pcre2_match_context, decltype(&pcre2_match_context_free)> limits{pcre2_match_context_create(nullptr),
                                                                                   pcre2_match_context_free};
};

Regex::Regex(std::string_view pattern) {
  auto compiled = std::make_shared<Compiled>();
  int error = 0;
  PCRE2_SIZE errorOffset = 0;
  // The second option lets a search run over text with damaged UTF-8 instead of failing.
  compiled->code.reset(pcre2_compile(Units(pattern), pattern.size(), PCRE2_UTF | PCRE2_MATCH_INVALID_UTF, &error,
                                     &errorOffset, nullptr));
  if (!compiled->code) {
    PCRE2_UCHAR reason[256];
    pcre2_get_error_message(error, reason, sizeof reason);
    throw GameError("invalid regular expression " + std::string(pattern) + ": " + reinterpret_cast<char*>(reason));
  }
  pcre2_set_match_limit(compiled->limits.get(), kMaxSteps);
  pcre2_set_heap_limit(compiled->limits.get(), kMaxHeapKilobytes);
  m_compiled = std::move(compiled);
}

bool Regex::IsMatch(std::string_view text) const { return Match(text).has_value(); }

std::optional<Regex::Groups> Regex::Match(std::string_view text, std::size_t from) const {
  const std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> match(
      pcre2_match_data_create_from_pattern(m_compiled->code.get(), nullptr), pcre2_match_data_free);
  const int groupsSet =
      pcre2_match(m_compiled->code.get(), Units(text), text.size(), from, 0, match.get(), m_compiled->limits.get());
  // A search stopped by a limit returns a negative code, just like one without a match.
  if (groupsSet <= 0) return std::nullopt;

  const PCRE2_SIZE* bounds = pcre2_get_ovector_pointer(match.get());
  // Sized by the pattern, since groupsSet ends at the last group that took part; the groups after
  // it stay empty.
  Groups groups(pcre2_get_ovector_count(match.get()));
  for (int group = 0; group < groupsSet; ++group, bounds += 2) {
    if (bounds[0] != PCRE2_UNSET) groups[group] = text.substr(bounds[0], bounds[1] - bounds[0]);
  }
  return groups;
}

std::string Regex::Replace(std::string_view text, const std::function<std::string(const Groups&)>& replacement) const {
  std::string result;
  std::size_t copied = 0;
  // The end of the text is a valid start too, for patterns that match there without a character.
  for (std::size_t from = 0; from <= text.size();) {
    const std::optional<Groups> groups = Match(text, from);
    if (!groups) break;
    const std::string_view whole = groups->front();
    const auto start = static_cast<std::size_t>(whole.data() - text.data());
    result.append(text.substr(copied, start - copied)).append(replacement(*groups));
    copied = start + whole.size();
    // After an empty match the search must move on by a whole character, or it would find the same
    // place forever. Replacing x* by "-" in "ab" matches at 0, 1 and 2 and gives "-a-b-".
    from = whole.empty() ? copied + CharacterLengthAt(text, copied) : copied;
  }
  return result.append(text.substr(copied));
}

}  // namespace Engine
