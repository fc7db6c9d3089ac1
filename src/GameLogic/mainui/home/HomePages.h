// What other systems may ask of the home screen. While it is closed there is no page, and nothing happens.
#pragma once

#include <optional>

#include "GameLogic/mainui/home/GameMainButton.h"

namespace TzGame::HomePages {

// Frames a second: the home screen saves the battery.
constexpr int kFrameRate = 30;

bool IsOpen();
// The one in the middle.
std::optional<GameMainButton> Current();
// As a tap on its button does: a locked one says what opens it.
void Choose(GameMainButton page);

}  // namespace TzGame::HomePages
