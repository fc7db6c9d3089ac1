// The ways to mount bundles. Each asks the external bundle folder first, so that updates hide what was shipped.
#pragma once

#include "QorGameLib/vfs/VfsSystem.h"

namespace TzGame {

// Asks the package next. This is the one that the client uses, on a desktop too.
std::unique_ptr<VfsSystem> VfsAndroidCreateAbSystem();
// Asks the folder "ab_enc/ab" beside the package next.
std::unique_ptr<VfsSystem> VfsWindowsCreateAbSystem();
// Asks the folder "ab" of the streaming assets next.
std::unique_ptr<VfsSystem> VfsIphoneCreateAbSystem();

}  // namespace TzGame
