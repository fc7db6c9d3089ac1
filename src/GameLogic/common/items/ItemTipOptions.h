// How the tips of an item are opened.
#pragma once

namespace TzGame {

struct ItemTipOptions {
  // The height of the panel, on which -400 is the middle of the screen; 0 stands for that too.
  int yOffset = 0;
  // Without it a tap beside the panel does not close it, and the opener must.
  bool activeCloseBtn = true;
  bool isOtherPlayer = false;
};

struct LongHunTipOptions {
  int yOffset = 0;
  bool activeCloseBtn = true;
  bool activeLock = false;
  bool showBtn = false;
};

}  // namespace TzGame
