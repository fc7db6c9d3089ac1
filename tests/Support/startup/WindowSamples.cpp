/*
 * Collects the sample lists in one map by feature folder as their constructors run, and plays a
 * sample until its window is shown and its layout checked.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// For a window's entrance to end.
constexpr double kEntranceSeconds = 0.3;

// The map is a static inside the function, so it exists even when a list in another file registers
// before this file's globals are set up.
std::map<std::string, std::vector<WindowSample>>& ByFolder() {
  static std::map<std::string, std::vector<WindowSample>> samples;
  return samples;
}

std::string FolderOf(std::string_view file) {
  constexpr std::string_view kAbove = "GameLogic/";
  // "tests/GameLogic/social/mail/MailSamples.cpp" becomes "social/mail".
  file.remove_prefix(file.rfind(kAbove) + kAbove.size());
  return std::string(file.substr(0, file.rfind('/')));
}

}  // namespace

void WindowSample::Show(Playthrough& game) const {
  game.Start(begin);
  ShowFromHere(game);
}

void WindowSample::ShowFromHere(Playthrough& game) const {
  if (const auto* line = std::get_if<const char*>(&way)) {
    game.Play(*line);
  } else {
    std::get<1>(way)(game);
  }
  const std::string shown = name.substr(0, name.find('.'));
  game.Await(shown, 3);
  game.Wait(kEntranceSeconds);
  game.CheckLayout();
}

WindowSamples::WindowSamples(std::initializer_list<WindowSample> samples, const char* file) {
  std::vector<WindowSample>& ofFolder = ByFolder()[FolderOf(file)];
  ofFolder.insert(ofFolder.end(), samples);
}

const std::map<std::string, std::vector<WindowSample>>& WindowSamples::All() { return ByFolder(); }

}  // namespace TzGame
