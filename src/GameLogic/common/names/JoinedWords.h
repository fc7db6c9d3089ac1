// Names that are put together of words, as each language does it.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace TzGame {

// "绝世·紫霄剑", "Peerless Purple Sky Sword".
std::string TitledName(const std::string& title, const std::string& name);
// "三阶绿色", "Rank 3 Green"; the second alone if the first is empty.
std::string TwoWords(const std::string& first, const std::string& second);
// "流云锦x2", "Cloud Silk x2".
std::string CountedName(std::string_view name, int64_t count);

}  // namespace TzGame
