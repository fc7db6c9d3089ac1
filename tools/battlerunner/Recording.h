// All that is needed to run a battle again and to check it tick by tick.
#pragma once

#include <string>
#include <string_view>

#include "battlerunner/TickState.h"

namespace BattleRunner {

struct Recording {
  std::string ToBytes() const;
  // Throws GameError for anything but a whole recording.
  static Recording FromBytes(std::string_view bytes);

  int32_t seed = 0;
  std::string script;             // a replay takes the stage and the hero from it, not the commands
  std::vector<uint8_t> commands;  // the battle's record, as the client would send it to the server
  std::vector<TickState> ticks;
};

}  // namespace BattleRunner
