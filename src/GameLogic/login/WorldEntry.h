// What stands between the start button and the selected world.
#pragma once

namespace TzGame {

// For an authenticated account. It connects, or tells the player what is in the way: another version, a stopped
// world, or one that takes no newcomers. Without a selected world it does nothing.
void TryEnterSelectedWorld();

}  // namespace TzGame
