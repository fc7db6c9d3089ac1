// The table under the event bus: the handlers of each event id, in order of addition. Main thread only.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "GameLogic/app/events/EventHandler.h"

namespace TzGame {

class DEventDispatcher {
 public:
  static DEventDispatcher& Instance();

  // Reports and refuses a handler that is already there.
  bool AddListener(int32_t eventType, std::shared_ptr<const EventHandler> handler);
  // Reports a handler that is not there, unless the id never had one.
  void RemoveListener(int32_t eventType, const EventHandler& handler);
  // The same without a report; false when it was not there.
  bool TryRemoveListener(int32_t eventType, const EventHandler& handler);

  // Calls the handlers that are there now, whatever they add or remove meanwhile. An error in one ends the raise.
  void Send(int32_t eventType, const void* const* arguments) const;

 private:
  using Handlers = std::vector<std::shared_ptr<const EventHandler>>;

  const Handlers* HandlersOf(int32_t eventType) const;

  // Indexed by id. A list is replaced, never changed, because a raise may be walking it.
  std::vector<std::shared_ptr<const Handlers>> m_eventTable;
};

}  // namespace TzGame
