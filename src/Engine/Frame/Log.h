// The program's log, and the guard that keeps one callback's error from ending the frame. Main thread only.
#pragma once

#include <exception>
#include <string>

#include "QorProtoBase/Delegate.h"

namespace Engine {

enum class LogType { Plain, Warning, Error, Exception };

namespace Log {

void Plain(const std::string& message);
void Warning(const std::string& message);
void Error(const std::string& message);
void Exception(const std::exception& error);

// Told of every line with its stack, which errors and exceptions have. Lines that a listener writes reach no listener.
Multicast<void(LogType type, const std::string& message, const std::string& stack)>& OnMessage();

}  // namespace Log

// Logs an error that escapes from the callback and answers false.
template <class Callback>
bool Guarded(Callback&& callback) {
  try {
    callback();
    return true;
  } catch (const std::exception& error) {
    Log::Exception(error);
    return false;
  }
}

}  // namespace Engine
