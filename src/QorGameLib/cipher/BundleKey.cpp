/*
 * Gives the key text that was compiled into the program.
 */
#include "QorGameLib/cipher/BundleKey.h"

namespace TzGame {

std::string_view BundleKeyText() { return GAME_BUNDLE_KEY; }

}  // namespace TzGame
