// The two kinds of practice, as CSMenPaiStartXiuLianReq names them.
#pragma once

#include <cstdint>

namespace TzGame {

enum class XiuLianType : uint8_t { Alone = 1, Taught = 2 };

}  // namespace TzGame
