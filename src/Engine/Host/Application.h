// What the program asks of the system around it: to end, to open an address, to keep the screen on, to copy a text.
#pragma once

#include <functional>
#include <string>

namespace Engine::Application {

// Flushes the preferences and asks the main loop to end after this frame.
void Quit();
bool IsQuitRequested();
// The same, and then the program's entry starts it again.
void Restart();
bool IsRestartRequested();
// For the entry: runs the program anew in place of this one, with the same words. Returns only where that fails.
void StartAgain(char** words);

// Hands a web or store address to the system. Addresses come from servers, so other schemes are refused and logged.
bool OpenUrl(const std::string& url);
// For tests: receives the addresses in place of the system.
void SetUrlOpener(std::function<void(const std::string&)> opener);

// False without a clipboard, as in a program that has no window.
bool CopyToClipboard(const std::string& text);

void KeepScreenAwake();
// A short pulse, where the device has a motor.
void Vibrate();

}  // namespace Engine::Application
