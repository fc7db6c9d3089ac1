// A place where services join in without knowing each other. Any feature can declare one in its own header:
//
//   inline constexpr Hook<Player&, int> OnFloorReached;
//   OnFloorReached(server, [](Player& player, int floor) { ... });    // joins
//   OnFloorReached.Run(server, player, 3);                            // calls all, in the order of their joining
#pragma once

#include <functional>
#include <map>
#include <vector>

#include "QorProtoBase/Find.h"
#include "standin/Server.h"

namespace StandIn {

template <class... Args>
class Hook {
 public:
  using Handler = std::function<void(Args...)>;

  void operator()(Server& server, Handler handler) const { HandlersOn(server).push_back(std::move(handler)); }
  void Run(Server& server, Args... args) const {
    for (const Handler& handler : HandlersOn(server)) handler(args...);
  }

 private:
  std::vector<Handler>& HandlersOn(Server& server) const {
    return server.State<std::map<const Hook*, std::vector<Handler>>>()[this];
  }
};

// One handler for each key; a later one replaces the earlier.
template <class Key, class Signature>
class KeyedHook {
 public:
  using Handler = std::function<Signature>;

  void operator()(Server& server, Key key, Handler handler) const { All(server)[key] = std::move(handler); }
  // Null when nobody has joined for this key.
  const Handler* Find(Server& server, const Key& key) const { return FindIn(All(server), key); }
  std::map<Key, Handler>& All(Server& server) const {
    return server.State<std::map<const KeyedHook*, std::map<Key, Handler>>>()[this];
  }
};

}  // namespace StandIn
