/*
 * Turns log messages into lines of text and thins out repeats before they are written. Print first
 * drops an error that echoes the warning just before it, then lets the groups of repeats that have
 * gone quiet report their count, and last counts and writes the new message. All of this shares
 * one Output, which holds the file, the last warning and the groups. Until SendToFile has opened a
 * file, the lines go to the standard error stream.
 */
#include "Engine/Frame/LogOutput.h"

#include <cstdio>
#include <fstream>
#include <map>
#include <optional>
#include <utility>

#include "Engine/Frame/Clock.h"
#include "Engine/Io/Files.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace Engine::LogOutput {
namespace {

// A fault that comes back frame after frame would bury all others.
constexpr int kMostOfAKind = 20;
constexpr double kSecondsOfCalm = 10;

struct Repetition {
  int count = 0;
  double lastTime = 0;
  std::string lastText;
};

struct Output {
  std::ofstream file;
  std::optional<std::string> warningJustPrinted;
  std::map<std::string, Repetition> repetitions;  // by the text without its numbers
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

bool IsFault(LogType type, const std::string& message) {
  return (type == LogType::Warning || type == LogType::Error) && !message.starts_with("INFO|");
}

void Write(LogType type, const std::string& text) {
  std::ofstream& file = Current().file;
  // Flushed line by line, so that a crash doesn't take the last lines with it.
  if (file.is_open()) file << text << std::flush;
  file.clear();  // on a full disk only this line is lost
  if (!file.is_open() || type == LogType::Exception) std::fputs(text.c_str(), stderr);
}

void EndCalmedRepetitions(double now) {
  std::erase_if(Current().repetitions, [now](const auto& entry) {
    const Repetition& repetition = entry.second;
    // Counted from the latest occurrence: a fault that returns within the ten seconds keeps its
    // group and its count.
    if (now < repetition.lastTime + kSecondsOfCalm) return false;
    // Of 25 alike, 20 were written and 5 are reported here. A group of 20 or fewer goes without a
    // word.
    const int leftOut = repetition.count - kMostOfAKind;
    if (leftOut > 0) Write(LogType::Plain, Format("left out {0} more like this: {1}\n", leftOut, repetition.lastText));
    return true;
  });
}

bool IsOneTooMany(const std::string& message, double now) {
  std::string kind = message;
  // "slot 3 is empty" and "slot 12 is empty" become the same key once their digits are gone.
  std::erase_if(kind, [](char c) { return c >= '0' && c <= '9'; });
  Repetition& repetition = Current().repetitions[kind];
  repetition.lastTime = now;
  repetition.lastText = message;
  // The present message is counted first: the 20th is still written, the 21st is the first to be
  // left out.
  return ++repetition.count > kMostOfAKind;
}

}  // namespace

void SendToFile(const std::string& path) {
  if (const std::string folder = Files::FolderPart(path); !folder.empty()) Files::CreateFolder(folder);
  // Opened apart from the shared state, so that a failure throws before the present output is
  // replaced.
  std::ofstream file(path);
  if (!file) throw GameError("can't write the log to " + path);
  Current().file = std::move(file);
}

void Print(LogType type, const std::string& message, const std::string& stack) {
  Output& output = Current();
  // Forgotten with every call, so only an error directly after its warning is dropped; the same
  // error once more is printed.
  const std::optional<std::string> warningBefore = std::exchange(output.warningJustPrinted, std::nullopt);
  if (type == LogType::Error && message == warningBefore) return;
  if (type == LogType::Warning) output.warningJustPrinted = message;

  const double now = Clock::Real();
  // Comes before the new message is counted, or a fault that returns after the calm would join its
  // old group and stay hidden.
  EndCalmedRepetitions(now);
  if (!IsFault(type, message) || !IsOneTooMany(message, now)) Write(type, TextOf(type, message, stack));
}

}  // namespace Engine::LogOutput
