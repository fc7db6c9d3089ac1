// The key text of enciphered bundles: the build's setting GAME_BUNDLE_KEY, shared by the client and the bundler.
#pragma once

#include <string_view>

namespace TzGame {

std::string_view BundleKeyText();

}  // namespace TzGame
