// Keys and addresses that differ from build to build: the texts of content/Config/BuildSettings.json.
#pragma once

#include <string>
#include <string_view>

namespace TzGame::BuildSettings {

// Empty when the file or the setting is missing.
std::string Text(std::string_view name);

}  // namespace TzGame::BuildSettings
