// Perl-style regular expressions over UTF-8 that are safe on outside text: a search that costs too much finds nothing.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Regex {
 public:
  // Views into the searched text: the whole match, then each group (empty when it took no part).
  using Groups = std::vector<std::string_view>;

  // Throws a GameError for an invalid pattern.
  explicit Regex(std::string_view pattern);

  bool IsMatch(std::string_view text) const;
  std::optional<Groups> Match(std::string_view text, std::size_t from = 0) const;
  // Replaces every match, from left to right and without overlap.
  std::string Replace(std::string_view text, const std::function<std::string(const Groups&)>& replacement) const;

 private:
  struct Compiled;
  std::shared_ptr<const Compiled> m_compiled;
};

}  // namespace Engine
