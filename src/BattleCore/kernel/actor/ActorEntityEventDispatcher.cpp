/*
 * Keeps the listener lists behind the templates of the header. Outside a dispatch of the event, a
 * removal erases the entry at once. During one it only marks the entry, and CheckDelayDetete drops
 * the marked entries when a dispatch of that event ends, a nested one included.
 */
#include "BattleCore/kernel/actor/ActorEntityEventDispatcher.h"

#include <algorithm>

#include "QorProtoBase/BLogger.h"

namespace BattleCore {

ActorEntityEventDispatcher::Listeners::iterator ActorEntityEventDispatcher::Channel::Find(const void* owner,
                                                                                          TypeKey method) {
  return std::find_if(listeners.begin(), listeners.end(), [&](const EventRegInfo& listener) {
    return listener.owner == owner && listener.method == method;
  });
}

void ActorEntityEventDispatcher::AddEventListenerImp(ActorEntityEventType event, const EventRegInfo& listener) {
  Channel& channel = ChannelOf(event);
  const auto existing = channel.Find(listener.owner, listener.method);
  if (existing == channel.listeners.end()) {
    channel.listeners.push_back(listener);
  } else if (existing->deleted) {
    // Revives the old entry, which keeps its place in the order. hasDeleted stays set, and the
    // purge then simply finds this entry unmarked.
    existing->deleted = false;
    BLogger::EditorWarning("AddEvent hashId deleted, repeat add: {0}", event);
  } else {
    BLogger::EditorFatal("AddEvent hashId repeated: {0}", event);
  }
}

void ActorEntityEventDispatcher::RemoveEventListenerImp(ActorEntityEventType event, const void* owner, TypeKey method) {
  Channel& channel = ChannelOf(event);
  const auto listener = channel.Find(owner, method);
  if (listener == channel.listeners.end()) return;
  if (channel.dispatchDepth == 0) {
    channel.listeners.erase(listener);
    return;
  }

  // Erasing here would shift the later listeners under the index of SendEvent, which would then
  // skip one.
  listener->deleted = true;
  if (!channel.hasDeleted) BLogger::Info("delay delete eventId[{0}]", static_cast<int32_t>(event));
  channel.hasDeleted = true;
}

void ActorEntityEventDispatcher::CheckDelayDetete(ActorEntityEventType event) {
  Channel& channel = ChannelOf(event);
  Listeners& listeners = channel.listeners;
  for (size_t i = 0; i < listeners.size();) {
    if (listeners[i].deleted) {
      BLogger::Info("remove delay delete eventId[{0}]", static_cast<int32_t>(event));
      // The index stays, because the entry moved in may be marked too. With B marked, A B C D
      // becomes A D C.
      listeners[i] = listeners.back();
      listeners.pop_back();
    } else {
      ++i;
    }
  }
  channel.hasDeleted = false;
}

}  // namespace BattleCore
