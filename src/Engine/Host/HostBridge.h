// The way into the host application and back. A desktop has no host: there every look-up gives null.
#pragma once

#include <functional>

#include "Engine/Host/HostObject.h"

namespace Engine {

class Host {
 public:
  virtual ~Host() = default;
  virtual HostHandle FindClass(std::string_view name) = 0;
  virtual HostHandle CurrentActivity() = 0;
};

namespace HostBridge {

void Install(std::shared_ptr<Host> host);
bool HasHost();
HostHandle FindClass(std::string_view name);
HostHandle CurrentActivity();

// Receives the messages that the host sends to a named object; replaces that object's earlier receiver.
using Receiver = std::function<void(const std::string& method, const std::string& text)>;
void Listen(const std::string& objectName, Receiver receiver);
void StopListening(const std::string& objectName);

// Called by the host on any thread; delivered on the main thread. A message that nobody listens to is dropped.
void PostMessage(std::string objectName, std::string method, std::string text);

}  // namespace HostBridge
}  // namespace Engine
