/*
 * Passes the program's wishes on to SDL and the operating system. Quit and Restart end nothing
 * themselves: they set flags that the main loop and the program's entry ask for.
 */
#include "Engine/Host/Application.h"

#include <SDL.h>
#include <unistd.h>

#include <algorithm>
#include <array>

#include "Engine/Frame/Log.h"
#include "Engine/Io/Preferences.h"

namespace Engine::Application {
namespace {

constexpr std::array kOpenedSchemes = {"http://", "https://", "market:", "itms-apps:"};
constexpr float kVibrationStrength = 0.8f;
constexpr Uint32 kVibrationMs = 300;

bool quitRequested = false;
bool restartRequested = false;

std::function<void(const std::string&)>& UrlOpener() {
  static std::function<void(const std::string&)> opener;
  return opener;
}

bool HasOpenedScheme(const std::string& url) {
  // Compares no more than the scheme's length and ignores case, so "MARKET:" passes as well.
  return std::any_of(kOpenedSchemes.begin(), kOpenedSchemes.end(),
                     [&](const char* scheme) { return SDL_strncasecmp(url.c_str(), scheme, SDL_strlen(scheme)) == 0; });
}

SDL_Haptic* OpenMotor() {
  // The subsystem must be up before its devices can be counted.
  if (SDL_InitSubSystem(SDL_INIT_HAPTIC) != 0 || SDL_NumHaptics() < 1) return nullptr;
  SDL_Haptic* motor = SDL_HapticOpen(0);
  return motor && SDL_HapticRumbleInit(motor) == 0 ? motor : nullptr;
}

}  // namespace

void Quit() {
  Preferences::Flush();
  quitRequested = true;
}

bool IsQuitRequested() { return quitRequested; }

void Restart() {
  restartRequested = true;
  // A restart is also a quit, so both flags are set.
  Quit();
}

bool IsRestartRequested() { return restartRequested; }

// The list of words must end with a null pointer, as execv demands.
void StartAgain(char** words) { ::execv("/proc/self/exe", words); }

bool OpenUrl(const std::string& url) {
  if (!HasOpenedScheme(url)) {
    // Logged without its query; an address that has none is logged whole.
    Log::Error("refused to open an address that is no web or store page: " + url.substr(0, url.find('?')));
    return false;
  }
  if (!UrlOpener()) return SDL_OpenURL(url.c_str()) == 0;
  UrlOpener()(url);
  return true;
}

void SetUrlOpener(std::function<void(const std::string&)> opener) { UrlOpener() = std::move(opener); }

bool CopyToClipboard(const std::string& text) { return SDL_SetClipboardText(text.c_str()) == 0; }

void KeepScreenAwake() { SDL_DisableScreenSaver(); }

void Vibrate() {
  // Opened at the first call and kept. A missing motor is remembered too and not looked for again.
  static SDL_Haptic* const motor = OpenMotor();
  if (motor) SDL_HapticRumblePlay(motor, kVibrationStrength, kVibrationMs);
}

}  // namespace Engine::Application
