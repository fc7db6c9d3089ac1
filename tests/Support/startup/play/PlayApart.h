// Plays on in a copy of this process, with data folders of its own: neither its traces nor its death reach what comes
// after, so that the same work always meets the same game.
//
//   const PartOutcome part = PlayApart(game, [&] { game.Tap("m_btnMail"); });
#pragma once

#include <functional>
#include <string>

#include "Support/startup/play/Playthrough.h"

namespace TzGame {

struct PartOutcome {
  // Why the copy has ended before its work was done: an error, a crash, a frame without end, or too much memory. Empty
  // when all went well.
  std::string fault;
  // All that it has printed, with the stack of a crash.
  std::string output;
};

// Memory and time are watched while a frame runs, too.
struct PartLimits {
  size_t megabytes = 1500;
  double frameSeconds = 8;  // of the processor's time
};

PartOutcome PlayApart(Playthrough& game, const std::function<void()>& work, const PartLimits& limits = {});

}  // namespace TzGame
