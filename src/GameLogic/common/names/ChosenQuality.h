// A drop-down list whose index is a quality, and whose first entry is none.
#pragma once

#include <string>
#include <vector>

#include "Engine/Ui/Handles.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/TextId.h"

namespace TzGame {

ResDef::ColorQuality ChosenQuality(const Engine::DropdownHandle& list);
// The caption in the colour of the chosen one.
void PaintChosenQuality(const Engine::DropdownHandle& list);
// For a list that chooses the best quality to take: the text for none, then "绿色及以下" and so on up to red.
std::vector<std::string> QualityFilterOptions(TextId none);

}  // namespace TzGame
