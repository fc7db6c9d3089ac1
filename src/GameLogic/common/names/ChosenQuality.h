// The caption of a drop-down list whose index is a quality.
#pragma once

#include "Engine/Ui/Handles.h"
#include "GameLogic/common/names/UICommonCfg.h"

namespace TzGame {

// In the colour of the chosen one.
inline void PaintChosenQuality(const Engine::DropdownHandle& list) {
  list->Caption()->SetColor(UICommonCfg::GetQualityColor(static_cast<ResDef::ColorQuality>(list.value())));
}

}  // namespace TzGame
