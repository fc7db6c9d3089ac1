// A change of the hero's level and experience within a chapter, for the HUD's bar.
#pragma once

namespace TzGame {

struct AddExpParam {
  int OldLv = 0;
  int BeginVal = 0;
  int TargetVal = 0;
  int Count = 0;  // levels gained
};

}  // namespace TzGame
