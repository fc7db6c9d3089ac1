// The tabs of the lucky gift's window.
#pragma once

namespace TzGame {

enum class TianJiangHongFuUIType : int { Type_Gift, Type_WeekCard };

}  // namespace TzGame
