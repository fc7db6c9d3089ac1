#include "Engine/Frame/LogOutput.h"

#include <cstdio>
#include <fstream>
#include <optional>
#include <utility>

#include "Engine/Io/Files.h"
#include "QorProtoBase/GameError.h"

namespace Engine::LogOutput {
namespace {

struct Output {
  std::ofstream file;
  std::optional<std::string> warningJustPrinted;
};

// Never destroyed, so that a line written while the process ends still has somewhere to go.
Output& Current() {
  static Output& output = *new Output;
  return output;
}

std::string TextOf(LogType type, const std::string& message, const std::string& stack) {
  if (message.starts_with("INFO|")) return message + '\n';  // the loggers send progress through the error channel
  switch (type) {
    case LogType::Warning: return "warning: " + message + '\n';
    case LogType::Error: return "error: " + message + '\n';
    case LogType::Exception: return "exception: " + message + '\n' + stack;
    default: return message + '\n';
  }
}

}  // namespace

void SendToFile(const std::string& path) {
  if (const std::string folder = Files::FolderPart(path); !folder.empty()) Files::CreateFolder(folder);
  std::ofstream file(path);
  if (!file) throw GameError("can't write the log to " + path);
  Current().file = std::move(file);
}

void Print(LogType type, const std::string& message, const std::string& stack) {
  Output& output = Current();
  const std::optional<std::string> warningBefore = std::exchange(output.warningJustPrinted, std::nullopt);
  if (type == LogType::Error && message == warningBefore) return;
  if (type == LogType::Warning) output.warningJustPrinted = message;

  const std::string text = TextOf(type, message, stack);
  if (output.file.is_open()) output.file << text << std::flush;
  if (!output.file.is_open() || type == LogType::Exception) std::fputs(text.c_str(), stderr);
}

}  // namespace Engine::LogOutput
