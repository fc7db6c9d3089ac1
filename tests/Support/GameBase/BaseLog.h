// Switches the base logger on as the start-up does, and collects its lines. Fatal lines throw from then on.
#pragma once

#include "GameBase/EngineLogHandler.h"
#include "Support/Engine/LogCapture.h"

class BaseLog : public LogCapture {
 public:
  BaseLog() {
    BLogger::SetLogHandler(std::make_shared<TzGame::EngineLogHandler>());
    BLogger::SetLevel(static_cast<uint32_t>(BLogLevel::ALL));
  }
};
