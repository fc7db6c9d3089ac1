// One row of a text table as it is kept in memory.
#pragma once

#include <cstdint>
#include <string>

#include "QorProtoBase/Text.h"

namespace TzGame {

struct TextConfigItem {
  std::string Text;
  int16_t ArgNum = 0;

  bool NeedReplace() const { return Contains(Text, "##"); }
};

}  // namespace TzGame
