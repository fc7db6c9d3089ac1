/*
 * Keeps a list of handlers for each event id and calls them in order of addition. Adding or
 * removing builds a new list and swaps it into m_eventTable, so a Send under way keeps walking the
 * old one. Both also store the new length under the event's name, which ListenerCounts shows to
 * others.
 */
#include "GameLogic/app/events/DEventDispatcher.h"

#include <algorithm>

#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/events/ListenerCounts.h"
#include "GameLogic/app/events/StringId.h"

namespace TzGame {
namespace {

std::map<std::string_view, size_t>& Counts() {
  // Never destroyed, because a late removal still writes its count here.
  static auto& counts = *new std::map<std::string_view, size_t>;
  return counts;
}

}  // namespace

const std::map<std::string_view, size_t>& ListenerCounts() { return Counts(); }

DEventDispatcher& DEventDispatcher::Instance() {
  // Never destroyed: subscriptions may end while the process does.
  static DEventDispatcher& dispatcher = *new DEventDispatcher();
  return dispatcher;
}

bool DEventDispatcher::AddListener(int32_t eventType, std::shared_ptr<const EventHandler> handler) {
  if (eventType <= 0) return false;

  auto handlers = std::make_shared<Handlers>();
  if (const Handlers* present = HandlersOf(eventType)) {
    handlers->reserve(present->size() + 1);
    for (const auto& other : *present) {
      if (other->IsSameAs(*handler)) {
        DLogger::EditorFatal("repeate add handler");
        return false;
      }
      // Handlers whose target is gone are dropped here, so the count may fall although one is
      // added.
      if (other->HasTarget()) handlers->push_back(other);
    }
  }
  handlers->push_back(std::move(handler));
  // The table only grows: id 7 needs 8 entries.
  m_eventTable.resize(std::max(m_eventTable.size(), static_cast<size_t>(eventType) + 1));
  Counts()[StringId::HashToString(eventType)] = handlers->size();
  m_eventTable[eventType] = std::move(handlers);
  return true;
}

void DEventDispatcher::RemoveListener(int32_t eventType, const EventHandler& handler) {
  if (!HandlersOf(eventType) || TryRemoveListener(eventType, handler)) return;
  // One whose target is gone may have been dropped by an addition.
  if (handler.HasTarget()) {
    DLogger::EditorFatal("delete handle failed, not exist, EvntId: {0}", StringId::HashToString(eventType));
  }
}

bool DEventDispatcher::TryRemoveListener(int32_t eventType, const EventHandler& handler) {
  const Handlers* present = HandlersOf(eventType);
  if (!present) return false;
  auto handlers = std::make_shared<Handlers>(*present);
  if (std::erase_if(*handlers, [&](const auto& other) { return other->IsSameAs(handler); }) == 0) return false;
  Counts()[StringId::HashToString(eventType)] = handlers->size();
  // An emptied list stays in the table, so a second removal of a handler with a living target is
  // still reported.
  m_eventTable[eventType] = std::move(handlers);
  return true;
}

void DEventDispatcher::Send(int32_t eventType, const void* const* arguments) const {
  if (!HandlersOf(eventType)) return;
  // The copied pointer, not a reference into the table, keeps the list alive: a handler may
  // replace the entry or make the table reallocate.
  const std::shared_ptr<const Handlers> snapshot = m_eventTable[eventType];
  for (const auto& handler : *snapshot) handler->Call(arguments);
}

const DEventDispatcher::Handlers* DEventDispatcher::HandlersOf(int32_t eventType) const {
  // The cast turns a negative id into a huge index, so it finds nothing, like an id past the end.
  return static_cast<size_t>(eventType) < m_eventTable.size() ? m_eventTable[eventType].get() : nullptr;
}

}  // namespace TzGame
