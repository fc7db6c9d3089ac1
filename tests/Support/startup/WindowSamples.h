// The way to each window, page and dialog: the viewer plays it, and one test checks them all. A feature lists its own
// in a file tests/GameLogic/<feature>/.../<Name>Samples.cpp, which the build finds:
//
//   const WindowSamples kMailSamples = {
//       {"MailUI", "m_btnMail"},
//       {"MailUI.empty", "m_btnMail m_btnReceiveAll m_btnDelete", Begin::Newcomer},
//       {"LevelUpUI", [](Playthrough&) { ICommUI::ShowLevelUpUI(12); }},
//   };
#pragma once

#include <initializer_list>
#include <variant>

#include "Support/startup/play/Playthrough.h"

namespace TzGame {

struct WindowSample {
  // The template that is shown in the end; a further sample of it has a variant after a dot.
  std::string name;
  // A line for Playthrough::Play, or code for what no tap leads to.
  std::variant<const char*, void (*)(Playthrough&)> way;
  Begin begin = Begin::Veteran;

  // Starts the game anew and plays the way. Throws GameError when the template is not shown then.
  void Show(Playthrough& game) const;
  // The same in a game that stands where the sample begins.
  void ShowFromHere(Playthrough& game) const;
};

struct WindowSamples {
  WindowSamples(std::initializer_list<WindowSample> samples, const char* file = __builtin_FILE());

  // By their folders below tests/GameLogic: "social/mail".
  static const std::map<std::string, std::vector<WindowSample>>& All();
};

}  // namespace TzGame
