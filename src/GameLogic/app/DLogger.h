// The logger of the game logic: a level mask, a line head and one replaceable output.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "QorProtoBase/Format.h"

namespace TzGame {

// The bits of a level mask.
enum class DLogLevel : uint8_t { None = 0, Debug = 1, Info = 2, Warning = 4, Error = 8, Fatal = 16, All = 31 };

struct DLogEvent {
  DLogLevel Level = DLogLevel::None;
  std::string Message;  // The whole line, head included.
  float Time = 0;       // Seconds since start-up.
};

class IDLogHandler {
 public:
  virtual ~IDLogHandler() = default;
  virtual void Log(const DLogEvent& event) = 0;
};

// The game's handler: writes to the engine's log.
class GameLogHandler : public IDLogHandler {
 public:
  void Log(const DLogEvent& event) override;
};

// Silent until the first `SetLevel`. A suppressed line costs one test and formats nothing.
class DLogger {
 public:
  // Warnings and fatal errors: the game's level unless a developer asks for more.
  static constexpr uint32_t kQuietLevel = 20;
  static constexpr uint32_t kVerboseLevel = static_cast<uint32_t>(DLogLevel::All);

  // For ordinary progress: a healthy run logs no warning and no error.
  template <class... Args>
  static void Info(std::string_view message, const Args&... args) {
    if (Writes(DLogLevel::Info)) Log(DLogLevel::Info, Format(message, args...));
  }

  template <class... Args>
  static void Warning(std::string_view message, const Args&... args) {
    if (Writes(DLogLevel::Warning)) Log(DLogLevel::Warning, Format(message, args...));
  }

  template <class... Args>
  static void Error(std::string_view message, const Args&... args) {
    if (Writes(DLogLevel::Error)) Log(DLogLevel::Error, Format(message, args...));
  }

  // Writes the line and throws it as a `GameError`. Does neither while the fatal level is off.
  template <class... Args>
  static void Fatal(std::string_view message, const Args&... args) {
    if (Writes(DLogLevel::Fatal)) LogAndThrow(Format(message, args...));
  }

  // Fatal in the editor, a warning elsewhere.
  template <class... Args>
  static void EditorFatal(std::string_view message, const Args&... args) {
    s_editorMode ? Fatal(message, args...) : Warning(message, args...);
  }

  // A warning in the editor, an error elsewhere.
  template <class... Args>
  static void EditorWarning(std::string_view message, const Args&... args) {
    s_editorMode ? Warning(message, args...) : Error(message, args...);
  }

  // Hands one line to the handler, whatever the mask.
  static void Log(DLogLevel level, std::string_view text);

  static void SetLevel(uint32_t level);
  static bool IsSetLevel(uint32_t level) { return (level & s_level) != 0; }
  static void SetEditorMode(bool editor) { s_editorMode = editor; }
  static void SetLogHandler(std::unique_ptr<IDLogHandler> handler);

  // The developers' log switch, kept in the preferences; `UpdateLogLevel` applies it to this and the base logger.
  static bool IsCloseLog();
  static void SetCloseLog(bool closed);
  static void UpdateLogLevel();

 private:
  static bool Writes(DLogLevel level) { return (s_writtenLevels & static_cast<uint32_t>(level)) != 0; }
  [[noreturn]] static void LogAndThrow(const std::string& text);

  static inline uint32_t s_level = kVerboseLevel;
  static inline uint32_t s_writtenLevels = 0;
  static inline bool s_editorMode = false;
};

}  // namespace TzGame
