// One row of a text table as it is kept in memory.
#pragma once

#include <cstdint>
#include <string>

namespace TzGame {

struct TextConfigItem {
  std::string Text;
  int16_t ArgNum = 0;
};

}  // namespace TzGame
