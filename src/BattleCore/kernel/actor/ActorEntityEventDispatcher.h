// Calls the listeners of one actor's events, at once and in a fixed order.
#pragma once

#include <array>
#include <utility>
#include <vector>

#include "BattleCore/kernel/actor/ActorEntityEventType.h"
#include "BattleCore/kernel/pool/TypeKey.h"
#include "QorProtoBase/ScopeExit.h"

namespace BattleCore {

// A listener is an object and one of its methods. Listeners run in the order of registration, with two rules on which
// a battle's course depends: one that is removed while its event is being sent is still called in that dispatch (so
// its object must live that long, see BattleStore::Retire), and afterwards the last listener moves into its place.
class ActorEntityEventDispatcher {
 public:
  template <ActorEntityEventType Event, auto Method, class Owner>
  void AddEventListener(Owner* owner) {
    const auto call = &Calls<Event>::template CallMethod<Owner, Method>;
    AddEventListenerImp(Event, {owner, KeyOfMethod<Method>(), reinterpret_cast<AnyFunction>(call)});
  }

  template <ActorEntityEventType Event, auto Method, class Owner>
  void RemoveEventListener(Owner* owner) {
    RemoveEventListenerImp(Event, owner, KeyOfMethod<Method>());
  }

  // Listeners that are added during the dispatch are first called by the next one.
  template <ActorEntityEventType Event, class... Args>
  void SendEvent(Args&&... args) {
    Channel& channel = ChannelOf(Event);
    const size_t count = channel.listeners.size();
    if (count == 0) return;
    ++channel.dispatchDepth;
    const ScopeExit endDispatch([&] {
      --channel.dispatchDepth;
      if (channel.hasDeleted) CheckDelayDetete(Event);
    });

    // A nested dispatch of the same event may purge the list under this walk.
    for (size_t i = 0; i < count && i < channel.listeners.size(); ++i) {
      const EventRegInfo& listener = channel.listeners[i];
      reinterpret_cast<typename Calls<Event>::Function>(listener.callback)(listener.owner, args...);
    }
  }

 private:
  using AnyFunction = void (*)();

  template <ActorEntityEventType Event, class Signature = typename ActorEventSignature<Event>::Type>
  struct Calls;

  template <ActorEntityEventType Event, class... Args>
  struct Calls<Event, void(Args...)> {
    using Function = void (*)(void*, Args...);

    template <class Owner, auto Method>
    static void CallMethod(void* owner, Args... args) {
      (static_cast<Owner*>(owner)->*Method)(args...);
    }
  };

  struct EventRegInfo {
    void* owner;
    TypeKey method;
    AnyFunction callback;
    bool deleted = false;
  };

  using Listeners = std::vector<EventRegInfo>;

  struct Channel {
    Listeners::iterator Find(const void* owner, TypeKey method);

    Listeners listeners;
    int32_t dispatchDepth = 0;
    bool hasDeleted = false;
  };

  Channel& ChannelOf(ActorEntityEventType event) { return m_channels[static_cast<size_t>(event)]; }
  void AddEventListenerImp(ActorEntityEventType event, const EventRegInfo& listener);
  void RemoveEventListenerImp(ActorEntityEventType event, const void* owner, TypeKey method);
  void CheckDelayDetete(ActorEntityEventType event);

  std::array<Channel, kActorEntityEventCount> m_channels;
};

}  // namespace BattleCore
