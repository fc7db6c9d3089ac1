// Carries the base logger's lines into the program's log.
#pragma once

#include "Engine/Frame/Log.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

class EngineLogHandler : public BIDLogHandler {
 public:
  // INFO lines go to the error channel too.
  void Log(const BLogEvent& event) override {
    switch (event.Level) {
      case BLogLevel::WARNING: Engine::Log::Warning(event.Message); break;
      case BLogLevel::INFO:
      case BLogLevel::ERROR:
      case BLogLevel::FATAL: Engine::Log::Error(event.Message); break;
      default: Engine::Log::Plain(event.Message);
    }
  }
};

}  // namespace TzGame
