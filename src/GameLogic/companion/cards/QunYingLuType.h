// The pages of the card window.
#pragma once

namespace TzGame {

enum class QunYingLuType : int { eQunYingPage, eQunYingWine, eQunYingBag, eQunYingChange };

}  // namespace TzGame
