// Whether a check that fails tells the player. Red points, sorting and other questions of the client's own say no.
#pragma once

namespace TzGame {

enum class ShowTip { No, Yes };

}  // namespace TzGame
