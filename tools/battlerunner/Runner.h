// Plays a stage from a script, or again from a recording. A driver must be registered.
#pragma once

#include "BattleCore/kernel/battle/BattleRuntimeCheckSnap.h"
#include "battlerunner/Recording.h"
#include "battlerunner/Script.h"

namespace BattleRunner {

struct Outcome {
  // The result, the hero's state and the hash, in two lines.
  std::string Describe() const;

  bool isWon = false;
  BattleCore::BattleRuntimeCheckSnap snapshot;
  Recording recording;
  // The commands that a play refused, the first difference of a replay, and a battle's fault.
  std::vector<std::string> problems;
};

// It ends when the stage is won, when the hero is dead and no command is left, or at the script's last tick.
// Both throw GameError when the stage doesn't start, or its record can't be written or read.
Outcome Play(const Script& script, int32_t seed);
// It ends at the first tick that differs.
Outcome Replay(const Recording& recording);

}  // namespace BattleRunner
