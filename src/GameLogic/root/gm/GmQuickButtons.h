// The quick buttons of the GM console.
#pragma once

#include <span>

namespace TzGame {

// It either routes a fixed line or runs a function.
struct QuickGmButton {
  const char* Label() const { return currentLabel != nullptr ? currentLabel() : label; }
  void Action() const;

  const char* label = nullptr;
  const char* line = nullptr;
  void (*run)() = nullptr;
  const char* (*currentLabel)() = nullptr;  // in place of `label`, for a switch
};

std::span<const QuickGmButton> LeftQuickGmButtons();
std::span<const QuickGmButton> RightQuickGmButtons();

}  // namespace TzGame
