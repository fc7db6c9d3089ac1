// What several windows of the snatch lottery write in the same way.
#pragma once

#include <string>

#include "Engine/Ui/Handles.h"
#include "GameProto/net/CSDuoBaoActCellDataEntry.h"

namespace TzGame {

// Empty for a world that the server directory lacks.
std::string SnatchWorldName(uint32_t worldId);

// The tickets taken in a running round, of those that fill it.
void ShowSnatchProgress(const Engine::TextHandle& label, const Engine::ImageHandle& bar,
                        const net::CSDuoBaoActCellDataEntry& cell);

}  // namespace TzGame
