// The table of the commands that follow a "$" in the GM console.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "GameLogic/root/gm/ClientGm.h"

namespace TzGame::GmCmdHandle {

void RegisterCommands(ClientGm& gm);

// The line that a battle-core command sends into the battle; nothing when a parameter should be a number and is not.
std::optional<std::string> BattleLine(std::string_view word, GmParams params);

// "$testbattle": packs the running battle's record, checks that it reads back the same and has the server verify it.
void TestBattle();

}  // namespace TzGame::GmCmdHandle
