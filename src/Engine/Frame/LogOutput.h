// Where the lines of the log are printed: on the standard error stream, or into a file.
#pragma once

#include <string>

#include "Engine/Frame/Log.h"

namespace Engine::LogOutput {

// Begins the file anew. From now on only exceptions appear on the standard error stream too: the game's lines of
// mere information come as errors. Throws GameError.
void SendToFile(const std::string& path);

// An error that only repeats the warning just before it is left out, since the game's logger writes to both channels.
// So is a fault that comes again and again with other numbers, after its first lines; their count follows once it ends.
void Print(LogType type, const std::string& message, const std::string& stack);

}  // namespace Engine::LogOutput
