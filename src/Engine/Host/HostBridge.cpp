/*
 * Keeps the installed host and the receivers by object name in one shared Bridge. Look-ups go to
 * the host at once, while a message takes the main queue and finds its receiver only on delivery,
 * so one who signs off in between gets nothing. The map has no lock: Listen and StopListening
 * belong on the main thread.
 */
#include "Engine/Host/HostBridge.h"

#include <map>

#include "Engine/Frame/MainQueue.h"

namespace Engine::HostBridge {
namespace {

struct Bridge {
  std::shared_ptr<Host> host;
  std::map<std::string, Receiver> receivers;
};

// Never destroyed, because receivers may sign off while the program ends.
Bridge& Current() {
  static Bridge& bridge = *new Bridge;
  return bridge;
}

}  // namespace

void Install(std::shared_ptr<Host> host) { Current().host = std::move(host); }

bool HasHost() { return Current().host != nullptr; }

HostHandle FindClass(std::string_view name) { return HasHost() ? Current().host->FindClass(name) : nullptr; }

HostHandle CurrentActivity() { return HasHost() ? Current().host->CurrentActivity() : nullptr; }

void Listen(const std::string& objectName, Receiver receiver) { Current().receivers[objectName] = std::move(receiver); }

void StopListening(const std::string& objectName) { Current().receivers.erase(objectName); }

void PostMessage(std::string objectName, std::string method, std::string text) {
  // The step owns its strings, since it runs after this call has returned.
  MainQueue::Post([objectName = std::move(objectName), method = std::move(method), text = std::move(text)] {
    const auto found = Current().receivers.find(objectName);
    if (found == Current().receivers.end()) return;
    // A copy, since the receiver may sign off inside its call.
    const Receiver receiver = found->second;
    receiver(method, text);
  });
}

}  // namespace Engine::HostBridge
