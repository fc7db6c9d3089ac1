// What follows the first word of a GM line, and what the console prints in answer.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace StandIn {

struct GmLine {
  // Counted from 0. Refuses a word that is no number, and a missing one unless it has a fallback.
  int64_t Number(size_t index, std::optional<int64_t> fallback = std::nullopt) const;

  std::vector<std::string> words;
  std::string answer = "ok";
};

}  // namespace StandIn
