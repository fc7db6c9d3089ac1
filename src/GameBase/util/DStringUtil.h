// Chores on texts that players type.
#pragma once

#include <string>
#include <string_view>

namespace TzGame::DStringUtil {

// Takes out every character above U+FFFF, such as emoji; true when there was one.
bool RemoveSurrogate(std::string& str);

}  // namespace TzGame::DStringUtil
