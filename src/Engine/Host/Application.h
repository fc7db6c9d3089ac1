// What the program asks of the system around it: to end, to start anew, to open an address, to keep the screen on.
#pragma once

#include <functional>
#include <string>

namespace Engine::Application {

// Both flush the preferences and ask the main loop to end after this frame.
void Quit();
void Restart();
bool IsQuitRequested();
bool IsRestartRequested();
// For the end of `main`: after Restart, replaces the process by a new run with these arguments.
void RelaunchIfRequested(char** arguments);

// Hands a web or store address to the system. Addresses come from servers, so other schemes are refused and logged.
bool OpenUrl(const std::string& url);
// For tests: receives the addresses in place of the system.
void SetUrlOpener(std::function<void(const std::string&)> opener);

void KeepScreenAwake();
// A short pulse, where the device has a motor.
void Vibrate();

}  // namespace Engine::Application
