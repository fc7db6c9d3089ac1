// Times a step of a battle's start on the wall clock and logs it; it never touches the simulation.
#pragma once

#include <string_view>

namespace BattleCore::FProfiler {

// Off unless a developer switches it on.
void EnableTraceTime(bool enable);

void BeginTraceTime(std::string_view name);
void EndTraceTime();

}  // namespace BattleCore::FProfiler
