// Switches the game logic's logger on at every level and collects its lines.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "GameLogic/app/DLogger.h"
#include "QorProtoBase/Text.h"

// Sets a collector as the logger's handler and lets a test count or filter the lines it gathers.
// The logger owns the collector, so both sides share the list of lines through a shared pointer;
// the collector can therefore outlive this object and still write to a valid list.
class GameLog {
 public:
  GameLog() {
    TzGame::DLogger::SetLevel(TzGame::DLogger::kVerboseLevel);
    TzGame::DLogger::SetLogHandler(std::make_unique<Collector>(m_lines));
  }

  // How many lines contain the piece.
  int Count(std::string_view piece) const {
    int count = 0;
    // Adds 0 or 1, so a line that holds the piece twice counts once.
    for (const std::string& line : *m_lines) count += Contains(line, piece);
    return count;
  }

  const std::vector<std::string>& Lines() const { return *m_lines; }

  // Warnings and worse.
  std::vector<std::string> Problems() const {
    std::vector<std::string> problems;
    for (const std::string& line : *m_lines) {
      // The level is read from the start of the text, so a line that merely mentions ERROR further
      // on is no problem.
      if (line.starts_with("WARNING") || line.starts_with("ERROR") || line.starts_with("FATAL"))
        problems.push_back(line);
    }
    return problems;
  }

 private:
  using SharedLines = std::shared_ptr<std::vector<std::string>>;

  struct Collector : TzGame::IDLogHandler {
    explicit Collector(SharedLines into) : lines(std::move(into)) {}
    void Log(const TzGame::DLogEvent& event) override { lines->push_back(event.Message); }

    SharedLines lines;
  };

  SharedLines m_lines = std::make_shared<std::vector<std::string>>();
};
