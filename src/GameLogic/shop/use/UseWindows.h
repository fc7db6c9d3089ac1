// The dialogs that ask how many goods to use, and what to take from a box, open by events.
#pragma once

namespace TzGame {

void ListenForUseWindows();

}  // namespace TzGame
