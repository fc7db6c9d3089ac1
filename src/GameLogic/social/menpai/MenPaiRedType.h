// The sect's red points, as IMenPaiLogic::OnMenPaiRedChange names them.
#pragma once

namespace TzGame {

enum class MenPaiRedType : int { TYPE_XIU_LIAN, TYPE_TASK, TYPE_FENG_LU, TYPE_GONG_FA, TYPE_DONATE };

}  // namespace TzGame
