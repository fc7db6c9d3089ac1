// Small named values that outlive the run, kept in one file of the persistent data folder.
#pragma once

#include <string>
#include <string_view>

namespace Engine::Preferences {

// A missing key, or one that holds the other kind, reads as the fallback.
int GetInt(std::string_view key, int fallback = 0);
std::string GetString(std::string_view key, std::string_view fallback = {});
bool HasKey(std::string_view key);
// The one that was set last; empty when there is none.
std::string FindKeyEndingWith(std::string_view ending);

// Changes reach the file at the next Flush.
void SetInt(std::string_view key, int value);
void SetString(std::string_view key, std::string_view value);
void DeleteKey(std::string_view key);

// Replaces the file atomically when something changed. False for a failure, which is logged, and tried again at the
// next call.
bool Flush();
// Drops what is in memory, so that the next access reads the file as a new run would.
void Reload();

}  // namespace Engine::Preferences
