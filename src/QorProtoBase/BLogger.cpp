/*
 * Formats each line with level and local time and passes it to the one handler. The mask is tested
 * by the callers of Write, not in Write itself, and without a handler lines are dropped.
 */
#include "QorProtoBase/BLogger.h"

#include <atomic>
#include <ctime>

#include "QorProtoBase/GameError.h"

namespace {

std::atomic<uint32_t> g_levelMask = 0;

// Never destroyed: destructors of other statics may still log.
std::shared_ptr<BIDLogHandler>& Handler() {
  static auto& handler = *new std::shared_ptr<BIDLogHandler>();
  return handler;
}

std::string LocalTimeText() {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  // tm_year counts from 1900 and tm_mon from 0, so 124 and 2 give "24-03".
  return Format("{0:D2}-{1:D2}-{2:D2} {3:D2}:{4:D2}:{5:D2}", local.tm_year % 100, local.tm_mon + 1, local.tm_mday,
                local.tm_hour, local.tm_min, local.tm_sec);
}

}  // namespace

void BLogger::SetLogHandler(std::shared_ptr<BIDLogHandler> handler) {
  if (!handler) throw GameError("log handler is null");
  Handler() = std::move(handler);
}

void BLogger::SetLevel(uint32_t level) {
  // Goes through Log, which ignores the mask, so even a change from or to silence is recorded.
  Log(BLogLevel::NONE, "set log level to {0}", level);
  g_levelMask = level;
}

bool BLogger::IsEnabled(BLogLevel level) { return (g_levelMask & static_cast<uint32_t>(level)) != 0; }

void BLogger::Write(BLogLevel level, std::string_view text) {
  if (Handler()) Handler()->Log({level, Format("{0}|{1}|{2}", level, LocalTimeText(), text)});
}

void BLogger::WriteAndThrow(std::string_view text) {
  Write(BLogLevel::FATAL, text);
  throw GameError("fatal error info");
}

void BLogger::FailAssertion(BLogLevel level, std::string_view text) {
  // With its level masked out, a failed assertion neither logs nor throws, and the call stack
  // isn't gathered.
  if (!IsEnabled(level)) return;
  const std::string report = Format("{0}\n{1}", text, CallStack());
  if (level == BLogLevel::FATAL) WriteAndThrow(report);
  Write(level, report);
}
