/*
 * Builds the log lines of the game logic and passes them to the one handler that is set. The
 * templates in the header test the mask and format the message; Log puts the level, the seconds
 * since start-up and the local time before it, parted by bars. A handler has to be set first, for
 * without one Log drops the line.
 */
#include "GameLogic/app/DLogger.h"

#include <ctime>

#include "Engine/Frame/Log.h"
#include "Engine/Io/Preferences.h"
#include "GameLogic/app/GameTime.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

constexpr std::string_view kCloseLogKey = "IsCloseLog2";

// Never destroyed, so that a line written while the process ends still has somewhere to go.
std::unique_ptr<IDLogHandler>& Handler() {
  static auto& handler = *new std::unique_ptr<IDLogHandler>();
  return handler;
}

// On the twelve-hour clock, without a mark for the half of the day.
std::string LocalDateAndTime() {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  // Seventeen characters and the closing zero fill the 18 bytes exactly. A longer format needs a
  // longer sample here, as strftime returns 0 when the text doesn't fit.
  char text[sizeof "yy-MM-dd hh:mm:ss"];
  return {text, std::strftime(text, sizeof text, "%y-%m-%d %I:%M:%S", &local)};
}

}  // namespace

void GameLogHandler::Log(const DLogEvent& event) {
  switch (event.Level) {
    case DLogLevel::Warning: Engine::Log::Warning(event.Message); [[fallthrough]];
    case DLogLevel::Info:
    case DLogLevel::Error:
    case DLogLevel::Fatal: return Engine::Log::Error(event.Message);
    default: return Engine::Log::Plain(event.Message);
  }
}

void DLogger::Log(DLogLevel level, std::string_view text) {
  if (!Handler()) return;
  const float now = GameTime::realtimeSinceStartup();
  const std::string_view levelName = EnumName(static_cast<BLogLevel>(level));
  Handler()->Log({level, Format("{0}|{1}|{2}|{3}", levelName, now, LocalDateAndTime(), text), now});
}

void DLogger::LogAndThrow(const std::string& text) {
  Log(DLogLevel::Fatal, text);
  // Reached even when no handler is set. The error carries the bare text, without the line head.
  throw GameError(text);
}

void DLogger::SetLevel(uint32_t level) {
  s_level = level;
  s_writtenLevels = level;
  // Goes straight to Log, past the mask, so the change is reported even at level 20 (4 + 16),
  // which shuts out Info lines.
  Log(DLogLevel::None, Format("set log level to {0}", level));
}

void DLogger::SetLogHandler(std::unique_ptr<IDLogHandler> handler) {
  if (!handler) throw GameError("log handler is null");
  Handler() = std::move(handler);
}

bool DLogger::IsCloseLog() { return Engine::Preferences::GetInt(kCloseLogKey) > 0; }

void DLogger::SetCloseLog(bool closed) { Engine::Preferences::SetInt(kCloseLogKey, closed ? 1 : 0); }

void DLogger::UpdateLogLevel() {
  const uint32_t level = IsCloseLog() ? kQuietLevel : kVerboseLevel;
  SetLevel(level);
  BLogger::SetLevel(level);
}

}  // namespace TzGame
