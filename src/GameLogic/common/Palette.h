// The colours of content/UI/Art/00-palette.art that code sets by itself.
#pragma once

#include "Engine/Math/Color.h"
#include "GameBase/EngineNames.h"

namespace TzGame::Palette {

// On paper.
inline constexpr Color kInk = Color::FromRgb(0x4a3424);
inline constexpr Color kDim = Color::FromRgb(0x86684a);
inline constexpr Color kGood = Color::FromRgb(0x2f7f48);
inline constexpr Color kBad = Color::FromRgb(0xc8392c);

}  // namespace TzGame::Palette
