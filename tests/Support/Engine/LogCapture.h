// Collects what reaches the engine's log while it lives.
#pragma once

#include <string>
#include <vector>

#include "Engine/Frame/Log.h"
#include "QorProtoBase/Text.h"

class LogCapture : public RefTarget {
 public:
  LogCapture() { Engine::Log::OnMessage() += Bind<&LogCapture::Collect>(this); }

  // All lines, one under the other.
  std::string Text() const { return Join(m_lines, "\n"); }
  bool Has(std::string_view piece) const { return Contains(Text(), piece); }
  // Warnings, errors and exceptions only.
  const std::vector<std::string>& Problems() const { return m_problems; }

 private:
  void Collect(Engine::LogType type, const std::string& message, const std::string&) {
    m_lines.push_back(message);
    if (type != Engine::LogType::Plain) m_problems.push_back(message);
  }

  std::vector<std::string> m_lines;
  std::vector<std::string> m_problems;
};
