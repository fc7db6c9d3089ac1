// The name of a player who has bought the XiaKeXing pass is written in gold.
#pragma once

#include "Engine/Ui/Handles.h"

namespace TzGame {

void PaintPassHolderName(const Engine::TextHandle& name, bool hasPass, Engine::Color plainColor);

}  // namespace TzGame
