// The three lists from which the game is put together, each in the order in which its members start and run.
// root/CompositionRoot.cpp fills them.
#pragma once

#include <memory>
#include <span>
#include <string_view>

namespace TzGame {

class IDataCenterModule;
class ILogicSys;
class IUIController;

struct LogicSystemEntry {
  std::string_view name;
  ILogicSys& (*instance)();
  bool onlyInSkillEditor = false;
};

struct DataModuleEntry {
  IDataCenterModule& (*instance)();
};

struct UIControllerEntry {
  std::string_view name;
  std::unique_ptr<IUIController> (*create)();
};

std::span<const LogicSystemEntry> AllLogicSystems();
std::span<const DataModuleEntry> AllDataModules();
std::span<const UIControllerEntry> AllUIControllers();

}  // namespace TzGame
