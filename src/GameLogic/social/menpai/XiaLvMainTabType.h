// The tabs of the partner window, and those of its list.
#pragma once

namespace TzGame {

enum class XiaLvMainTabType : int { xialvType, shuangxiuType };

// Each but the first shows the NPCs whose favour has come as far as InPage of MenPaiNpcHaoGanConfig says.
enum class XiaLvNpcTabType : int { all, swmmType, xtshType, hyzjType };

}  // namespace TzGame
