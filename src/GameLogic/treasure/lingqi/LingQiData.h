// The state of spirit artefacts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class LingQiData {};

}  // namespace TzGame
