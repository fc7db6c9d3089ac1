// The red marks on the ground that announce a blow, measured where content/Effect draws them.
#pragma once

#include <map>
#include <string>

namespace BattleCore {

// In metres, seen from who casts it.
struct DrawnMark {
  double halfWidth, begin, end;
};

// By the effect's name.
std::map<std::string, DrawnMark> ReadDrawnMarks();

}  // namespace BattleCore
