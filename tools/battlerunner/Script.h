// A stage, its hero, and what the player does in which tick. README.md describes the text form.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "BattleCore/kernel/start/StartLevelParam.h"

namespace BattleCore {
class ActorEntity;
class BattleRuntimeInput;
}  // namespace BattleCore

namespace BattleRunner {

struct Command {
  uint32_t tick = 0;
  // False when the input refuses it.
  std::function<bool(BattleCore::BattleRuntimeInput& input, BattleCore::ActorEntity* hero)> send;
  std::string text;
};

struct Script {
  // Throws GameError, which names the line.
  static Script Parse(const std::string& text);

  std::string text;
  BattleCore::StartLevelParam start;
  uint32_t maxTicks = 0;
  std::vector<Command> commands;  // in the order of their ticks
};

}  // namespace BattleRunner
