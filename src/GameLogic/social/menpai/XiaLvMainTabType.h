// The tabs of the partner window.
#pragma once

namespace TzGame {

enum class XiaLvMainTabType : int { xialvType, shuangxiuType };

}  // namespace TzGame
