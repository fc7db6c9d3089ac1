/*
 * Cuts a path down to what lies between the first "Resources/" and the last dot, after unifying
 * the slashes.
 */
#include "QorGameLib/bundle/CommHelper.h"

#include <algorithm>

namespace TzGame {

std::string CommHelper::NormalFilePath(std::string_view path) {
  constexpr std::string_view kRoot = "Resources/";
  std::string normal(path);
  std::replace(normal.begin(), normal.end(), '\\', '/');
  const size_t root = normal.find(kRoot);
  if (root == std::string::npos) return normal;
  normal.erase(0, root + kRoot.size());
  // Without a dot the whole rest is kept.
  return normal.substr(0, normal.rfind('.'));
}

}  // namespace TzGame
