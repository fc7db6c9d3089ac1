// What several windows of teams write alike.
#pragma once

#include <string>

namespace TzGame::TeamTexts {

// "(12S)", for a button that is waiting.
std::string SecondsLeft(int seconds);
// What leading a weaker player through a chapter brings, and how often today.
std::string ExtraAwardTips();

}  // namespace TzGame::TeamTexts
