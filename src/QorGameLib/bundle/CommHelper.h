// Turns the path of an authored file into the resource path under which it is asked for.
#pragma once

#include <string>
#include <string_view>

namespace TzGame {

class CommHelper {
 public:
  // "Assets/Resources/UI/a.b.ui" gives "UI/a.b". Without "Resources/" only the backslashes change.
  static std::string NormalFilePath(std::string_view path);
};

}  // namespace TzGame
