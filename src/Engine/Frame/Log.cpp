/*
 * Brings all lines together in Write, which prints them first and then tells the listeners of
 * OnMessage. Errors take the stack of the place that logs them.
 */
#include "Engine/Frame/Log.h"

#include "Engine/Frame/LogOutput.h"
#include "QorProtoBase/GameError.h"

namespace Engine::Log {
namespace {

void Write(LogType type, const std::string& message, const std::string& stack) {
  LogOutput::Print(type, message, stack);

  static bool notifying = false;
  // Without this, a listener that logs, or one whose error Guarded logs, would call itself without
  // end. Such lines are still printed above.
  if (notifying) return;
  notifying = true;
  Guarded([&] { OnMessage()(type, message, stack); });
  notifying = false;
}

}  // namespace

void Plain(const std::string& message) { Write(LogType::Plain, message, ""); }
void Warning(const std::string& message) { Write(LogType::Warning, message, ""); }
void Error(const std::string& message) { Write(LogType::Error, message, CallStack().ToString()); }

void Exception(const std::exception& error) {
  const auto* gameError = dynamic_cast<const GameError*>(&error);
  // A GameError brings its own stack; for others only the stack at this call is to be had, not
  // that of the throw.
  Write(LogType::Exception, error.what(), gameError ? gameError->Stack() : CallStack().ToString());
}

Multicast<void(LogType, const std::string&, const std::string&)>& OnMessage() {
  static auto& listeners = *new Multicast<void(LogType, const std::string&, const std::string&)>;
  return listeners;
}

}  // namespace Engine::Log
