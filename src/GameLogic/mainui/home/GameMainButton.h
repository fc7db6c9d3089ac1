// The home pages and their buttons, in page order.
#pragma once

namespace TzGame {

enum class GameMainButton : int { BtnJiangHu, BtnShop, BtnRole, BtnChallenge, BtnWuXue, BtnMenPai, BtnMax };

}  // namespace TzGame
