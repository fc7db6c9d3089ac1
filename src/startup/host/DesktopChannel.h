// The channel whose build a desktop client plays. Elsewhere the host tells it.
#pragma once

#include <string>

namespace TzGame::DesktopChannel {

// Its name in the channels' statistics; without one the desktop is a channel of its own.
inline std::string statisticsName;

}  // namespace TzGame::DesktopChannel
