// The lists from which the game is put together. root/CompositionRoot.cpp fills the first two, in the order in which
// their members start and run.
#pragma once

#include <span>
#include <string_view>

namespace TzGame {

class IDataCenterModule;
class ILogicSys;

struct LogicSystemEntry {
  std::string_view name;
  ILogicSys& (*instance)();
  bool onlyInSkillEditor = false;
};

struct DataModuleEntry {
  IDataCenterModule& (*instance)();
};

std::span<const LogicSystemEntry> AllLogicSystems();
std::span<const DataModuleEntry> AllDataModules();

// Connects every system's events to its windows. The build writes it: it calls Register<Name>() of each file
// <Name>Controller.cpp, in the order of their paths. No event has listeners in two of them, so the order is free.
void RegisterUIControllers();

}  // namespace TzGame
