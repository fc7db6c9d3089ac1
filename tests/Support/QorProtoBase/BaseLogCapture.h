// Becomes the base logger's sink, with every level on, and collects its lines.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "QorProtoBase/BLogger.h"

class BaseLogCapture {
 public:
  BaseLogCapture() {
    BLogger::SetLogHandler(m_sink);
    BLogger::SetLevel(static_cast<uint32_t>(BLogLevel::ALL));
    m_sink->lines.clear();
  }

  // Such as "WARNING|24-03-05 14:07:09|text".
  const std::vector<std::string>& Lines() const { return m_sink->lines; }

 private:
  struct Sink : BIDLogHandler {
    void Log(const BLogEvent& event) override { lines.push_back(event.Message); }

    std::vector<std::string> lines;
  };

  std::shared_ptr<Sink> m_sink = std::make_shared<Sink>();
};
