// Names that are put together of words, as each language does it.
#pragma once

#include <string>

namespace TzGame {

// "绝世·紫霄剑", "Peerless Purple Sky Sword".
std::string TitledName(const std::string& title, const std::string& name);
// "三阶绿色", "Rank 3 Green"; the second alone if the first is empty.
std::string TwoWords(const std::string& first, const std::string& second);

}  // namespace TzGame
