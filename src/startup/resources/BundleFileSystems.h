// The ways to mount bundles. Each asks the external bundle folder first, so that updates hide what was shipped.
#pragma once

#include "QorGameLib/vfs/VfsSystem.h"

namespace TzGame {

// Then the package. This is the one that the client uses, on a desktop too.
std::unique_ptr<VfsSystem> VfsAndroidCreateAbSystem();
// Then the folder "ab_enc/ab" beside the package.
std::unique_ptr<VfsSystem> VfsWindowsCreateAbSystem();
// Then the folder "ab" of the streaming assets.
std::unique_ptr<VfsSystem> VfsIphoneCreateAbSystem();

}  // namespace TzGame
