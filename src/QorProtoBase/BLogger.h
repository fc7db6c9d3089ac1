// The logger of the lowest layers: a level mask and one sink. It is silent until start-up has set both.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/NamedEnum.h"

NAMED_ENUM(BLogLevel, uint8_t, NONE = 0, DEBUG = 1, INFO = 2, WARNING = 4, ERROR = 8, FATAL = 16, ALL = 31);

struct BLogEvent {
  BLogLevel Level = BLogLevel::NONE;
  // The whole line: "WARNING|24-03-05 14:07:09|text".
  std::string Message;
};

class BIDLogHandler {
 public:
  virtual ~BIDLogHandler() = default;
  virtual void Log(const BLogEvent& event) = 0;
};

class BLogger {
 public:
  // Throws GameError for a null handler.
  static void SetLogHandler(std::shared_ptr<BIDLogHandler> handler);
  // Takes a mask of BLogLevel bits.
  static void SetLevel(uint32_t level);
  static bool IsEnabled(BLogLevel level);

  // Writes the line whatever the mask says.
  template <typename... Args>
  static void Log(BLogLevel level, std::string_view message, const Args&... args) {
    Write(level, Format(message, args...));
  }

  template <typename... Args>
  static void Info(std::string_view message, const Args&... args) {
    if (IsEnabled(BLogLevel::INFO)) Log(BLogLevel::INFO, message, args...);
  }

  template <typename... Args>
  static void Warning(std::string_view message, const Args&... args) {
    if (IsEnabled(BLogLevel::WARNING)) Log(BLogLevel::WARNING, message, args...);
  }

  template <typename... Args>
  static void Error(std::string_view message, const Args&... args) {
    if (IsEnabled(BLogLevel::ERROR)) Log(BLogLevel::ERROR, message, args...);
  }

  // Logs and throws GameError; with the FATAL bit off it does neither.
  template <typename... Args>
  static void Fatal(std::string_view message, const Args&... args) {
    if (IsEnabled(BLogLevel::FATAL)) WriteAndThrow(Format(message, args...));
  }

  static void Assert(bool holds) {
    if (!holds) FailAssertion(BLogLevel::FATAL, "assert failed");
  }

  template <typename... Args>
  static void Assert(bool holds, std::string_view message, const Args&... args) {
    if (!holds) FailAssertion(BLogLevel::FATAL, "assert failed: " + Format(message, args...));
  }

  // The Editor forms mark faults in authored content, which a player's game must survive: they never throw.
  template <typename... Args>
  static void EditorFatal(std::string_view message, const Args&... args) {
    Warning(message, args...);
  }

  template <typename... Args>
  static void EditorWarning(std::string_view message, const Args&... args) {
    Error(message, args...);
  }

  static void EditorAssert(bool holds) {
    if (!holds) FailAssertion(BLogLevel::WARNING, "assert failed");
  }

  template <typename... Args>
  static void EditorAssert(bool holds, std::string_view message, const Args&... args) {
    if (!holds) FailAssertion(BLogLevel::WARNING, "assert failed: " + Format(message, args...));
  }

 private:
  static void Write(BLogLevel level, std::string_view text);
  [[noreturn]] static void WriteAndThrow(std::string_view text);
  static void FailAssertion(BLogLevel level, std::string_view text);
};
