// The functions that have just opened; after the server's first list, all that are open.
#pragma once

#include <cstdint>
#include <vector>

namespace TzGame {

struct FuncOpenTypeList {
  std::vector<uint32_t> Data;
};

}  // namespace TzGame
