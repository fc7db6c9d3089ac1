// The entries of activities on the challenge page: when each shows, when it is red, and where it leads. What is
// offered for money stands in LevelPageOffers.cpp, the others in LevelPageEntries.cpp.
#pragma once

#include <optional>
#include <span>
#include <string>

#include "GameLogic/app/events/GameEvent.h"
#include "GameProto/ResDef/FuncType.h"

namespace TzGame {

struct ActivityTab;

// An empty member leaves what the function's row says.
struct EntryFace {
  std::string name = {};
  std::string icon = {};
  std::optional<int64_t> secondsLeft = {};
  bool isGrey = false;
};

struct LevelPageEntry {
  enum Trait : unsigned {
    kNeedsNoUnlock = 1 << 0,
    kNeedsHostNotice = 1 << 1,  // the host application says whether it shows
    kRedUntilTapped = 1 << 2,
    kTimed = 1 << 3,  // it depends on the clock, and is asked every second
    kGoldenName = 1 << 4,
    kHighlighted = 1 << 5,
  };

  bool Has(Trait trait) const { return (traits & trait) != 0; }

  const char* node;  // the name of its button
  ResDef::FuncType function;
  unsigned traits = 0;
  // The tabs of the window that it opens: it shows while one of them is open, and is red while one of them is.
  std::span<const ActivityTab> (*tabs)() = nullptr;
  bool (*isShown)() = nullptr;  // beside the function being unlocked
  bool (*isRed)() = nullptr;
  EntryFace (*face)() = nullptr;
  void (*open)() = nullptr;
  // What changes it, beside functions, activities and the role's level.
  std::initializer_list<EventId> events = {};
};

namespace LevelPageEntries {

std::span<const LevelPageEntry> Everyday();  // the top row, which always shows
// The shelf, in this order. It shows three rows, and scrolls to what is beyond them.
std::span<const LevelPageEntry> Journeys();
std::span<const LevelPageEntry> Gifts();
std::span<const LevelPageEntry> Offers();

}  // namespace LevelPageEntries
}  // namespace TzGame
